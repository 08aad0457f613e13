#include "platform/desktop/Options.h"

#include "platform/common/Folders.h"
#include "platform/common/Trimmed.h"
#include "platform/common/WholeFile.h"

#include <fmt/format.h>

#include <sstream>
#include <stdexcept>

namespace platform {

Options::Options(const std::filesystem::path& file)
{
    const std::optional<std::string> text = readWhole(file);
    if (!text)
        throw std::runtime_error(fmt::format("{}: the settings cannot be read", file.string()));
    std::istringstream lines(*text);
    int number = 0;
    for (std::string raw; std::getline(lines, raw);) {
        ++number;
        const std::string_view line = trimmed(raw);
        if (line.empty() || line.front() == '#')
            continue;
        const std::size_t equals = line.find('=');
        const std::string_view name = trimmed(line.substr(0, equals));
        if (equals == std::string_view::npos || name.empty())
            throw std::runtime_error(fmt::format("{}:{}: not of the form KEY = value", file.string(), number));
        values[std::string(name)] = trimmed(line.substr(equals + 1));
    }
}

Options Options::find(std::span<char* const> arguments)
{
    for (std::size_t index = 1; index < arguments.size(); ++index) {
        if (std::string_view(arguments[index]) != "--options")
            continue;
        if (index + 1 == arguments.size())
            throw std::runtime_error("--options needs a file");
        return Options(arguments[index + 1]);
    }
    for (const std::filesystem::path& folder : folders::configuration()) {
        if (std::filesystem::exists(folder / "client.options"))
            return Options(folder / "client.options");
    }
    return {};
}

std::string Options::get(std::string_view name) const
{
    const auto found = values.find(name);
    return found == values.end() ? std::string() : found->second;
}

} // namespace platform
