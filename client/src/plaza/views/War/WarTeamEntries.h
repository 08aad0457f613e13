#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/WarTeams.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"

// What the screens share that deal with the sect's teams for the war.

inline constexpr std::string_view submitting = "正在提交数据，请稍后...";

// Asks for the teams and the heroes given for them. Then it goes on, with all their owners' names.
void AskForWarTeams(PlazaViewBase& screen, std::function<void()> then, ResultCodes codes = {});

// On the evenings of the war its teams stay as they are from this time on, until eleven.
bool IsWarEvening(const Game& game, std::int32_t hour);

std::string OwnerName(const Game& game, std::int32_t role_id); // as he writes it

// The heroes of one team, by their positions. `saved` is called when it has been changed.
enum class WarHeroes { Free, OfOwnTeams };
LineUp WarLineUp(const FormationRecord& heroes, std::int32_t team_id, WarHeroes source,
                 std::function<void()> saved = {});
