#include "practice/src/game/GameServer.h"

#include "client/src/plaza/models/ENUM.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Pushes.h"
#include "practice/src/game/Session.h"

#include <fmt/format.h>

namespace practice {

// One client, from its connection to its end.
class Visit final : public Host {
public:
    Visit(GameServer& server, Connection& connection) : server(server), line(connection)
    {
        server.visits.push_back(this);
    }
    ~Visit() override { std::erase(server.visits, this); }

    void receive(std::string frame) override;
    std::optional<Player> player();

private:
    void logIn(const c2s_login& login);
    void sendAway(std::int32_t code, std::string_view reason);

    GameServer& server;
    Line line;
    std::int32_t role_id = 0; // 0 until he has logged in
    KnownRows known;
};

std::optional<Player> Visit::player()
{
    Role* role = role_id ? server.world.accounts.findRole(role_id) : nullptr;
    if (!role)
        return std::nullopt;
    return Player(server.world, *role, line, known);
}

void Visit::receive(std::string frame)
{
    std::string fault;
    const std::optional<NetMessage> message = NetData::readFrame(frame, NetData::Catalogue::C2S_MsgMgr, fault);
    if (!message)
        return server.print(fault);
    if (message->as<c2s_heartbeat>()) {
        line.send(s2c_heartbeat{.timestamp = static_cast<std::int32_t>(server.world.clock.wall())});
        if (std::optional<Player> player = this->player()) { // he may ask for nothing, but time brings him something
            countTime(*player, server.requests);
            player->tellChanges();
        }
        return;
    }
    if (const auto login = message->as<c2s_login>(); login && !login->empty())
        return logIn(login->front());

    std::optional<Player> player = this->player();
    if (!player)
        return sendAway(ENUM::MESSAGECODE::LoginError, "请先登录");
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
        return sendAway(ENUM::MESSAGECODE::LoginError, "登录已失效");
    for (Visit* other : server.visits)
        if (other != this && other->role_id == role->role_id)
            other->sendAway(ENUM::MESSAGECODE::LoginOther, "账号在别处登录");

    role_id = role->role_id;
    Player player(server.world, *role, line, known);
    if (role->progress.firstDay == 0)
        role->progress = newRole(server.world.tables, player.time());
    practice::welcome(player, server.requests);
    server.world.accounts.save();
}

void Visit::sendAway(std::int32_t code, std::string_view reason)
{
    role_id = 0;
    line.send(s2c_error{code, std::string(reason)});
    line.close();
}

GameServer::GameServer(Accounts& accounts, prop_data::TableFiles tables, const platform::Clock& clock, Print print)
    : world{accounts, Tables(std::move(tables)), clock, SmsCodes(print), {}}, print(std::move(print))
{
    answerSession(requests);
    answerActivities(requests);
    answerProfile(requests);
    answerMails(requests);
    answerChat(requests);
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
    answerLadder(requests);
    answerCaves(requests);
    answerRankings(requests);
    answerExpedition(requests);
    answerBeasts(requests);
    answerGuides(requests);
}

std::unique_ptr<Host> GameServer::welcome(Connection& connection)
{
    return std::make_unique<Visit>(*this, connection);
}

void GameServer::push()
{
    for (Visit* visit : visits)
        if (std::optional<Player> player = visit->player();
            player && player->own.info.guide_id >= ENUM::GUIDE::MAIN_MAX)
            sendPush(*player, pushes); // whoever is being taught is left in peace
    ++pushes;
    world.accounts.save();
}

} // namespace practice
