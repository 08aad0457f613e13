#pragma once

#include "practice/src/Random.h"

#include <fmt/format.h>

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace practice {

using Print = std::function<void(std::string_view line)>;

// The codes that players would get on their phones. They are printed.
class SmsCodes {
public:
    explicit SmsCodes(Print print) : print(std::move(print)) {}

    void send(const std::string& mobile)
    {
        codes[mobile] = randomCode();
        print(fmt::format("SMS to {}: {}", mobile, codes[mobile]));
    }
    bool isRight(const std::string& mobile, std::string_view code) const
    {
        const auto sent = codes.find(mobile);
        return sent != codes.end() && sent->second == code;
    }
    void forget(const std::string& mobile) { codes.erase(mobile); }

private:
    Print print;
    std::map<std::string, std::string> codes; // by phone number
};

} // namespace practice
