#pragma once

#include "base/src/packages/mvc/Slot.h"

#include <span>

struct s2c_battle_end;
struct s2c_battle_launch;
struct s2c_check_state;
struct s2c_daily_state;
struct s2c_daily_vita_result;
struct s2c_task_state;

// Through these the screens hear of what has changed.
struct StoreSlots {
    // The server has told of it.
    Slot<const s2c_daily_state&> ActivityCallBack;
    Slot<> BattleCallBack; // the progress in the campaigns
    Slot<const s2c_battle_end&> BattleEndCallBack;
    Slot<const s2c_battle_launch&> BattleLaunchCallBack;
    Slot<const s2c_check_state&> CheckInCallBack;
    Slot<> Communication;       // the social menu's: the player has been expelled from his sect
    Slot<> DongTianCallBack;    // spirit-treasure fragments
    Slot<> ExtraUpdataCallBack; // whether battles play by themselves
    Slot<> FuWenCallBack;
    Slot<> FuWen_1CallBack;
    Slot<> HomelandCallBack;
    Slot<> JiMaiMainCallBack; // runes put on sale, or sold
    Slot<> MyDongTianCallBack;
    Slot<> SelectMyArrayCallBack;
    Slot<> ShopLayerCallBack; // the shops' goods, and what is paid with
    Slot<std::span<const s2c_task_state>> TaskCallBack;
    Slot<> TipDongTianLayerCallBack;
    Slot<const s2c_daily_vita_result&> UpdateTiLiCallBack;

    // A screen tells another.
    Slot<> BattleDestiny;
    Slot<> DestinyLayer;
    Slot<> DestinyLayer1;
    Slot<> FlushClientCallBack; // the hub's: a feature screen has closed, and what the menu depends on has come
    Slot<> ShowLayerCallBack;
    Slot<> WanXianCallBack;
    Slot<> ZhenMingLayer;
    Slot<> ZhenMingLayer1;
};
