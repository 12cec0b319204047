/*
 * Keeps the save record of running and finished errands, and answers other modules' questions
 * about them. An errand enters the running list through Find with createNew, has its end checked
 * against the clock, and leaves through CompleteMission, which moves its id to the finished list
 * and broadcasts that. Where the server time can't be had, ends stay as they are and nothing is
 * completed.
 */
#include "characters/errands/ExpatriatesUserData.h"

#include "api/Expatriates.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/GoalEvents.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(ExpatriatesUserData);

namespace {

struct ExpatriatesAnswers final : api::Expatriates {
    bool IsCompeted(std::string_view id) const override {
        return GameDataManager::Record<ExpatriatesUserData>().IsCompeted(id);
    }
    std::optional<std::int64_t> SecondsUntilFirstReturns() const override {
        const auto& away = GameDataManager::Record<ExpatriatesUserData>().GetList();
        std::int64_t now = 0;
        if (away.empty() || !GameDataManager::GetServerTimeStamp(now)) {
            return std::nullopt;
        }
        return std::max<std::int64_t>(std::ranges::min(away, {}, &ExpatriatesUserDataArgs::EndStamp).EndStamp, 0) - now;
    }
};
ANSWERS(Expatriates, ExpatriatesAnswers);

} // namespace

ExpatriatesUserDataArgs* ExpatriatesUserData::Find(std::string_view id, bool createNew) {
    if (GameDataManager::ExpatriatesCfgs().FindConfig(id) == nullptr) {
        return nullptr;
    }
    if (const auto running = std::ranges::find(Expatriates, id, &ExpatriatesUserDataArgs::ID);
        running != Expatriates.end()) {
        return &*running;
    }
    // A new entry has an end of 0, which counts as long over, so the caller must set EndStamp at
    // once. Adding may also move the list and invalidate pointers that were handed out before.
    return createNew ? &Expatriates.emplace_back(ExpatriatesUserDataArgs{std::string(id)}) : nullptr;
}

void ExpatriatesUserData::SetEndsRight() {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    for (ExpatriatesUserDataArgs& running : Expatriates) {
        // The config is used unchecked, so each id in the list must be in the table; Find refuses
        // others, and FitToTables deals with those from a save. With now at 1000 and a wait of
        // 600, an end of 2000 becomes 1600, while 1500 stays.
        const std::int64_t latest = now + GameDataManager::ExpatriatesCfgs().FindConfig(running.ID)->waittime();
        if (running.EndStamp > latest) {
            running.EndStamp = latest;
            SaveData();
        }
    }
}

const ExpatriatesUserDataArgs* ExpatriatesUserData::FindDue() {
    SetEndsRight();
    // Only the front entry is looked at, after its end was corrected, so a later one waits until
    // it has moved up.
    const bool isDue = !Expatriates.empty() && TimeHelper::GetServerTime_Now() > Expatriates.front().EndStamp;
    return isDue ? &Expatriates.front() : nullptr;
}

bool ExpatriatesUserData::CompleteMission(const std::string& id) {
    const ExpatriatesUserDataArgs* const running = Find(id);
    std::int64_t now = 0;
    if (running == nullptr || !GameDataManager::GetServerTimeStamp(now) || now < running->EndStamp) {
        return false;
    }
    const OnExpatriatesCompleteArgs done{id}; // `id` may be the entry's own
    std::erase_if(Expatriates, [&](const ExpatriatesUserDataArgs& each) { return each.ID == done.ID; });
    // An errand may be run again; its id still goes into the list only once.
    if (!IsCompeted(done.ID)) {
        CompleteExpatriates.push_back(done.ID);
    }
    // Listeners are told last, so they already find the errand gone from the running list and
    // present in the finished one.
    MEventCentre::Broadcast(MEventType::OnExpatriatesComplete, done);
    return true;
}

bool ExpatriatesUserData::IsCompeted(std::string_view id) const {
    return std::ranges::find(CompleteExpatriates, id) != CompleteExpatriates.end();
}

void ExpatriatesUserData::FitToTables(TableFit& fit) {
    fit.SetAsideUnknown(&ExpatriatesUserData::Expatriates, GameDataManager::ExpatriatesCfgs());
}

} // namespace cafe
