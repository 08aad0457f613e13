#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <cstdint>
#include <functional>
#include <optional>

struct s2c_battle_start;

// The battles that the server begins by itself.
class ServerBattles final : public StoreSubject {
public:
    explicit ServerBattles(Store& store);

    void OnInitData() override { missed = nullptr; }
    void BeginSession(); // the player hears of a battle that goes on since an earlier one

    // The hub's: a battle begins, or goes on from this step.
    Slot<const s2c_battle_start&, std::optional<std::int32_t>> BattleStartCallBack;

private:
    const Pushes& pushes;
    std::function<void()> missed;
};
