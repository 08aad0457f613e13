/*
 * Holds the wording of the homeland as one record, with a section for the home and one for each
 * kind of land. The sentences that the lands share sit in one struct, and small structs add what
 * is peculiar to some of them; a variadic template joins these by inheritance into a single flat
 * record. Visiting the table hands over its numbered sections, and visiting a joined record runs
 * through its parts in turn. Screens can therefore take the shared words by land kind without
 * knowing which land they have, and ask for the fuller type where farm and pasture have more to
 * say.
 */
#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace prop_data {

// A record whose members come from several.
template <class... Parts>
struct Joined : Parts... {
    // Hides the visit that each part brings along; with two parts, an unqualified lookup of the
    // name would otherwise be ambiguous. The fold over the comma runs the parts from left to
    // right, so FarmTexts gives the members of LandTexts first and those of GrowingTexts after
    // them. The visitor is passed on as an lvalue because it is used once for each part;
    // forwarding it could leave a later part with a moved-from visitor. Self is deduced, so const
    // and mutable records share this code. Parts should not have member names in common, since
    // such a name would be ambiguous in the joined record.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        (Parts::visit(self, visitor), ...);
    }
};

struct HomeTexts {
    std::string name;
    std::string home_option1, home_option2, home_option3, home_option4, home_option5, home_option6, home_option7;
    std::string option7_prompt, option1_ask, option1_failure1, option1_failure2;
    std::string option1_success, option1_success_ogg;
    std::map<std::int32_t, std::string> lv_name;
    FIELDS(name, home_option1, home_option2, home_option3, home_option4, home_option5, home_option6, home_option7,
           option7_prompt, option1_ask, option1_failure1, option1_failure2, option1_success, option1_success_ogg,
           lv_name)
};

// What farm, pasture and mine all say of their plots. Words after "$" are filled in; an `_ogg` is the name of a sound.
struct LandTexts {
    // A member added here must go into FIELDS too, or a visitor passes it by.
    std::string dengji1, dengji2, dengji3, dengji4;
    std::string build1, build1_ask, build1_success, build1_ogg;
    std::string build2, build2_ask, build2_success, build2_ogg;
    std::string build_failure, build_failure1;
    std::string status1, status2, status3;
    std::string status1_operating1, select;
    std::string status2_operating1, status2_operating2, status2_operating3, status2_operating4;
    std::string status2_operating1_failure, status2_operating2_failure, status2_operating3_failure;
    std::string status2_operating4_failure, status2_operating4_ask;
    std::string status3_operating1, status3_operating1_success, status3_operating2;
    std::string status3_operating2_failure1, status3_operating2_failure2, status3_operating2_failure3;
    std::string Log, Log_failure;
    std::string Log_event1, Log_event2, Log_event3, Log_event4, Log_event5, Log_event6, Log_event7, Log_event8;
    std::string Log_event9;
    FIELDS(dengji1, dengji2, dengji3, dengji4, build1, build1_ask, build1_success, build1_ogg, build2, build2_ask,
           build2_success, build2_ogg, build_failure, build_failure1, status1, status2, status3, status1_operating1,
           select, status2_operating1, status2_operating2, status2_operating3, status2_operating4,
           status2_operating1_failure, status2_operating2_failure, status2_operating3_failure,
           status2_operating4_failure, status2_operating4_ask, status3_operating1, status3_operating1_success,
           status3_operating2, status3_operating2_failure1, status3_operating2_failure2, status3_operating2_failure3,
           Log, Log_failure, Log_event1, Log_event2, Log_event3, Log_event4, Log_event5, Log_event6, Log_event7,
           Log_event8, Log_event9)
};

// What only the farm and the pasture say.
struct GrowingTexts {
    std::string status1_operating1_failure;
    // Operations 5 and 6 exist here alone, while the words for 1 to 4 are in LandTexts. The sounds
    // of all six are here, because the mine keeps lists of sounds in their place.
    std::string status2_operating5, status2_operating5_failure, status2_operating6, status2_operating6_failure;
    std::string status2_operating1_ogg, status2_operating2_ogg, status2_operating3_ogg, status2_operating4_ogg;
    std::string status2_operating5_ogg, status2_operating6_ogg;
    std::string status3_operating2_success, status3_operating2_ogg;
    // Continues the numbering of LandTexts, which ends at Log_event9.
    std::string Log_event10;
    FIELDS(status1_operating1_failure, status2_operating5, status2_operating5_failure, status2_operating6,
           status2_operating6_failure, status2_operating1_ogg, status2_operating2_ogg, status2_operating3_ogg,
           status2_operating4_ogg, status2_operating5_ogg, status2_operating6_ogg, status3_operating2_success,
           status3_operating2_ogg, Log_event10)
};

// What only the mine says, of and to its workers. A list has an entry for each result, from 1; a list of sounds one for
// male players and one for female ones.
struct MineTexts {
    std::string dengji0_status1, dengji0_status2, dengji0_status3, dengji0_status4;
    std::string status1_operating1_ask1, status1_operating1_ask2, status1_operating2, status1_operating2_ask;
    // The two lists of a pair are indexed differently: result 2 has its words at index 1, whereas
    // index 1 of the sounds is the one for female players.
    std::vector<std::string> status2_operating1_success, status2_operating1_success_ogg;
    std::vector<std::string> status2_operating2_success, status2_operating2_success_ogg;
    std::vector<std::string> status2_operating3_success, status2_operating3_success_ogg;
    std::vector<std::string> status2_operating4_success, status2_operating4_success_ogg;
    std::string status3_operating2_success1, status3_operating2_success2, status3_operating2_failure4, guard;
    std::string mailtitle, mailcontent, live_1, live_2, live_7, live_8, live_9;
    // Lists, unlike their single neighbours live_1, live_2 and live_7 to live_9, so a loop over
    // the numbers can't treat them alike.
    std::vector<std::string> live_3, live_4, live_5, live_6;
    // No screen speaks these: it has words of its own.
    std::string status1_operating1_success1, status1_operating1_success2;
    std::string status1_operating1_failure1, status1_operating1_failure2;
    std::string status1_operating1_failure3, status1_operating1_success1_ogg;
    std::string status1_operating1_success2_ogg, status1_operating1_failure1_ogg;
    std::string status1_operating1_failure2_ogg, status1_operating2_success;
    std::string status1_operating2_success_ogg, status3_operating1_success_ogg;
    std::string set1, set2;
    FIELDS(dengji0_status1, dengji0_status2, dengji0_status3, dengji0_status4, status1_operating1_ask1,
           status1_operating1_ask2, status1_operating2, status1_operating2_ask, status2_operating1_success,
           status2_operating1_success_ogg, status2_operating2_success, status2_operating2_success_ogg,
           status2_operating3_success, status2_operating3_success_ogg, status2_operating4_success,
           status2_operating4_success_ogg, status3_operating2_success1, status3_operating2_success2,
           status3_operating2_failure4, guard, mailtitle, mailcontent, live_1, live_2, live_3, live_4, live_5, live_6,
           live_7, live_8, live_9, status1_operating1_success1, status1_operating1_success2,
           status1_operating1_failure1, status1_operating1_failure2, status1_operating1_failure3,
           status1_operating1_success1_ogg, status1_operating1_success2_ogg, status1_operating1_failure1_ogg,
           status1_operating1_failure2_ogg, status1_operating2_success, status1_operating2_success_ogg,
           status3_operating1_success_ogg, set1, set2)
};

using FarmTexts = Joined<LandTexts, GrowingTexts>;

template <class Texts>
struct LandRow {
    std::string name;
    // Farm and pasture use the same Texts, and Growing depends on that to choose between them.
    Texts prop;
    FIELDS(name, prop)
};

// Every sentence of the homeland.
struct FarmTable {
    HomeTexts home;
    LandRow<FarmTexts> farm;
    LandRow<FarmTexts> pasture;
    LandRow<Joined<LandTexts, MineTexts>> mine;

    // By land kind: 1 the farm, 2 the pasture, 3 the mine.
    const LandTexts& Land(std::int32_t kind) const
    {
        // A separate return, as the mine's record and FarmTexts are unrelated types that one
        // conditional expression could not yield. Both convert to their LandTexts base without a
        // copy, so the reference lives as long as the table.
        if (kind == 3)
            return mine.prop;
        return Growing(kind);
    }
    // Every kind but 2 gives the farm, 3 included, so callers must keep the mine out; Land does so
    // by testing for 3 first. Both operands are lvalues of one type, so the result refers into the
    // table and not to a temporary.
    const FarmTexts& Growing(std::int32_t kind) const { return (kind == 2 ? pasture : farm).prop; }

    // The file numbers its sections.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        using namespace std::string_view_literals;
        // Sections 1 to 3 agree with the land kinds, but 0 is no kind: Land(0) falls through to
        // the farm, not to the home.
        visitor("0"sv, self.home);
        visitor("1"sv, self.farm);
        visitor("2"sv, self.pasture);
        visitor("3"sv, self.mine);
    }
};

} // namespace prop_data
