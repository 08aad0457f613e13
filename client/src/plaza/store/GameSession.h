#pragma once

#include "client/src/plaza/store/StoreSubject.h"

// The time from a login to the end of the connection: it begins when the whole answer to the login has come, keeps the
// connection alive and follows the server's clock.
class GameSession final : public StoreSubject {
public:
    explicit GameSession(Store& store);

    void LoadData() override;

private:
    void begin();
    void beatHeart();
    void countSecond();
    void setTime(std::int64_t now);

    ::Pushes& Pushes;
    std::int32_t c2s_heartbeat_wait_count = 0; // unanswered
    std::int64_t day = 0;
};
