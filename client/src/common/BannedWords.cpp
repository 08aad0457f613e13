#include "client/src/common/BannedWords.h"

#include "client/src/common/Lines.h"

std::string BannedWords::checkSensitiveWord(std::string_view text)
{
    if (!trie) {
        trie.emplace();
        const std::string words = readWords();
        for (const std::string_view word : Lines(words))
            trie->Insert(word);
        trie->BuildFail();
    }
    return trie->FilterBlockedWords(text);
}
