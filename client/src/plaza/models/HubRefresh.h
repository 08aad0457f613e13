#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <set>

// When a feature screen closes, the hub draws its menu again. What the menu depends on (ENUM.REQ_TYPE) is asked for
// first, and the hub hears through FlushClientCallBack once it has come.
class HubRefresh final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;

    void OnInitData() override { missing.clear(); }
    void OnActiveGuide(std::int32_t kind); // a screen that the hub opened has closed
    void SendTipFlush(std::int32_t kind);  // the same for any other; the hub does not wait for the answer
    void Come(std::int32_t kind);

private:
    std::set<std::int32_t> missing;
};
