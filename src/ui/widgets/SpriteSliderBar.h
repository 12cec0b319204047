#pragma once

#include "core/GameBase.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// A bar in the world, over somebody's head: the template StrengthBar.
class SpriteSliderBar final : public BaseMonoClass {
public:
    void SetFillamount(float percent) { m_FillBar->SetValue(percent); } // 0 to 1

    void Validate() override {
        BaseMonoClass::Validate();
        m_FillBar = GetNode().GetBelow<engine::FillBar>(true);
    }

private:
    Ref<engine::FillBar> m_FillBar;

    FIELDS(SpriteSliderBar, BaseMonoClass)
};

} // namespace cafe
