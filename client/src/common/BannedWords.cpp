#include "client/src/common/BannedWords.h"

#include "base/src/app/appdf.h"

std::string BannedWords::checkSensitiveWord(std::string_view text)
{
    if (!trie) {
        trie.emplace();
        for (const std::string& word : appdf::split(readWords(), '\n'))
            trie->Insert(word);
        trie->BuildFail();
    }
    return trie->FilterBlockedWords(text);
}
