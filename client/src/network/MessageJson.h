#pragma once

#include "client/src/network/NetData.h"

#include <optional>
#include <string>
#include <string_view>

// Frames as people write and read them: the name of a message, with "[]" behind it if it is a list, and its records as
// JSON. Tests and the log use it; it prints every field, so the log must not be given a login.

struct FrameText {
    std::uint16_t channel = 0;
    std::string name; // as in the frame: "s2c_role_bags[]"
    std::string json; // a list if the message is one
};

// Whether a text field that holds a JSON object or list is printed as one.
enum class JsonTexts { AsText, AsJson };

// The frame of a declared message, or nothing if there is none of that name or the JSON has another shape. Fields that
// are left out are 0 or empty; a text field takes an object or a list too, and then carries its JSON text. Fields that
// the message does not have, or that can't hold their value, are skipped, and named in the fault.
std::optional<std::string> frameFromJson(std::string_view name, std::string_view json, std::string& fault);

std::optional<FrameText> frameToJson(std::string_view frame, JsonTexts texts, std::string& fault);
