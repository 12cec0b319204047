#pragma once

#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// The hall hurries for as long as a finger lies on this button, and `GameAccelUserData` has time left for it.
class FuncButton_Accel final : public FuncButton<FuncButton_Accel> {
public:
    void Started() override;
    void Hidden() override;
    void LateStep() override;

protected:
    void OnClickButton() override;

private:
    void Hold();
    void SetIsUsing(bool isUsing);
    void ShowRing();

    Ref<engine::Animator> Animator_; // knows "IsUsing"
    Ref<engine::Image> ring_;        // how much is left
    bool SucUserThisTime_ = false;   // it hurries now
    bool m_HasPopAccel = false;      // it ran out under this finger, and the player was offered more
    float LerpValue_ = 0;            // what the ring shows
    double nextRing_ = 0;

    FIELDS(FuncButton_Accel, BaseFuncButton, Animator_, ring_)
};

} // namespace cafe
