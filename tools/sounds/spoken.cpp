#include "platform/desktop/SpokenText.h"

#include <iostream>

// Gives each line of text as the client hands it to its voice, so that recordings read every character as it does.
int main()
{
    for (std::string line; std::getline(std::cin, line);)
        std::cout << platform::spokenText(line) << '\n';
}
