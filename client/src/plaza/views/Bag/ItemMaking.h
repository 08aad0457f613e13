#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct BagItemRecord;

// One thing that the player can have made of an item.
struct ItemMaking {
    std::int32_t ID = 0; // of the product
    std::string Name;
    std::string question;    // asked before it is made once
    std::int64_t most = 0;   // so often he has enough for it
    std::int32_t effect = 0; // as the server is asked for it
    std::int32_t target = 0;
};

std::vector<ItemMaking> Conversions(const BagItemRecord& item);
std::vector<ItemMaking> Decompositions(const BagItemRecord& item);
std::vector<ItemMaking> Compositions(const BagItemRecord& item); // only those for which he has enough
