#pragma once

#include "platform/Http.h"

#include <list>

namespace scripted {

class Files;
class Journal;

// Requests that wait until they are answered by hand.
class Http final : public platform::Http {
public:
    Http(Journal& journal, Files& files) : journal(journal), files(files) {}

    void start(platform::HttpRequest request, Done done, Progress progress) override;

    // Both take the oldest request whose address begins so, and are false if there is none.
    bool answer(std::string_view url, platform::HttpReply reply);
    bool progress(std::string_view url, int percent);
    void endProgram() { open.clear(); }

private:
    struct Open {
        platform::HttpRequest request;
        Done done;
        Progress progress;
    };
    std::list<Open>::iterator find(std::string_view url);

    Journal& journal;
    Files& files;
    std::list<Open> open;
};

} // namespace scripted
