#pragma once

#include "platform/Storage.h"
#include "platform/desktop/LateWriter.h"
#include "platform/desktop/Log.h"

#include <filesystem>
#include <map>
#include <variant>

namespace platform {

// The player's settings in one JSON file, which is written when they are flushed and at the end of the program.
class JsonUserDefault final : public UserDefault {
public:
    JsonUserDefault(std::filesystem::path file, Log log);
    ~JsonUserDefault() override;

    std::int64_t getInteger(std::string_view key, std::int64_t otherwise) const override;
    std::string getString(std::string_view key, std::string_view otherwise) const override;
    void setInteger(std::string_view key, std::int64_t value) override;
    void setString(std::string_view key, std::string_view value) override;
    void flush() override;

private:
    using Value = std::variant<std::int64_t, std::string>;

    void read();
    void set(std::string_view key, Value value);

    std::filesystem::path file;
    Log log;
    std::map<std::string, Value, std::less<>> values;
    bool changed = false;
    LateWriter writer;
};

} // namespace platform
