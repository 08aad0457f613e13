#include "client/src/common/Utf8.h"
#include "practice/src/game/Contest.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/Session.h"

#include <fmt/format.h>

#include <set>

namespace practice {

namespace {

constexpr std::int32_t toAll = 1, toSect = 2, toOne = 3, toTeam = 5; // channel_type

using Chat = std::vector<s2c_im_message_body>;

void sendMissed(Player& player, const c2s_im_query_message& request)
{
    const bool isPublic = request.channel_type == toAll;
    Chat missed;
    for (const s2c_im_message_body& message : isPublic ? player.world.shared.chat : player.own.chat)
        if (message.channel_type == request.channel_type && message.offset > request.offset)
            missed.push_back(message);
    if (!missed.empty())
        player.send(missed);
}

void keep(Chat& chat, s2c_im_message_body& message)
{
    constexpr std::size_t most = 100;
    message.offset = chat.empty() ? 1 : chat.back().offset + 1;
    if (chat.size() == most)
        chat.erase(chat.begin());
    chat.push_back(message);
}

// Now and then one of the neighbours has something to say to all.
void talk(World& world)
{
    constexpr std::int32_t seldom = 900;
    constexpr const char* words[] = {"有人一起去北海吗？", "今天的洞天真挤。", "谁有多余的星魂？"};
    for (const Person& neighbour : neighbours())
        if (neighbour.isHere && world.isTurnOf(neighbour.role_id, seldom))
            say(world, {.channel_type = toAll,
                        .sender = neighbour.role_id,
                        .content = words[(world.step / seldom + neighbour.role_id) % std::size(words)]});
}

bool hears(World& world, const s2c_im_message_body& message, std::int32_t role_id)
{
    if (message.channel_type == toSect) {
        const Sect* sect = membershipOf(world, role_id).sect;
        return sect && sect->entry.club_id == message.channel;
    }
    if (message.channel_type == toTeam) {
        const ContestTeam* team = contestTeamOf(world, role_id);
        return team && team->id == message.channel;
    }
    return message.channel_type == toAll || (message.channel_type == toOne && message.channel == role_id);
}

// Who is here answers a player after a moment: in private the one whom he has addressed, in his sect or his team one
// of its members.
void answerPlayer(World& world, const s2c_im_message_body& heard)
{
    constexpr const char* words[] = {"在呢，什么事？", "好啊，算我一个。", "等我打完这一场。"};
    const auto number = static_cast<std::size_t>(heard.offset / 2); // each answer has one of its own
    std::vector<const Person*> people;
    for (const Person& neighbour : neighbours())
        if (neighbour.isHere && hears(world, heard, neighbour.role_id))
            people.push_back(&neighbour);
    if (people.empty())
        return;
    const Person* person = people[number % people.size()];
    const bool speaks = person->gender == 2; // the others type
    say(world, {.channel_type = heard.channel_type,
                .channel = heard.channel_type == toOne ? heard.sender : heard.channel,
                .sender = person->role_id,
                .content = speaks ? spokenAnswer : words[number % std::size(words)],
                .type = speaks});
}

void answerPlayers(World& world)
{
    constexpr std::int32_t moment = 4;
    Chat due;
    const auto find = [&](const Chat& chat, std::int32_t role_id) {
        for (const s2c_im_message_body& each : chat)
            if (each.sender == role_id && each.timestamp + moment > world.lastStep &&
                each.timestamp + moment <= world.step)
                due.push_back(each);
    };
    for (const Player& player : world.players()) {
        find(world.shared.chat, player.role.role_id);
        find(player.own.chat, player.role.role_id);
    }
    for (const s2c_im_message_body& each : due)
        answerPlayer(world, each);
}

} // namespace

void say(World& world, s2c_im_message_body message)
{
    message.timestamp = world.now();
    const std::int32_t* barredUntil = prop_data::find(world.shared.barred, message.sender);
    if (barredUntil && *barredUntil > message.timestamp) {
        if (std::optional<Player> player = world.player(message.sender))
            player->refuse("你已被禁言");
        return;
    }
    if (message.channel_type == toAll) {
        keep(world.shared.chat, message);
        for (Player& player : world.players())
            player.send(message);
        return;
    }
    std::set listeners{message.sender};
    if (message.channel_type == toOne)
        listeners.insert(message.channel);
    if (const Sect* sect = message.channel_type == toSect ? membershipOf(world, message.sender).sect : nullptr)
        for (const SectMember& member : sect->members)
            listeners.insert(member.role_id);
    const ContestTeam* team = message.channel_type == toTeam ? contestTeamOf(world, message.sender) : nullptr;
    if (team)
        listeners.insert(team->members.begin(), team->members.end());
    for (const std::int32_t role_id : listeners)
        if (std::optional<Player> player = world.player(role_id)) {
            keep(player->own.chat, message);
            player->send(message);
        }
}

void answerChat(Requests& requests)
{
    requests.eachSecond(talk);
    requests.eachSecond(answerPlayers);
    requests.on(sendMissed);
    requests.on<c2s_im_send_message>([](Player& player, const auto& request) {
        constexpr std::size_t longest = 50; // what somebody has missed comes in one frame
        if (Characters(request.content).size() > longest)
            return player.refuse(fmt::format("最多{}个字符", longest));
        say(player.world, {.channel_type = request.channel_type,
                           .channel = request.channel,
                           .sender = player.role.role_id,
                           .content = request.content,
                           .type = request.type});
    });
    requests.ignore<c2s_im_receive_reply>();
}

} // namespace practice
