#include "client/src/external/TextField.h"

#include "client/src/common/Utf8.h"

void TextField::erase()
{
    const std::vector<std::string_view> characters = Characters(text);
    if (!characters.empty())
        text.resize(text.size() - characters.back().size());
}

std::string TextField::shownText() const
{
    return isSecret ? std::string(Characters(text).size(), '*') : text;
}
