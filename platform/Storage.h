#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace platform {

// The player's settings and small data: whole numbers and texts under a key.
class UserDefault {
public:
    virtual ~UserDefault() = default;
    virtual std::int64_t getInteger(std::string_view key, std::int64_t otherwise) const = 0;
    virtual std::string getString(std::string_view key, std::string_view otherwise = {}) const = 0;
    virtual void setInteger(std::string_view key, std::int64_t value) = 0;
    virtual void setString(std::string_view key, std::string_view value) = 0;
    virtual void flush() = 0;
};

// The machine's protected store for password digests. Where none answers, they last as long as the program.
class Secrets {
public:
    virtual ~Secrets() = default;
    virtual void store(const std::string& account, const std::string& secret) = 0;
    // Answers on the frame thread, never from within lookup.
    virtual void lookup(const std::string& account, std::function<void(std::optional<std::string>)> found) = 0;
    virtual void remove(const std::string& account) = 0;
};

// The resources that came with the program, and the one folder where it may write. Every path is relative to that
// folder and stays within it; one that would leave it is refused like a file that cannot be opened.
class Files {
public:
    virtual ~Files() = default;
    // A resource as it came with the program, by its path from the project's root ("client/res/...").
    virtual std::optional<std::string> readPackaged(std::string_view path) const = 0;

    virtual std::string writablePath() const = 0; // absolute, ends in "/"; only to be handed on
    virtual std::optional<std::string> read(std::string_view path) const = 0;
    virtual bool exists(std::string_view path) const = 0;
    virtual bool write(std::string_view path, std::string_view text) = 0; // whole or not at all
    virtual bool remove(std::string_view path) = 0;
    virtual bool createFolder(std::string_view path) = 0;
};

} // namespace platform
