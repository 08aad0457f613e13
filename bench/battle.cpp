// How long a player waits in a battle: from the arrival of a step to its sound, and until a long skip has been taken.
#include "client/src/network/messages/Battle.h"
#include "base/src/records/Json.h"
#include "bench/Login.h"

#include <cstdio>

namespace {

std::string fullField()
{
    BattleTeamsInfo teams;
    for (std::int32_t position = 0; position < 6; ++position) {
        FighterState fighter{.brole_id = position + 1, .hero_id = 1001 + position, .hp = 12345.67, .nuqi = 40};
        fighter.status = fighter.status2 = 3;
        teams.atkTeam[static_cast<std::size_t>(position)] = fighter;
        fighter.brole_id += 6;
        teams.defTeam[static_cast<std::size_t>(position)] = fighter;
    }
    return records::toJson(teams);
}

// The milliseconds from a message to the next sound or answer.
template <class Message>
double answer(Login& login, const Message& message, std::string_view word)
{
    const auto& events = login.platform.journal().events();
    std::size_t seen = events.size();
    const auto start = std::chrono::steady_clock::now();
    login.tell(message);
    const platform::Microseconds before = login.platform.clock().steady();
    while (seen == events.size() || events[seen].lines.front().word != word) {
        if (seen < events.size())
            ++seen;
        else
            login.platform.run(login.client, 10ms);
    }
    const std::chrono::duration<double, std::milli> busy = std::chrono::steady_clock::now() - start;
    const std::chrono::duration<double, std::milli> waited = login.platform.clock().steady() - before;
    return busy.count() + waited.count();
}

} // namespace

int main()
{
    Login login;
    login.begin();
    const s2c_battle_start start{.battle_type = 4, .view = 1, .heros_info = fullField()};
    std::printf("a battle opens: %.1f ms\n", answer(login, start, "sound"));
    login.platform.run(login.client, 2s);

    s2c_battle_info step{.brole_id = 1,
                         .voice = R"({"skill":1001,"death":[8]})",
                         .heros_info = fullField(),
                         .zhanbao = "姬昌使用了伏羲八卦盘，对前排左的李靖造成了3210点伤害，李靖倒下了",
                         .battle_step = 1};
    for (const char* which : {"the first step", "a step"}) {
        std::printf("%s is heard after %.1f ms\n", which, answer(login, step, "sound"));
        login.platform.run(login.client, 5s);
    }
    std::printf("a skip of 500 steps: %.1f ms\n", answer(login, std::vector(500, step), "frame"));
}
