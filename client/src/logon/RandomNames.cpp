#include "client/src/logon/RandomNames.h"

#include "client/src/common/Lines.h"

namespace {

std::vector<std::string> Words(std::string_view text)
{
    const std::vector<std::string_view> lines = Lines(text);
    return {lines.begin(), lines.end()};
}

std::string Pick(const std::vector<std::string>& words, std::mt19937& random)
{
    if (words.empty())
        return {};
    return words[std::uniform_int_distribution<std::size_t>(0, words.size() - 1)(random)];
}

} // namespace

RandomNames::RandomNames(std::string_view surnameList, std::string_view givenNameList)
    : surnames(Words(surnameList)), givenNames(Words(givenNameList))
{
}

std::string RandomNames::Next(std::mt19937& random) const
{
    std::string name = Pick(surnames, random);
    return name += Pick(givenNames, random);
}
