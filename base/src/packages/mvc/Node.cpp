#include "base/src/packages/mvc/Node.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>
#include <stdexcept>

void Node::adopt(std::unique_ptr<Node> child)
{
    if (child->parent_ || child->state != State::Outside)
        throw std::logic_error("a node enters the scene once");
    child->parent_ = this;
    Node& added = *children_.emplace_back(std::move(child));
    if (state != State::Inside)
        return; // it enters with this node, after its onEnter
    added.enter();
    added.finishEntering();
    game.platform.window().redraw();
}

void Node::becomeRoot()
{
    enter();
    finishEntering();
}

void Node::enter()
{
    state = State::Entering;
    *entered = true;
    onEnter();
    if (state != State::Entering)
        return;
    state = State::Inside;
    for (std::size_t index = 0; index < children_.size(); ++index) {
        if (children_[index]->state == State::Outside)
            children_[index]->enter();
    }
}

void Node::finishEntering()
{
    if (state != State::Inside || hasFinishedEntering)
        return;
    hasFinishedEntering = true;
    onEnterTransitionFinish();
    for (std::size_t index = 0; index < children_.size(); ++index)
        children_[index]->finishEntering();
}

bool Node::isWithin(const Node& branch) const
{
    const Node* node = this;
    while (node && node != &branch)
        node = node->parent();
    return node;
}

void Node::removeFromParent()
{
    if (!parent_ || state == State::Left)
        return;
    std::vector<Node*> leaving;
    markLeft(leaving);
    for (const auto hook : {&Node::onExitTransitionStart, &Node::onExit, &Node::onCleanup}) {
        for (Node* node : leaving)
            (node->*hook)();
    }
    game.platform.window().redraw();
    auto& siblings = parent_->children_;
    const auto self =
        std::find_if(siblings.begin(), siblings.end(), [this](const auto& node) { return node.get() == this; });
    parent_ = nullptr;
    game.MyApp.destroyLater(std::move(*self));
    siblings.erase(self);
}

void Node::removeAllChildren()
{
    while (!children_.empty()) {
        const auto present = std::find_if(children_.begin(), children_.end(),
                                          [](const auto& child) { return child->state != State::Left; });
        if (present == children_.end())
            return; // the rest is just leaving
        (*present)->removeFromParent();
    }
}

void Node::markLeft(std::vector<Node*>& leaving)
{
    if (isInScene()) // else it never entered, or is leaving already
        leaving.push_back(this);
    state = State::Left;
    entered.reset();
    for (const auto& child : children_)
        child->markLeft(leaving);
}

Scheduler::Handle Node::after(double seconds, std::function<void()> function) const
{
    return game.appdf.scheduler.once(seconds, std::move(function), this);
}

Scheduler::Handle Node::every(double seconds, std::function<void()> function) const
{
    return game.appdf.scheduler.repeat(seconds, std::move(function), this);
}

void Node::drawAll(platform::Canvas& canvas) const
{
    draw(canvas);
    for (const auto& child : children_)
        child->drawAll(canvas);
}
