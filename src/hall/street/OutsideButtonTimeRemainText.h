#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// "7/10" on the street's button: the flyers that wait.
class OutsideButtonTimeRemainText final : public GameBase {
public:
    void Shown() override;
    void Hidden() override;

private:
    void UpdateTimes();

    Ref<engine::Text> m_Text;
    Ref<engine::Image> ground_;
    Color filling_, full_; // of the ground
    int lastCount_ = -1;

    FIELDS(OutsideButtonTimeRemainText, GameBase, m_Text, ground_, filling_, full_)
};

} // namespace cafe
