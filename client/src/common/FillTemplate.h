#pragma once

#include <map>
#include <string>
#include <string_view>

// Puts a value in place of each word of the template that begins with a dollar sign, such as "$nickname". A word
// without a value stays.
std::string FillTemplate(std::string_view text, const std::map<std::string_view, std::string>& values);
