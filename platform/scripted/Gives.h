#pragma once

#include <map>
#include <string>
#include <string_view>

namespace scripted {

// The client's layer over the phone and the phone itself do not use the same names for everything.
std::string_view otherName(std::string_view name);

// What the machine gives back at once when it is asked for something, where that is not plain success.
class Gives {
public:
    void set(std::string_view name, std::string_view value) { values.insert_or_assign(std::string(name), value); }
    std::string get(std::string_view name, std::string_view success) const;

private:
    std::map<std::string, std::string, std::less<>> values;
};

} // namespace scripted
