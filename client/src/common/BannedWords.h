#pragma once

#include "client/src/common/ACTrie.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

// Masks what players must not say to each other. The words, one a line, are read when a text is first checked, so that
// the start of the program does not wait for them.
class BannedWords {
public:
    explicit BannedWords(std::function<std::string()> read) : readWords(std::move(read)) {}

    std::string checkSensitiveWord(std::string_view text);

private:
    std::function<std::string()> readWords;
    std::optional<ACTrie> trie;
};
