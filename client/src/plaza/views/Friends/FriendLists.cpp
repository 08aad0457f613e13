/*
 * Describes each list of players as a PeopleKind, which PeopleLayer then shows. The people are
 * read from the stored data whenever the layer asks, so a reload only has to fetch them anew.
 * Friend operations all go through `operate`, which either moves on within the list and reloads
 * it, or returns to the menu if no reload was given. Applicants to a sect are answered through
 * message codes instead, but move on in the same order.
 */
#include "client/src/plaza/views/Friends/FriendLists.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Friends/FriendListEventLayer.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr std::string_view waitForData = "正在获取数据，请稍后...";
constexpr const char* aboutFriends = "好友昵称处上滑查看详细信息，双击打开菜单";
constexpr const char* aboutPlayers = "玩家昵称处上滑查看详细信息，双击打开菜单";

// One thing to do with a person, and the words around it. A `question` that isn't empty makes
// `can` ask before sending, and `declined` is told if he says no. Callbacks keep references to
// these objects, so they must live as long as the program, as the constants below do.
struct Operation {
    std::int32_t type; // of c2s_friend_operation
    const char* name;
    const char* done;
    const char* question = ""; // takes his name
    const char* declined = "";
};

constexpr Operation befriend{10001, "申请加为好友", "申请成功"};
constexpr Operation unfriend{10002, "删除", "删除成功", "确认要删除你的好友%s吗？", "取消删除"};
constexpr Operation accept{10003, "同意", "添加成功"};
constexpr Operation refuse{10004, "拒绝", "拒绝成功"};
constexpr Operation block{10005, "拉黑", "拉黑成功", "是否拉黑好友？", "取消拉黑"};
constexpr Operation unblock{10006, "移出黑名单", "移出成功"};

// Asks for a list again that somebody is about to leave.
using Reload = void (*)(PeopleLayer& list);

// One instance for each pair of reply and request, so that it fits the plain function pointer
// Reload. There, null means that the list isn't asked for again.
template <class Reply, class Message>
void reload(PeopleLayer& list)
{
    list.Request<Reply>(Message{}, PlazaViewBase::noWait, [] {});
}

void operate(PeopleLayer& list, const Operation& operation, const FriendEntry& person, Reload reload)
{
    // `person` is copied because the menu that he came from can be rebuilt before the reply is
    // there.
    const auto hear = [&list, &operation, person, reload](const s2c_friend_operation_result& reply) {
        // A refusal ends it here: the list and the place in it stay as they are.
        if (const std::string refusal = reply.Refusal(); !refusal.empty())
            return showToast(list.game, refusal);
        list.TellResult(operation.done);
        if (reload) {
            // GoOnAfter has to come before the reload, because it looks for the person's neighbour
            // in the list that still contains him. In a renewed list he would be missing, and the
            // player would merely be sent back to the menu.
            list.GoOnAfter(person);
            reload(list);
        } else {
            list.ReturnToMenu();
            list.TellEntry(Speak::Append);
        }
    };
    list.Request<s2c_friend_operation_result>(c2s_friend_operation{operation.type, person.role_id}, waitForData, hear);
}

// Makes one entry for each constant, in the order given: can<accept, refuse, block>(again) gives
// three, of which just the third asks first.
template <const Operation&... operations>
PersonMenu can(Reload reload = nullptr)
{
    return [reload](PeopleLayer& list, const FriendEntry& person) {
        // `entry` runs at once and may hold `person` by reference. `send` and `ask` run when the
        // player chooses, so they take copies.
        const auto entry = [&list, &person, reload](const Operation& operation) {
            const auto send = [&list, &operation, person, reload] { operate(list, operation, person, reload); };
            const auto ask = [&list, &operation, person, send] {
                AskToConfirm(list, FormatText(operation.question, person.nickname), send,
                             [&list, &operation] { list.TellResult(operation.declined); });
            };
            return *operation.question ? MenuEntry{operation.name, ask} : MenuEntry{operation.name, send};
        };
        return Menu{entry(operations)...};
    };
}

People inOrder(People people)
{
    // `online` decides first, then level, and power only between equals in both, the greater value
    // first. With the same state, level 30 with power 500 comes before level 29 with power 900.
    // Full ties keep their stored order.
    std::ranges::stable_sort(people, std::greater{}, [](const FriendEntry& person) {
        return std::tuple(person.online, person.level, person.power);
    });
    return people;
}

std::function<People()> listed(Game& game, People FriendDataHandle::*people)
{
    // Sorts a copy at each call, so the stored list keeps its own order. `game` is held by
    // reference and has to outlive the function.
    return [&game, people] { return inOrder(game.DataCoreHandle.Friends.*people); };
}

People first(std::size_t most, People people)
{
    // resize alone would fill a short list up with empty entries. With a limit of 7, four people
    // stay four and twelve become seven.
    people.resize(std::min(people.size(), most));
    return people;
}

void tellMore(PeopleLayer& list, const FriendEntry& person)
{
    list.Open<FriendListEventLayer>(person);
}

void answerSectApplicant(PeopleLayer& list, const FriendEntry& person, std::int32_t type, const char* done)
{
    using namespace ENUM::MESSAGECODE;
    const auto renew = [&list, person](const char* result) {
        list.TellResult(result);
        list.GoOnAfter(person);
        list.Request<s2c_club_apply_list>(c2s_club_apply_list{}, waitForData, [] {}, {{XianMenApplyNull, [] {}}});
    };
    // The first three codes take the applicant off the list, even when he already belongs to a
    // sect or just a common message came. XianMenApplyNull is accepted and changes nothing.
    list.Request(c2s_club_apply_operate{type, person.role_id}, waitForData,
                 {{ApplyOprtResult, [renew, done] { renew(done); }},
                  {ApplyXianMenDF4, [renew] { renew("该玩家已经有仙门"); }},
                  {CommonMessage, [renew] { renew(""); }},
                  {XianMenApplyNull, [] {}}});
}

} // namespace

PeopleKind FriendLists::Friends(Game& game)
{
    return {.people = listed(game, &FriendDataHandle::FriendList),
            .prompt = aboutFriends,
            .whenEmpty = "没有好友",
            .touch =
                [](PeopleLayer& list, const FriendEntry& person) {
                    list.Open<FriendListEventLayer>(person, FriendListEventLayer::Relation::Friend);
                },
            .operations = can<unfriend, block>(reload<s2c_friend_list, c2s_get_friend_list>)};
}

PeopleKind FriendLists::Applicants(Game& game)
{
    constexpr Reload again = reload<s2c_friend_apply_list, c2s_get_friend_apply_list>;
    // Blocking is found only behind the double tap, while accepting and refusing are also heard
    // after each applicant.
    return {.people = listed(game, &FriendDataHandle::FriendApplyList),
            .prompt = aboutPlayers,
            .whenEmpty = "没有申请",
            .touch = tellMore,
            .answers = can<accept, refuse>(again),
            .operations = can<accept, refuse, block>(again),
            .Num_H = 9};
}

PeopleKind FriendLists::SectApplicants(Game& game)
{
    const auto answers = [](PeopleLayer& list, const FriendEntry& person) {
        constexpr std::int32_t accepts = 1, refuses = 2;
        // Only the words are borrowed from the friend operations. The type sent is 1 or 2, not
        // their 10003 or 10004.
        return Menu{
            {accept.name, [&list, person] { answerSectApplicant(list, person, accepts, accept.done); }},
            {refuse.name, [&list, person] { answerSectApplicant(list, person, refuses, refuse.done); }},
        };
    };
    return {.people = listed(game, &FriendDataHandle::ClubApplyList),
            .prompt = aboutPlayers,
            .whenEmpty = "没有申请",
            .touch = tellMore,
            .answers = answers,
            .Num_H = 9};
}

PeopleKind FriendLists::Blocked(Game& game)
{
    return {.people = listed(game, &FriendDataHandle::BlockList),
            .prompt = aboutPlayers,
            .whenEmpty = "没有黑名单",
            .touch = tellMore,
            .operations = can<unblock>(reload<s2c_friend_black_list, c2s_get_friend_black_list>)};
}

PeopleKind FriendLists::Found(Game& game)
{
    // Taken in stored order, without the sorting that the other lists get.
    return {.people = [&game] { return first(7, game.DataCoreHandle.Friends.FindList); },
            .prompt = aboutFriends,
            .whenEmpty = "没有找到",
            .touch = tellMore,
            .operations = can<befriend, block>(),
            .Num_H = 7,
            .opensWithTwoFingers = true};
}

PeopleKind FriendLists::Recommended(Game& game)
{
    // Sorted before it is cut, so the ten kept are the foremost of all. Cutting first would only
    // sort whichever ten were stored in front.
    return {.people = [&game] { return first(10, inOrder(game.DataCoreHandle.Friends.RecommendList)); },
            .prompt = aboutPlayers,
            .whenEmpty = "没有找到",
            .touch = tellMore,
            .operations = can<befriend>()};
}

PeopleKind FriendLists::Picker(Game& game, Choose choose)
{
    const auto people = [&game] {
        People friends = inOrder(game.DataCoreHandle.Friends.FriendList);
        std::erase_if(friends,
                      [&game](const FriendEntry& person) { return person.role_id_o == game.GlobalUserItem.role_id; });
        return friends;
    };
    return {.people = people, .whenEmpty = "没有好友", .touch = std::move(choose)};
}

PeopleKind FriendLists::HomelandPicker(Game& game, std::string prompt, Choose choose)
{
    // The same friends as in Picker, but PersonText leaves out the online state that the default
    // text would add.
    PeopleKind friends = Picker(game, std::move(choose));
    friends.prompt = std::move(prompt);
    friends.text = PersonText;
    return friends;
}
