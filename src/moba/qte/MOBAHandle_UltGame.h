#pragma once

#include "moba/qte/MOBAQteView.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A scout on a clearing, and the arrow that comes for him from anywhere.
class MOBAHandle_UltGame final : public MOBAQteView {
public:
    void Init(const MOBAQTEInitArgs& args, float arrowSpeedPercent, float arrowAngle, Callback<> onClick);

    void PlayTip(bool isOn);                                // the archer draws his bow
    void SetArrowPos(float toEnter01);                      // to the scout
    void SetArrowThoughtPos(float amount01, float maximum); // and through him
    void SetScoutGold(float seconds);                       // the one tap is spent
    void SetScoutHitUpdate(bool isHit);                     // the arrow has arrived

private:
    Ref<engine::Text> m_SkillText;
    Ref<UIButton> m_Button;
    Ref<engine::Node> m_ButtonInCD; // covers the button once it is spent
    Ref<engine::Node> m_Tips;
    Ref<engine::Node> m_ArrowRand; // turns to where the arrow comes from
    Ref<engine::Node> m_Arrow;

    FIELDS(MOBAHandle_UltGame, MOBAQteView, m_SkillText, m_Button, m_ButtonInCD, m_Tips, m_ArrowRand, m_Arrow)
};

} // namespace cafe
