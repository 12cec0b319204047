#pragma once

#include "characters/staff/StaffDataGroup.h"
#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// "At work 01:15", counting down; for the repairman his points, and the time to the next. Blank for who isn't hired.
class StaffShiftLabel final : public GameBase {
public:
    void SetID(std::string_view staffID);

    void Created() override;
    void Shown() override;
    void Step() override;

private:
    void OnCountdown(const std::string& staffID);
    void CutBack() const;
    void ShowShift();
    void ShowPoints();
    void Write(const std::string& state, std::string_view color, const std::string& time);

    Ref<engine::Text> WorkState_, WorkReaminTime_;
    Ref<engine::Image> ground_;
    Color usual_, full_;     // of the ground; full: he has all his points
    Ref<engine::Node> tool_; // beside the repairs that he has left
    bool isClock_ = true;    // "01:15", or else in words

    StaffDataGroup data_;
    bool countsPoints_ = false;
    std::int64_t shownAt_ = 0; // the second in which the points were looked at

    FIELDS(StaffShiftLabel, GameBase, WorkState_, WorkReaminTime_, ground_, usual_, full_, tool_, isClock_)
};

} // namespace cafe
