#pragma once

#include "practice/src/game/Player.h"

namespace practice {

// What the game server does for a player: which function answers which request, and what comes by itself.
class Requests {
public:
    template <class Message>
    void on(void (*answer)(Player&, const Message&))
    {
        answers[&NetData::message<Message>()] = [answer](Player& player, const void* request) {
            answer(player, *static_cast<const Message*>(request));
        };
    }

    // A message that only tells the server something.
    template <class Message>
    void ignore()
    {
        on<Message>([](Player&, const Message&) {});
    }

    // With each new day, and in the time since his last request.
    void eachDay(void (*begin)(Player&)) { days.push_back(begin); }
    void withTime(void (*pass)(Player&)) { times.push_back(pass); }
    // Each second, whoever is here: what people do by themselves.
    void eachSecond(void (*act)(World&)) { habits.push_back(act); }

    void beginDay(Player& player) const
    {
        for (const auto begin : days)
            begin(player);
    }
    void passTime(Player& player) const
    {
        for (const auto pass : times)
            pass(player);
    }
    void passSecond(World& world) const
    {
        for (const auto act : habits)
            act(world);
    }
    bool answer(Player& player, const NetMessage& request) const
    {
        if (request.body.size() == 0)
            return false;
        const auto found = answers.find(&request.body.type);
        if (found == answers.end())
            return false;
        found->second(player, request.body.first());
        return true;
    }

private:
    std::map<const MessageType*, std::function<void(Player&, const void* request)>> answers;
    std::vector<void (*)(Player&)> days;
    std::vector<void (*)(Player&)> times;
    std::vector<void (*)(World&)> habits;
};

// Each feature names what it does in a function of its own.
void answerSession(Requests& requests);
void answerActivities(Requests& requests);
void answerProfile(Requests& requests);
void answerMails(Requests& requests);
void answerChat(Requests& requests);
void answerFriends(Requests& requests);
void answerStarSouls(Requests& requests);
void answerSparring(Requests& requests);
void answerHeroes(Requests& requests);
void answerLineUps(Requests& requests);
void answerBattles(Requests& requests);
void answerCampaigns(Requests& requests);
void answerBag(Requests& requests);
void answerShops(Requests& requests);
void answerPayments(Requests& requests);
void answerRecruiting(Requests& requests);
void answerRunes(Requests& requests);
void answerHalos(Requests& requests);
void answerWars(Requests& requests);
void answerWarTeams(Requests& requests);
void answerLadder(Requests& requests);
void answerContest(Requests& requests);
void answerCaves(Requests& requests);
void answerRankings(Requests& requests);
void answerExpedition(Requests& requests);
void answerBeasts(Requests& requests);
void answerSects(Requests& requests);
void answerTrials(Requests& requests);
void answerAuctions(Requests& requests);
void answerConsignment(Requests& requests);
void answerTower(Requests& requests);
void answerArenas(Requests& requests);
void answerDestiny(Requests& requests);
void answerHomelands(Requests& requests);
void answerMasters(Requests& requests);
void answerIsland(Requests& requests);
void answerGuides(Requests& requests);

} // namespace practice
