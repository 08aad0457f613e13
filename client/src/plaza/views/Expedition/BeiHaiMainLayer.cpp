/*
 * Shows the expedition as a menu built from the stored BeiHaiData, or as a choice of difficulty as
 * long as none is set. A fight runs through expeditionChallenge, which words the outcome, and then
 * TellFight, which tells it and binds the main menu again. The name of the hero decides the way:
 * with one, the fight is told in words; without one, all were sent and just the reward is told.
 * Most paths end in ShowAgain, which puts the player back on the entry for the next hero.
 */
#include "client/src/plaza/views/Expedition/BeiHaiMainLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/network/messages/Expedition.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/store/BeiHaiData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "platform/Platform.h"

namespace {

constexpr std::string_view loading = "正在加载，请稍后。";
constexpr std::int64_t nextHero = 1; // the key of the entry that tells who goes next, or that nobody can

// Every ninth one leads the others.
std::string_view kindOf(std::int32_t rebel)
{
    // Rebels 9, 18 and 27 leave no remainder and are called 叛将, while rebel 10 leaves 1 and is a
    // 反贼.
    return rebel % 9 == 0 ? "叛将" : "反贼";
}

std::string heroLine(const BeiHaiData::Hero& hero)
{
    return FormatText("%s，可用于平乱战力：%d，总战力：%d", hero.name, hero.CurPower, hero.lockPower);
}

std::string progressText(const BeiHaiData& data)
{
    const std::string progress = data.IsCompleted() ? "恭喜掌控者完成北海平乱任务！"
                                                    : FormatText("当前平乱进度：第%d路%s，%s", data.process,
                                                                 kindOf(data.process), data.nickname);
    return FormatText("%s，今天还可以重置%d次，vip达到5级，每天可重置一次，达到9级，每天可重置两次，"
                      "达到13级，每天可重置三次，达到15级，每天可重置4次，达到16级，每天可额外重置一次，"
                      "达到17级，每天可额外重置两次，达到18级，每天可额外重置三次。",
                      progress, data.ResetsLeft());
}

std::string rebelText(const BeiHaiData& data)
{
    // curHp() is the full life here, and dmg is what has been taken from it so far: with 100 and
    // 30 he hears 70 as the current life and 100 as the greatest.
    return FormatText("第%d路%s，%s，当前生命%s，最大生命%s", data.process, kindOf(data.process), data.nickname,
                      data.curHp() - data.dmg, data.curHp());
}

// What has come of sending one hero against a rebel.
std::string fightText(const std::string& hero, std::int32_t rebel, const std::string& nickname, const BeiHaiData& data,
                      const std::string& won)
{
    const std::string_view kind = kindOf(rebel);
    // `rebel` is the number from before the fight and data.process the one after it. If both are
    // 12, the rebel still stands and the attempt has failed. If process has moved on to 13, rebel
    // 12 has fallen, and the text must use the `nickname` kept from before, because data.nickname
    // goes with the new process.
    if (data.process == rebel)
        return FormatText("你派遣了%s前去平乱，%s，%s殊死抵抗，你未尽全功，请再接再厉，将%s，%s扫平，评定叛乱。", hero,
                          kind, data.nickname, kind, data.nickname);
    return FormatText(
        "你派遣了%s前去平乱，你的英杰%s神威盖世，英勇无双，成功将%s，%s击杀！第%d路%s，已镇压，你获得了%s", hero, hero,
        kind, nickname, rebel, kind, won);
}

} // namespace

void BeiHaiMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/BeiHai.ogg");
    EachDay(*this, [this] { // he hears how things stand before he sends anybody
        Request<s2c_expedition_my_info>(c2s_expedition_my_info{}, noWait, [this] { Begin(Speak::Append); });
    });
    // Speaks from what is already stored, without waiting for the server. The answer to the
    // request above runs Begin again with Append.
    Begin(Speak::Now);
}

void BeiHaiMainLayer::Begin(Speak speak)
{
    BeiHaiData& data = game.DataCoreHandle.BeiHaiData;
    // Negative means that no difficulty is set. 0 is a real choice, the easiest level, so it has
    // to pass this test.
    if (data.difficulty < 0)
        return ShowDifficulties(speak);
    // The menu reads the current hero through CurSelectHero(), so he is looked for before the menu
    // is built.
    data.FindCurHero();
    ShowLayer({.Is_Speek = speak});
}

void BeiHaiMainLayer::ShowDifficulties(Speak speak)
{
    ShowMenu({.Is_Speek = speak}, [this] {
        constexpr std::string_view levels[] = {
            "初级叛乱，首关难度10万",   "中等叛乱，首关难度50万",   "大型叛乱，首关难度100万",
            "史诗叛乱，首关难度200万",  "传说叛乱，首关难度400万",  "神话叛乱，首关难度800万",
            "天灾叛乱，首关难度1600万", "末日叛乱，首关难度3200万", "灭世叛乱，首关难度6400万",
        };
        Menu menu{{"请选择要评定的叛乱等级："}};
        // The position in `levels` is the number that is sent, so the order of the texts must not
        // change. The first entry sends 0 and promises a drop factor of 1, the ninth sends 8 and
        // promises 9. Each callback copies `difficulty`, since the loop goes on counting.
        for (std::int32_t difficulty = 0; const std::string_view level : levels) {
            menu.push_back({FormatText("%s，掉落规则：基础掉落*%d", level, difficulty + 1),
                            [this, difficulty] { TouchDifficulty(difficulty); }});
            ++difficulty;
        }
        return menu;
    });
}

void BeiHaiMainLayer::TouchDifficulty(std::int32_t difficulty)
{
    Request<s2c_expedition_my_info>(c2s_expedition_set_difficulty{difficulty}, loading, [this] {
        // An answer that still carries no difficulty doesn't count as success: the callback
        // returns false and this screen stays open.
        if (game.DataCoreHandle.BeiHaiData.difficulty < 0)
            return false;
        ReturnToOpener("设置成功，请重新进入北海平乱。");
        return true;
    });
}

void BeiHaiMainLayer::ShowLayer(const BindOptions& options)
{
    // Read before the menu is bound and copied into the builder, so building the entries needs no
    // file access. If the file can't be read, the rules are an empty text and the rest of the menu
    // still works.
    const std::string rules = game.appdf.readResource("client/res/words/beihai_rules.txt").value_or("");
    ShowMenu(options, [this, rules] {
        const BeiHaiData& data = game.DataCoreHandle.BeiHaiData;
        Menu menu{{progressText(data)}, When(!data.IsCompleted(), {rebelText(data)})};
        // Both forms of this entry carry the key nextHero, so ShowAgain can ask for it whichever
        // of them is there. If heroes can still be sent but none is selected, neither is added.
        if (!data.CanSend())
            menu.push_back({"掌控者今天已派遣所有英杰前去平乱，明天重置平乱次数，提高vip等级，每填可额外重置平乱次数",
                            {},
                            nextHero});
        else if (const std::optional<BeiHaiData::Hero> hero = data.CurSelectHero())
            menu.push_back({"当前平乱英杰：" + heroLine(*hero) + "，上滑平乱",
                            [this, hero] { expeditionChallenge(hero->ID, hero->name); }, nextHero});
        // `way` travels in the field that otherwise holds a hero's ID. No name is passed along,
        // and by that the answer knows that all were sent.
        const auto sendAll = [this](std::int32_t way) { return [this, way] { expeditionChallenge(way); }; };
        menu.push_back(When(data.CanSend(), {"一键平乱", sendAll(c2s_expedition_challenge::All)}));
        // This one depends on the VIP level and on a reset being left, not on CanSend(), so it can
        // be offered when every hero has already fought.
        menu.push_back(When(game.GlobalUserItem.vip >= BeiHaiData::vipWhoSendsAll && data.ResetsLeft() > 0,
                            {"超级平乱", sendAll(c2s_expedition_challenge::Super)}));
        menu.push_back(When(data.CanSend(), {"更换其他英杰前去平乱", [this] { ShowHeroes(); }}));
        menu.push_back(When(data.CanReset(),
                            {"重置所有英杰平乱次数，重置后掌控者可再次派遣英杰前去平乱", [this] { TouchReset(); }}));
        menu.push_back(CopyEntry(game, "北海平乱玩法说明，上滑复制：", rules));
        return menu;
    });
}

void BeiHaiMainLayer::ShowAgain(const char* prompt)
{
    ShowLayer({.Is_Speek = Speak::Append, .IsSetKey = nextHero, .prompt = prompt});
}

void BeiHaiMainLayer::ShowHeroes()
{
    ShowSubMenu({.Num_H = 10, .prompt = "请选择英杰"}, [this] {
        // The choice is stored before the submenu is left, because the entry he comes back to
        // names the current hero. TellEntry then reads that entry to him after the toast.
        const auto select = [this](std::int32_t hero_id) {
            game.DataCoreHandle.BeiHaiData.Select(hero_id);
            LeaveMenu();
            showToast(game, "更换成功");
            TellEntry(Speak::Append);
        };
        Menu heroes;
        for (const BeiHaiData::Hero& hero : game.DataCoreHandle.BeiHaiData.Heroes())
            heroes.push_back({heroLine(hero) + "，上滑选择", [select, id = hero.ID] { select(id); }, hero.ID});
        return heroes;
    });
}

void BeiHaiMainLayer::expeditionChallenge(std::int32_t hero_id, const std::string& hero)
{
    const BeiHaiData& data = game.DataCoreHandle.BeiHaiData;
    // The number and name of the rebel are copied before the request goes out, whereas `data` is
    // held by reference, so that the answer can compare the state before the fight with the state
    // after it.
    const auto answer = [this, &data, hero, rebel = data.process,
                         nickname = data.nickname](const s2c_expedition_challenge_result& result) {
        using Rewards = std::vector<RewardEntry>;
        // A reward that can't be parsed counts as an empty list, so the outcome of the fight is
        // still told.
        const std::string won = GetRewardInfo(game, records::fromJson<Rewards>(result.reward).value_or(Rewards()));
        const std::string fight = hero.empty() ? "" : fightText(hero, rebel, nickname, data, won);
        endPlaying(game);
        if (!fight.empty() && game.platform.rules() == platform::Rules::Windows)
            return TellFight(fight, won); // there only those who are sent together are heard going
        // Here the sound comes first and TellFight follows from its callback. Both texts are
        // captured by value, as the callback can run after this handler has returned.
        playEffectCallFunc(
            *this, "sound/operation/Bag/BeiHaiOp.ogg", [this, fight, won] { TellFight(fight, won); },
            Abort::ByDoubleClick);
    };
    Request<s2c_expedition_challenge_result>(c2s_expedition_challenge{hero_id}, loading, answer);
}

void BeiHaiMainLayer::TellFight(const std::string& fight, const std::string& won)
{
    // When one hero's fight completes the expedition, the praise follows the fight text directly,
    // with no new request. When all were sent, `fight` is empty and the way always leads through
    // the request below.
    if (!fight.empty() && game.DataCoreHandle.BeiHaiData.IsCompleted()) {
        const auto praise = [this] { ShowAgain("恭喜掌控者完成北海平乱任务！"); };
        return speakCallFunc(*this, fight, praise, Abort::ByDoubleClick);
    }
    showToast(game, fight);
    Request<s2c_expedition_my_info>(c2s_expedition_my_info{}, loading, [this, fight, won] {
        if (fight.empty())
            game.DataCoreHandle.BeiHaiData.FindCurHero(); // all have fought, whomever he had chosen before
        // With no fight text the reward is shown as a toast. After a single hero's fight it is
        // appended to the speech, so that it comes behind what is being said.
        if (!won.empty() && fight.empty())
            showToast(game, "获得了：" + won);
        else if (!won.empty())
            game.SpeecherEngine.speak_append("获得了：" + won);
        ShowAgain();
    });
}

void BeiHaiMainLayer::TouchReset()
{
    Request<s2c_expedition_reset_result>(c2s_expedition_reset{}, loading,
                                         [this] { ShowAgain("成功重置，掌控者可再次派遣英杰前去北海平乱。"); });
}
