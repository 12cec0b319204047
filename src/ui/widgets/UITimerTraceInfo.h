#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/time/Routine.h"

#include <functional>

namespace cafe {

// Counts down in minutes and seconds, and hides what belongs to it when nothing is left.
//
//     m_Rest->Init([this] { return SecondsLeft(); }, "UI_RestTime_Format1");
class UITimerTraceInfo final : public GameBase {
public:
    // `getter` is asked once a second. The time stands in the place {0} of `formatText`, an id or a text.
    void Init(std::function<float()> getter, std::string_view formatText = "");
    void ForceUpdate();

    void Shown() override;

private:
    engine::Routine Run();
    float Update();

    std::vector<Ref<engine::Node>> HideWhenNoCD;
    Ref<engine::Text> CDText;
    std::function<float()> secondGetter_;
    std::string formatText_;

    FIELDS(UITimerTraceInfo, GameBase, HideWhenNoCD, CDText)
};

using UITimerTraceInfo2 = UITimerTraceInfo;

} // namespace cafe
