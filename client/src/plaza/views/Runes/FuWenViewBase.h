#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <optional>

struct RuneRecord;

// The base of the screens on which the player changes a rune.
class FuWenViewBase : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

protected:
    static constexpr std::string_view runeWait = "正在获取信息，请稍后...";

    // The server's word that a change has gone well, and the rune as it is now, come in either order. What needs both
    // is done here.
    void OnceChanged(bool hasChanged, const std::function<void()>& then);
    // The physical and the magic lines of a rune change places.
    void TouchTransform(const RuneRecord& rune);
    void PlaySound(std::string_view name);

private:
    std::optional<std::int64_t> rune_transform_time;
};

// The mark of its grade, once it is holy, and the name with it.
std::string HolyMark(const RuneRecord& rune);
std::string RuneName(const RuneRecord& rune);

// What the player owns of the essence that keeps runes of this type from falling, and what it is called.
std::int64_t NumOfEssence(const Game& game, std::int32_t type);
std::string EssenceName(std::int32_t type);
