#include "practice/src/game/GameServer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Pushes.h"
#include "practice/src/game/Session.h"

#include <fmt/format.h>

namespace practice {

// One client, from its connection to its end.
class Visit final : public Host {
public:
    Visit(GameServer& server, Connection& connection) : server(server), presence{Line(connection)}
    {
        server.world.present.push_back(&presence);
    }
    ~Visit() override { std::erase(server.world.present, &presence); }

    void receive(std::string frame) override;

private:
    void logIn(const c2s_login& login);

    GameServer& server;
    Presence presence;
};

namespace {

void sendAway(Presence& presence, std::int32_t code, std::string_view reason)
{
    presence.role_id = 0;
    presence.line.send(s2c_error{code, std::string(reason)});
    presence.line.close();
}

} // namespace

void Visit::receive(std::string frame)
{
    std::string fault;
    const std::optional<NetMessage> message = NetData::readFrame(frame, NetData::Catalogue::C2S_MsgMgr, fault);
    if (!message)
        return server.print(fault);
    std::optional<Player> player = server.world.player(presence.role_id);
    if (message->as<c2s_heartbeat>()) {
        presence.line.send(s2c_heartbeat{.timestamp = server.world.now()});
        if (player) { // he may ask for nothing, but time brings him something
            countTime(*player, server.requests);
            player->tellChanges();
        }
        return;
    }
    if (const auto login = message->as<c2s_login>(); login && !login->empty())
        return logIn(login->front());

    if (!player)
        return sendAway(presence, ENUM::MESSAGECODE::LoginError, "请先登录");
    countTime(*player, server.requests);
    const Lesson lesson = lessonOf(player->own);
    if (!server.requests.answer(*player, *message)) {
        server.print(fmt::format("nothing answers {} yet", message->name));
        player->refuse("练习服务器还没有这项功能");
    }
    followLesson(*player, lesson);
    player->tellChanges();
    server.world.accounts.save();
}

void Visit::logIn(const c2s_login& login)
{
    const Account* account = server.world.accounts.find(login.id_account);
    Role* role = server.world.accounts.findRole(login.id_role);
    const bool isHis = account && role && role->account_id == account->account_id;
    if (!isHis || account->token.empty() || account->token != login.account_token)
        return sendAway(presence, ENUM::MESSAGECODE::LoginError, "登录已失效");
    if (server.world.isClosed && account->account_id != Account::master)
        return sendAway(presence, ENUM::MESSAGECODE::LoginError, "服务器已关闭");
    for (Presence* other : server.world.present)
        if (other != &presence && other->role_id == role->role_id)
            sendAway(*other, ENUM::MESSAGECODE::LoginOther, "账号在别处登录");

    presence.role_id = role->role_id;
    Player player(server.world, *role, &presence);
    if (role->progress.firstDay == 0)
        role->progress = newRole(server.world.tables, player.time());
    practice::welcome(player, server.requests);
    server.world.accounts.save();
}

GameServer::GameServer(Accounts& accounts, prop_data::TableFiles tables, const platform::Clock& clock, Print print)
    : world{accounts, accounts.shared(), Tables(std::move(tables)), clock, SmsCodes(print)}, print(std::move(print))
{
    answerSession(requests);
    answerActivities(requests);
    answerProfile(requests);
    answerMails(requests);
    answerChat(requests);
    answerFriends(requests);
    answerStarSouls(requests);
    answerSparring(requests);
    answerHeroes(requests);
    answerLineUps(requests);
    answerBattles(requests);
    answerCampaigns(requests);
    answerBag(requests);
    answerShops(requests);
    answerPayments(requests);
    answerRecruiting(requests);
    answerRunes(requests);
    answerHalos(requests);
    answerWars(requests);
    answerWarTeams(requests);
    answerLadder(requests);
    answerContest(requests);
    answerCaves(requests);
    answerRankings(requests);
    answerExpedition(requests);
    answerBeasts(requests);
    answerSects(requests);
    answerTrials(requests);
    answerAuctions(requests);
    answerConsignment(requests);
    answerTower(requests);
    answerArenas(requests);
    answerDestiny(requests);
    answerHomelands(requests);
    answerMasters(requests);
    answerIsland(requests);
    answerGuides(requests);
}

std::unique_ptr<Host> GameServer::welcome(Connection& connection)
{
    return std::make_unique<Visit>(*this, connection);
}

void GameServer::step()
{
    constexpr std::int32_t minute = 60;
    if (world.step == world.clock.wall())
        return;
    world.lastStep = std::exchange(world.step, world.clock.wall());
    requests.passSecond(world);
    if (world.isTurnOf(0, minute)) // else it is saved with the next request
        world.accounts.save();
}

void GameServer::push()
{
    for (Player& player : world.players())
        if (player.own.info.guide_id >= ENUM::GUIDE::MAIN_MAX)
            sendPush(player, pushes); // whoever is being taught is left in peace
    ++pushes;
    world.accounts.save();
}

} // namespace practice
