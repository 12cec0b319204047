#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"

#include <functional>

namespace cafe {

// How far something has come on its way to a number: "7/10".
class UIProgressBar final : public BaseMonoClass {
public:
    void SetProgress(float cur, float max);
    // With the text that `SetText` makes of both.
    void SetProgress2(float cur, float max);
    void SetProgress(float progress, const std::string& text);
    void SetProgress(float cur, float max, const std::string& text);

    std::function<std::string(float cur, float max)> SetText;

    void Validate() override;

private:
    void Fill(float cur, float max);
    void Write(const std::string& text);

    Ref<engine::FillBar> FillImage; // the first ones here or below where nothing is said
    Ref<engine::Text> Text;
    bool InvertFill = false; // shows what is missing

    FIELDS(UIProgressBar, BaseMonoClass, FillImage, Text, InvertFill)
};

} // namespace cafe
