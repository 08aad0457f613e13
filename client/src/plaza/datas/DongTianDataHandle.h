#pragma once

#include "client/src/plaza/models/StoreSubject.h"

struct s2c_single_dongtian_state;

// The treasure cave that the player sits in.
class DongTianDataHandle final : public StoreSubject {
public:
    struct CaveStatus {
        std::int32_t ID = 0; // 1 to 10; 0 or less for none
        std::int64_t EnterTime = 0;
        std::int64_t AllowChallengeTime = 0; // he may fight for a cave from then on
    };

    explicit DongTianDataHandle(Store& store);

    void OnInitData() override { SelfDongTianInfo = {}; }
    void MyDongTianDataHandle(const s2c_single_dongtian_state& state);

    CaveStatus SelfDongTianInfo;
};
