#pragma once

#include <filesystem>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace platform {

// The settings of the deployment: which services the client talks to, and with which identifiers. They stand in one
// file of lines KEY = value; a line that begins with # is a comment. Nothing has a value of its own.
class Options {
public:
    Options() = default;
    // Throws what is wrong with the file, in words for whoever wrote it.
    explicit Options(const std::filesystem::path& file);
    // The file named after --options, or else client.options in the configuration folders.
    static Options find(std::span<char* const> arguments);

    std::string get(std::string_view name) const; // empty when it is not set

private:
    std::map<std::string, std::string, std::less<>> values;
};

} // namespace platform
