#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// The baron's health. A sudden loss leaves a trail that fades.
class BaronGameHPBar final : public BaseMonoClass {
public:
    void SetMark(float fill); // below it a smite kills him
    void UpdateAmount(int current, int max);

private:
    Ref<engine::Image> m_FillImage;
    Ref<engine::Image> m_FillImage_2; // the trail lies behind it, and reaches to where the health was
    Ref<engine::Node> m_Mark;
    Ref<engine::Text> m_Text;

    float lastFill_ = 1;

    FIELDS(BaronGameHPBar, BaseMonoClass, m_FillImage, m_FillImage_2, m_Mark, m_Text)
};

} // namespace cafe
