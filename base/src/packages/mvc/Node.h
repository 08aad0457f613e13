#pragma once

#include "base/src/Game.h"
#include "base/src/app/Scheduler.h"
#include "platform/App.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

// A part of the scene, with the parts that lie on it. Removing a node takes its whole subtree out of the scene at
// once; its memory stays until the step is over, so a node may remove itself, or everything, in its own callback.
class Node {
public:
    explicit Node(Game& game) : game(game) {}
    Node(const Node&) = delete;
    virtual ~Node() = default;

    Game& game;

    template <class Type>
    Type& addChild(std::unique_ptr<Type> child)
    {
        Type& added = *child;
        adopt(std::move(child));
        return added;
    }
    void removeFromParent();
    void removeAllChildren();

    Node* parent() const { return parent_; }
    bool isWithin(const Node& branch) const; // or is it
    const std::vector<std::unique_ptr<Node>>& children() const { return children_; }
    // From its entry until it begins to leave.
    bool isInScene() const { return state == State::Entering || state == State::Inside; }
    // For those who outlive this node: expires when it leaves the scene, and says until then whether it has entered.
    std::weak_ptr<const bool> presence() const { return entered; }

    // A function that does nothing once this node has left the scene: for whatever may call back later.
    template <class Function>
    auto whileHere(Function function) const
    {
        return [presence = presence(), function = std::move(function)](
                   auto&&... arguments) -> std::invoke_result_t<const Function&, decltype(arguments)...> {
            using Result = std::invoke_result_t<const Function&, decltype(arguments)...>;
            if (presence.expired())
                return Result();
            return function(std::forward<decltype(arguments)>(arguments)...);
        };
    }

    // Timers that end when this node leaves the scene, or when `game.appdf.scheduler` stops them.
    Scheduler::Handle after(double seconds, std::function<void()> function) const;
    Scheduler::Handle every(double seconds, std::function<void()> function) const;

    virtual void draw(platform::Canvas&) const {}
    void drawAll(platform::Canvas& canvas) const;

    // Calls visit(node) for this node and all below it that are or will be in the scene, each before its children.
    template <class Visit>
    void walk(Visit&& visit)
    {
        if (state == State::Left)
            return;
        visit(*this);
        for (std::size_t index = 0; index < children_.size(); ++index)
            children_[index]->walk(visit);
    }

protected:
    // In this order, each for the whole subtree before the next.
    virtual void onEnter() {}
    virtual void onEnterTransitionFinish() {}
    virtual void onExitTransitionStart() {}
    virtual void onExit() {}
    virtual void onCleanup() {}

    // Takes this node, which has no parent, and all below it into the scene.
    void becomeRoot();

private:
    enum class State { Outside, Entering, Inside, Left };

    void adopt(std::unique_ptr<Node> child);
    void enter();
    void finishEntering();
    void markLeft(std::vector<Node*>& leaving); // adds those that have to hear of it

    Node* parent_ = nullptr;
    std::vector<std::unique_ptr<Node>> children_;
    State state = State::Outside;
    bool hasFinishedEntering = false;
    std::shared_ptr<bool> entered = std::make_shared<bool>(false);
};

// Points to a node until that has left the scene, and then to nothing.
template <class Type>
class NodePointer {
public:
    NodePointer() = default;
    NodePointer(Type& node) : node(&node), presence(node.presence()) {}

    Type* get() const { return presence.expired() ? nullptr : node; }
    Type* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    Type* node = nullptr;
    std::weak_ptr<const bool> presence;
};

// A node that can take touches and keys. Only one of them hears at a time (appdf::hearingLayer).
class Layer : public Node {
public:
    using Node::Node;

    bool isHearing() const;
    virtual void onHearing() {} // from now on
    virtual void onCovered() {} // another one hears now

    virtual void onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches) = 0;
    virtual void onKeyReleased(platform::Key) {}
    virtual void onTextTyped(std::string_view) {}
    // Its keys are typed, and stand for nothing else.
    virtual bool ownsKeyboard() const { return false; }
};
