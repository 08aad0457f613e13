#pragma once

#include <cstddef>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Finds every banned word in a text in one pass, whichever way the words overlap (Aho-Corasick over characters).
// Capital ASCII letters count as small ones.
class ACTrie {
public:
    void Insert(std::string_view word);
    // Once all words are in.
    void BuildFail();
    // The text with each character that lies inside a banned word replaced by "*".
    std::string FilterBlockedWords(std::string_view text) const;

private:
    static constexpr std::size_t root = 0;

    struct Node {
        std::map<std::string, std::size_t, std::less<>> children{};
        std::size_t fail = root;
        std::size_t depth = 0;
        bool endsWord = false;
    };

    std::size_t Next(std::size_t node, const std::string& character) const;

    std::vector<Node> trie{Node{}};
};
