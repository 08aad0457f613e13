#include "client/src/logon/RandomNames.h"

#include "base/src/app/appdf.h"

namespace {

std::vector<std::string> Words(std::string_view text)
{
    std::vector<std::string> words = appdf::split(text, '\n');
    std::erase(words, "");
    return words;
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
