#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/rules/HeroRecord.h"
#include "client/src/plaza/rules/yl/Cultivation.h"

// What the player wants to improve: the hero as he is now, and what of him, as the request names it.
struct HeroStep {
    const Game& game;
    const HeroRecord& hero;
    std::int32_t param1;
    std::int32_t param2;

    const szCurList& tables() const;
    yl::Material Material(std::int32_t id, std::int64_t num) const; // an item or a currency
    std::size_t place() const { return static_cast<std::size_t>(param1); }
};

using Materials = std::vector<yl::Material>;

// One way to make a hero stronger: what the player hears before he decides, what it costs him, and what he hears when
// it is done.
struct Improvement {
    struct Outcome {
        std::string_view sound;
        std::string text{};
    };
    enum class Power { Untold, Follows, WithText }; // how the change in power is told

    static std::string nothing(const HeroStep&) { return {}; }
    static Materials free(const HeroStep&) { return {}; }

    std::int32_t type; // ENUM.YINGJIEOPERAT
    std::string_view wait;
    std::string (*refusal)(const HeroStep&) = nothing;                          // why it can't be done yet
    Materials (*price)(const HeroStep&) = free;                                 // looked at when he confirms
    std::string (*question)(const HeroStep&, const Materials& price) = nullptr; // without one it is done at once
    std::string (*objection)(const HeroStep&) = nothing;                        // once he has confirmed and can pay
    std::string_view sound{};                                                   // in the folder of the hero operations
    std::string (*success)(const HeroStep& now) = nothing;
    Outcome (*outcome)(const HeroStep& now, const HeroRecord& before) = nullptr; // where there is more than one
    Power power = Power::Untold;
    std::string_view failure = "操作异常";
};

// The base of the screens on which the player trains one hero.
class YingjieViewBase : public PlazaViewBase {
public:
    YingjieViewBase(Game& game, std::int32_t YingjieId) : PlazaViewBase(game), YingjieId(YingjieId) {}

protected:
    static constexpr std::int32_t none = -1;

    const HeroRecord& Yingjie() const;

    // Asks the player, looks at what he has, and sends the request. He hears what has come of it; `then` leads him on
    // if he doesn't stay where he was.
    void Improve(const Improvement& improvement, std::int32_t param1 = none, std::int32_t param2 = none,
                 const std::function<void()>& then = {});

    const std::int32_t YingjieId;

private:
    struct Order {
        const Improvement& improvement;
        std::int32_t param1;
        std::int32_t param2;
        std::function<void()> then;
    };

    HeroStep stepOf(const Order& order) const { return {game, Yingjie(), order.param1, order.param2}; }
    void send(const Order& order, const Materials& price);
    void tell(const Order& order, const HeroRecord& before);
};
