#pragma once

#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Beasts.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Chat.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/network/messages/Session.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/network/messages/Tower.h"
#include "practice/src/game/Arenas.h"
#include "practice/src/game/Estate.h"
#include "practice/src/game/fight/Course.h"

#include <map>

namespace practice {

struct Mail {
    s2c_mail_list entry;
    std::string message;
    std::vector<ItemAmount> reward;
    FIELDS(entry, message, reward)
};

// How often he has bought some goods, and in which day, week or month.
struct Purchase {
    std::int32_t times = 0;
    std::int64_t period = 0;
    FIELDS(times, period)
};

// A fight with another player that can be heard again, with the heroes that this one had then.
struct Duel {
    FoughtBattle fight;
    std::int32_t level = 0; // the other's
    std::array<std::int32_t, 6> hero_ids{};
    std::vector<s2c_role_hero> heroes;
    std::vector<s2c_role_rune> runes;
    fight::Course course;
    FIELDS(fight, level, hero_ids, heroes, runes, course)
};

// The star souls that somebody wants and gives, and those that he has got today.
struct StarSoulTrade {
    std::int64_t day = 0;
    std::map<std::int32_t, std::int32_t> daily;
    std::map<std::int32_t, std::int32_t> wanna;
    std::map<std::int32_t, std::int32_t> shelves;
    FIELDS(day, daily, wanna, shelves)
};

// Whom a player knows, by role.
struct Friendship {
    std::vector<std::int32_t> friends;
    std::vector<std::int32_t> applicants; // who want to be his friends
    std::vector<std::int32_t> asked;      // whom he wants to be his friends
    std::vector<std::int32_t> blocked;
    StarSoulTrade starSouls;
    std::map<std::int32_t, StarSoulTrade> neighbours; // theirs, as he finds them
    FIELDS(friends, applicants, asked, blocked, starSouls, neighbours)
};

// The expedition to the northern sea.
struct Expedition {
    std::int32_t difficulty = -1; // below 0 until he has chosen it
    std::int32_t process = 0;     // rebels who have fallen
    double dmg = 0;               // that the next one has taken
    std::int32_t reset_times = 0;
    std::map<std::int32_t, double> army;      // what is left of his heroes' powers
    std::map<std::int32_t, double> army_lock; // as they were when the first one went
    FIELDS(difficulty, process, dmg, reset_times, army, army_lock)
};

// All that the game server keeps of a role: the messages that tell the client of it, and what they are made from.
struct Progress {
    std::int64_t firstDay = 0; // game days
    std::int64_t day = 0;
    std::int64_t seen = 0; // the time of his last request
    s2c_role_info info;    // but for the ids, the name and the gender, which the role itself has
    std::map<std::int32_t, std::int32_t> bag;
    std::vector<s2c_role_hero> heroes;
    std::vector<s2c_role_rune> runes;
    std::vector<std::int32_t> halos; // the active ones
    std::array<std::int32_t, 4> leaders{};
    std::vector<Mail> mails;
    std::vector<s2c_im_message_body> chat; // what he has heard and said, but for the words to all
    Friendship friendship;
    std::map<std::int32_t, s2c_battle_team> lineUps; // by type
    std::map<std::int32_t, s2c_battle_stage> stages; // by id: those that he has won, and the next one of each campaign
    s2c_role_config config;
    s2c_daily_vita_state gifts;
    s2c_check_state checkIn;
    s2c_daily_state daily;
    std::map<std::int32_t, std::int32_t> taskSteps;  // claimed, by task
    std::map<std::int32_t, std::int32_t> taskCounts; // of the tasks that nothing else tells
    std::map<std::int32_t, Purchase> purchases;      // by goods
    std::map<std::string, std::int32_t> orders;      // goods that he is about to pay for, by transaction
    std::array<std::int32_t, 3> monthCards{};        // days left
    s2c_xunxian_info recruiting;
    s2c_xunxian_visitgod visited; // whom he stands before
    s2c_single_dongtian_state cave;
    std::vector<Duel> caveDuels; // the newest last
    s2c_battle_rank_info ladder;
    std::vector<Duel> ladderDuels;
    Expedition expedition;
    std::map<std::int32_t, s2c_battle_monster_info> hunts; // today's, by beast; the score is his greatest damage
    std::int32_t leftSect = 0;                             // when he did, or was sent away
    Estate homeland;
    std::map<std::int32_t, Estate> hosts; // the homelands of people whom he has visited
    s2c_exquisite_my_info tower;
    Arenas arenas;
    FIELDS(firstDay, day, seen, info, bag, heroes, runes, halos, leaders, mails, chat, friendship, lineUps, stages,
           config, gifts, checkIn, daily, taskSteps, taskCounts, purchases, orders, monthCards, recruiting, visited,
           cave, caveDuels, ladder, ladderDuels, expedition, hunts, leftSect, homeland, hosts, tower, arenas)
};

} // namespace practice
