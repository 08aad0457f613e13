#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

struct s2c_expedition_my_info;

// The expedition to the northern sea: seventy-two rebels, one after the other, and the heroes whom the player can still
// send against them today. Each brings the power that he had when the first one was sent.
class BeiHaiData final : public StoreSubject {
public:
    struct Hero {
        std::int32_t ID = 0;
        std::string name;
        double CurPower = 0; // what is left of it
        double lockPower = 0;
    };

    static constexpr std::int32_t MaxProcess = 72;
    static constexpr std::int32_t notChosen = -1;
    static constexpr std::int32_t vipWhoSendsAll = 9;

    explicit BeiHaiData(Store& store);

    void OnInitData() override;

    bool IsCompleted() const { return process > MaxProcess; }
    double curHp() const; // of the rebel before the first blow
    std::int32_t ResetsLeft() const;
    bool CanSend() const; // there is a rebel, and somebody to send
    bool CanReset() const;

    std::vector<Hero> Heroes() const;          // the strongest first
    std::optional<Hero> CurSelectHero() const; // who goes next
    void Select(std::int32_t hero_id);
    void FindCurHero(); // as if the player had never selected one

    static double powerFix(double power, std::int32_t difficulty);
    static std::int32_t ResetMax(std::int32_t vip); // a day

    std::int32_t difficulty = notChosen; // 0 to 8
    std::int32_t process = 1;            // the rebel to whom the player has come
    double dmg = 0;                      // that this one has taken
    std::string nickname;                // and what he is called

private:
    void setServerData(const s2c_expedition_my_info& info);
    void RefreshCurHero();
    bool NotJoin() const { return process == 1 && dmg == 0; } // nobody has been sent yet

    std::int32_t reset_times = 0;
    std::map<std::int32_t, double> army; // what is left, by hero; empty before the first one was sent
    std::map<std::int32_t, double> army_lock;
    std::int32_t selected = 0;
    bool IsXiuGai = false; // the player has selected one: from then on the strongest are next, else the weakest
};
