#pragma once

#include "core/GameBase.h"

namespace cafe {

// Lets somebody in with a new errand whenever none runs, and brings him back when his is done.
class ExpatriateObserver final : public BaseObserver {
public:
    ExpatriateObserver();
    void Clear() override;

    void SetCancel(); // the player has turned an errand down
    void SetCreateExpatriateSoon() { createFlag_ = true; }

private:
    void FirstCheck();
    void OnExpatriatesComplete();
    void CreateAfter(double seconds);
    void Persecond();
    static void CheckExpatriateTimeOk();

    bool createFlag_ = false; // somebody comes as soon as he can
};

} // namespace cafe
