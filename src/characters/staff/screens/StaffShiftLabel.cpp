/*
 * Shows what a staff member is doing: work or rest with the time left, or, for the repairman, his
 * points and the time to the next one. SetID picks between the two ways and stores the choice in
 * countsPoints_. Shifts are then redrawn by the controller's countdown events, points by Step.
 * Both end in Write, which hides whatever has no text.
 */
#include "characters/staff/screens/StaffShiftLabel.h"

#include "characters/staff/StaffController.h"
#include "config/LanguageManager.h"
#include "config/tables/StaffCfgs.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(StaffShiftLabel);

void StaffShiftLabel::Created() {
    GameBase::Created();
    StaffController& staff = StaffController::Instance();
    for (StaffController::Countdowns* const countdowns : {&staff.allStaffSkillDuration, &staff.allStaffSkillCD}) {
        countdowns->onUpdateCountdown.Add(this, [this](const ModelCountdownInfo& info) { OnCountdown(info.dataID); });
    }
}

void StaffShiftLabel::Shown() {
    GameBase::Shown();
    // Countdown events are passed over while the label isn't live, so the data is read afresh on
    // showing.
    SetID(data_.readID);
}

void StaffShiftLabel::SetID(std::string_view staffID) {
    data_ = StaffDataGroup(staffID);
    // IsEnable comes first because userData is read only for somebody known.
    const bool isHired = data_.IsEnable() && data_.userData->IsPurchased;
    countsPoints_ = isHired && data_.readID == GoodsID::ID_STAFF_REPAIRMAN;
    tool_->SetActive(countsPoints_);
    ground_->SetColor(usual_);
    // Cleared first, since ShowShift may return without writing and would otherwise leave the text
    // of the member shown before.
    Write("", GoodsColorString::WorkTextColor, "");
    if (countsPoints_) {
        ShowPoints();
    } else if (isHired) {
        ShowShift();
    }
}

void StaffShiftLabel::Write(const std::string& state, std::string_view color, const std::string& time) {
    WorkState_->SetText(state);
    WorkState_->SetColor(ExtendMethods::ToColor(color));
    WorkReaminTime_->SetText(time);
    WorkReaminTime_->GetNode().SetActive(!time.empty());
    ground_->GetNode().SetActive(!state.empty());
}

// ---- shift and rest

void StaffShiftLabel::OnCountdown(const std::string& staffID) {
    // The events tell of all staff, so others are filtered out here. The repairman is left to
    // Step.
    if (staffID == data_.readID && !countsPoints_ && IsLive()) {
        CutBack();
        ShowShift();
    }
}

// Neither lasts longer than his level says now.
void StaffShiftLabel::CutBack() const {
    const std::int64_t now = GameDataManager::NowTimeStamp();
    StaffSkill& skill = data_.userData->Skill;
    // The ends can only move nearer. With now at 1000 and a duration of 60, an end of 1100 becomes
    // 1060, while 1030 stays. This changes the user data itself, not a copy, though the method is
    // const.
    skill.benefitEndTimestamp = std::min(skill.benefitEndTimestamp, now + data_.configLv->skillduration());
    skill.cdEndTimestamp = std::min(skill.cdEndTimestamp, now + data_.configLv->skillcd());
}

// For the moment between the two it stays as it is.
void StaffShiftLabel::ShowShift() {
    const StaffSkillStateEnum state = StaffModel::GetStaffSkillState(data_.readID);
    // The server time is asked for only to learn whether it is known; the value isn't used.
    // Without it the label stays as it was.
    if (std::int64_t now = 0; state == StaffSkillStateEnum::Nil || !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const auto say = isClock_ ? &ExtendMethods::ToMinSecond : &ExtendMethods::ToDayHourMin;
    if (state == StaffSkillStateEnum::Using) {
        Write(ToLanguage("UI_Staff_State_Working"), GoodsColorString::WorkTextColor,
              say(StaffModel::GetStaffSkillRemainTime(data_.readID)));
    } else {
        Write(ToLanguage("UI_Staff_State_Rest"), GoodsColorString::RestTextColor,
              say(StaffModel::GetStaffSkillCD(data_.readID)));
    }
}

// ---- points

void StaffShiftLabel::Step() {
    // Redraws once per new timestamp, not on each step.
    if (countsPoints_ && shownAt_ != GameDataManager::NowTimeStamp()) {
        ShowPoints();
    }
}

void StaffShiftLabel::ShowPoints() {
    using Points = UserDataRecoverPointByTimeExtendMethods;
    StaffUserData_Xiuligong& points = GameDataManager::Record<StaffUserData>().xiuligong;
    shownAt_ = GameDataManager::NowTimeStamp();
    // The points are brought up to date before anything is read from them, so the count and the
    // time left agree.
    Points::UpdateInfo(points);
    const int left = Points::RecoverTimeRemain(points);
    // The largest int stands for no countdown, and so does anything below 1. The time is then
    // empty and Write hides it.
    const bool isCounting = left >= 1 && left != std::numeric_limits<int>::max();
    ground_->SetColor(points.CurrentValue < points.GetRecoverMax() ? usual_ : full_);
    Write(Format("{}/{}", static_cast<int>(points.CurrentValue), static_cast<int>(points.GetRecoverMax())),
          GoodsColorString::RestTextColor,
          isCounting ? ToLanguage("UI_Staff_LvupCD_Format1", ExtendMethods::ToDayHourMin(left)) : "");
}

} // namespace cafe
