#include "tests/transcript/Wire.h"

#include <boost/json.hpp>
#include <fmt/format.h>

#include <stdexcept>

namespace wire {

bool isMessage(std::string_view)
{
    return false;
}

std::string frame(std::string_view name, const boost::json::value&)
{
    throw std::runtime_error(fmt::format("there is no message \"{}\"", name));
}

std::vector<scripted::Line> describe(std::string_view)
{
    return {};
}

} // namespace wire
