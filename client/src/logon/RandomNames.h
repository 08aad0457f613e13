#pragma once

#include <random>
#include <string>
#include <string_view>
#include <vector>

// The names that heaven gives to a player who has none in mind: a surname and a given name.
class RandomNames {
public:
    // Two word lists, one entry a line.
    RandomNames(std::string_view surnameList, std::string_view givenNameList);

    std::string Next(std::mt19937& random) const;

private:
    std::vector<std::string> surnames;
    std::vector<std::string> givenNames;
};
