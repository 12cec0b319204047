#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"

#include <string>

namespace cafe {

// Brings the visitors: one at the start if he fell due while the player was away, one after each wait in a hall
// without any, and one in the morning after a night of play.
class HallSpecialCustomerObserver final : public BaseObserver {
public:
    HallSpecialCustomerObserver();
    void Clear() override;

    // Brings one now. False when nobody may come.
    bool GenericSpCustomer();
    // Whether his role has nothing against coming now.
    static bool ExtraCondition(std::string_view id);

private:
    engine::Routine IWaitForCreateSpCusByOffLineTime();
    engine::Routine ICreateCusLoop();
    static engine::Routine IWaitForHall();
    void OnPassDay() { GenericSpCustomer(); }
    std::string Choose() const;
    bool Bring(const std::string& id);

    std::string lastSpCusID_;
    Ref<engine::Node> currentCus_;
};

} // namespace cafe
