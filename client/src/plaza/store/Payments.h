#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <optional>

struct s2c_create_order;

// What the player pays for with real money. The screen that he pays from waits, but what has come of his payment he
// hears wherever he is by then.
class Payments final : public StoreSubject {
public:
    explicit Payments(Store& store);

    // From what the server keeps for him (c2s_cash_charge), or through a payment service (ENUM.CHARGETYPE).
    void PayFromWallet(ViewBase& screen, std::int32_t goods_id, std::int32_t wallet);
    void PayByOrder(ViewBase& screen, std::int32_t goods_id, std::int32_t bank_type);

private:
    void begin(ViewBase& screen, std::int32_t goods_id, std::string_view wait);
    void pay(const s2c_create_order& reply);
    void confirm(const std::string& txnId);
    void tellResult(std::optional<std::int32_t> result, std::string_view failure);
    void end(const std::string& text, double secondsShown = 2);

    std::int32_t ChargeGoodId = 0;
    NodePointer<ViewBase> screen;
};
