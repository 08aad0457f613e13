#include "base/src/packages/mvc/WhenClosed.h"

#include "base/src/packages/mvc/Node.h"

namespace {

// Leaves with its screen, after it.
class Closing final : public Node {
public:
    Closing(const Node& screen, std::function<void()> then)
        : Node(screen.game), below(screen.parent()->presence()), then(std::move(then))
    {
    }

protected:
    void onCleanup() override
    {
        if (!below.expired())
            then();
    }

private:
    const std::weak_ptr<const bool> below;
    const std::function<void()> then;
};

} // namespace

void WhenClosed(Node& screen, std::function<void()> then)
{
    if (!screen.parent()) // it had nothing to show
        return then();
    screen.addChild(std::make_unique<Closing>(screen, std::move(then)));
}
