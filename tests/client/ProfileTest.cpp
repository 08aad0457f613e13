#include "client/src/plaza/views/Person/PersonLayer.h"
#include "tests/base/OneScreen.h"

namespace {

// Stands for the reminder that a gift of stamina is open.
class Reminder final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override
    {
        static constexpr int staminaEntry = 8;
        ViewBase::onEnter();
        BindShouShi({{"您有体力可以领取！", [this] { Open<PersonLayer>(staminaEntry); }}});
    }
};

TEST(Profile, OpensOnWhatAReminderIsAbout)
{
    play<Reminder>(R"(
start
slide up
> say 体力：
)");
}

} // namespace
