/*
 * Writes the time left, as a getter tells it, into a text and toggles a node with it. Init sets
 * the getter and the format and updates at once; from Shown on, a routine repeats the update about
 * once a second.
 */
#include "ui/widgets/UITimerTraceInfo.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

#include <cmath>
#include <limits>

namespace cafe {

COMPONENT(UITimerTraceInfo);

void UITimerTraceInfo::Init(std::function<float()> getter, std::string_view formatText) {
    secondGetter_ = std::move(getter);
    formatText_ = ExtendMethods::ToLanguage(formatText);
    ForceUpdate();
}

void UITimerTraceInfo::ForceUpdate() {
    Update();
}

void UITimerTraceInfo::Shown() {
    GameBase::Shown();
    StartRoutine(Run());
}

engine::Routine UITimerTraceInfo::Run() {
    while (true) {
        // With 12.4 seconds left it waits 0.42, just past the change to 11; with 12.05 left the
        // lower limit of 0.1 applies.
        const float left = Update();
        // The next look is just behind the next whole second.
        co_await engine::Seconds(left > 0 ? std::max(0.1F, left - std::floor(left) + 0.02F) : 1);
    }
}

float UITimerTraceInfo::Update() {
    constexpr auto kUnknown = static_cast<float>(std::numeric_limits<int>::max()); // nobody knows the time
    const float asked = secondGetter_ ? secondGetter_() : 0;
    // Unknown and negative times count as 0. The comparison also keeps the value small enough for
    // the cast to int.
    const float left = asked < kUnknown ? std::max(0.0F, asked) : 0;
    const int seconds = static_cast<int>(left);
    // Less than one whole second already counts as no time left here.
    ExtendMethods::ToggleVisible(HideWhenNoCD, seconds > 0);
    if (CDText) {
        const std::string time = ExtendMethods::ToMinSecond(seconds);
        CDText->SetText(formatText_.empty() ? time : LanguageManager::FillPlaces(formatText_, {time}));
    }
    return left;
}

} // namespace cafe
