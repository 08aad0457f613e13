#pragma once

#include "platform/Native.h"

#include <deque>

namespace scripted {

class Gives;
class Journal;

// A phone on which every operation succeeds, unless it was told otherwise. Its dialogs and payments stay open until
// they are answered by hand.
class Native final : public platform::Native {
public:
    Native(Journal& journal, const Gives& gives) : journal(journal), gives(gives) {}

    std::optional<std::string> call(std::string_view name, const std::vector<std::string>& arguments,
                                    Answer answer) override;

    bool answer(const std::string& text); // false if nothing is open
    bool isAsked() const { return !open.empty(); }
    void endProgram() { open.clear(); }

private:
    Journal& journal;
    const Gives& gives;
    std::deque<Answer> open;
};

} // namespace scripted
