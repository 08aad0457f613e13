#include "client/src/common/ACTrie.h"

#include "client/src/common/Utf8.h"

#include <algorithm>
#include <deque>

namespace {

std::string LowerCase(std::string_view character)
{
    std::string lower(character);
    if (lower.size() == 1 && lower[0] >= 'A' && lower[0] <= 'Z')
        lower[0] = static_cast<char>(lower[0] - 'A' + 'a');
    return lower;
}

} // namespace

void ACTrie::Insert(std::string_view word)
{
    std::size_t node = root;
    for (const std::string_view character : Characters(word)) {
        if (character == " ")
            continue;
        const auto [child, added] = trie[node].children.try_emplace(LowerCase(character), trie.size());
        const std::size_t depth = trie[node].depth + 1;
        node = child->second;
        if (added)
            trie.push_back({.depth = depth});
    }
    trie[node].endsWord = node != root;
}

void ACTrie::BuildFail()
{
    std::deque<std::size_t> queue{root};
    while (!queue.empty()) {
        const std::size_t node = queue.front();
        queue.pop_front();
        for (const auto& [character, child] : trie[node].children) {
            trie[child].fail = node == root ? root : Next(trie[node].fail, character);
            queue.push_back(child);
        }
    }
}

std::size_t ACTrie::Next(std::size_t node, const std::string& character) const
{
    while (true) {
        const auto child = trie[node].children.find(character);
        if (child != trie[node].children.end())
            return child->second;
        if (node == root)
            return root;
        node = trie[node].fail;
    }
}

std::string ACTrie::FilterBlockedWords(std::string_view text) const
{
    const std::vector<std::string_view> characters = Characters(text);
    std::vector<bool> blocked(characters.size());
    std::size_t state = root;
    for (std::size_t end = 0; end < characters.size(); ++end) {
        state = Next(state, LowerCase(characters[end]));
        for (std::size_t node = state; node != root; node = trie[node].fail) {
            if (trie[node].endsWord) {
                // The longest word that ends here covers the shorter ones.
                std::fill_n(blocked.begin() + static_cast<std::ptrdiff_t>(end + 1 - trie[node].depth), trie[node].depth,
                            true);
                break;
            }
        }
    }
    std::string result;
    for (std::size_t i = 0; i < characters.size(); ++i)
        result += blocked[i] ? std::string_view("*") : characters[i];
    return result;
}
