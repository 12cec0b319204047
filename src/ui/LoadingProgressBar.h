#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// How far something that the player waits for has come, with a line about it.
class LoadingProgressBar final : public BaseMonoClass {
public:
    float Value() const { return m_Value; } // 0 to 1
    void SetValue(float value);
    void SetValue(float value, const std::string& text) {
        SetText(text);
        SetValue(value);
    }
    void SetText(const std::string& text);
    void SetActive(bool active) { GetNode().SetActive(active); }

    void Validate() override;

private:
    float m_Value = 0;
    Ref<engine::FillBar> m_Bar;   // the first one here or below
    Ref<engine::Text> m_TimeText; // may be missing

    FIELDS(LoadingProgressBar, BaseMonoClass, m_Bar, m_TimeText)
};

} // namespace cafe
