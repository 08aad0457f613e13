#pragma once

#include "base/src/Game.h"
#include "client/src/plaza/store/Pushes.h"

#include <memory>
#include <vector>

struct Store;

// One subject of what the client knows of the player, such as his mail. It hears the messages that tell of it, and
// forgets everything when a session starts.
class StoreSubject {
public:
    explicit StoreSubject(Store& store);
    StoreSubject(const StoreSubject&) = delete;
    virtual ~StoreSubject() = default;

    virtual void OnInitData() {}
    virtual void LoadData() {} // the login is on its way: what comes from the tables, and what must be asked for
    virtual void BeginDay() {} // midnight has passed: what counts for a day counts anew

protected:
    Game& game;
};

// All subjects, and what ties them together.
struct Store {
    template <class Subject>
    Subject& Add()
    {
        auto subject = std::make_unique<Subject>(*this);
        Subject& added = *subject;
        subjects.push_back(std::move(subject));
        return added;
    }

    Game& game;
    ::Pushes Pushes{};
    std::vector<std::unique_ptr<StoreSubject>> subjects{};
};

inline StoreSubject::StoreSubject(Store& store) : game(store.game) {}
