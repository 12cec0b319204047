#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// Health as a bar, with the numbers on it.
class TurretGameHPBar final : public BaseMonoClass {
public:
    void SetAmount(float current, float maximum);

private:
    Ref<engine::FillBar> m_FillImage;
    Ref<engine::Text> m_Text;

    FIELDS(TurretGameHPBar, BaseMonoClass, m_FillImage, m_Text)
};

} // namespace cafe
