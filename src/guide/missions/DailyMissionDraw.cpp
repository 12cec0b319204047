/*
 * Fills a new day's mission list at random from those whose unlock condition is met. The draw is
 * hooked to DailyMissionUserDatas::OnDraw when the program starts, so nothing has to call it by
 * name. One mission that counts the others sets how many of them are drawn.
 */
#include "guide/missions/DailyMissionDraw.h"

#include "config/tables/DailyMissionCfgs.h"
#include "core/ExtendLists.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyMissionUserDatas.h"

namespace cafe {
namespace {

// The value is never read: the variable exists so that its initialiser adds the callback.
[[maybe_unused]] const bool kDrawsEachDay = DailyMissionUserDatas::OnDraw().Add(
    [](DailyMissionUserDatas& today) { DailyMissionDraw::Draw(DailyMissionDraw::GetUnlockMissionsPool(), today); });

} // namespace

DailyMissionDraw::Pool DailyMissionDraw::GetUnlockMissionsPool() {
    return ExtendMethods::Where(GameDataManager::DailyMissionCfgs().GetListCopy(), [](const DailyMissionCfg* mission) {
        return ConditionHelper::IsMeetCondition(
            ConditionView(mission->unlockconditiontype(), mission->unlockconditionvalue()));
    });
}

void DailyMissionDraw::Draw(const Pool& pool, DailyMissionUserDatas& today) {
    Pool crowns, others;
    for (const DailyMissionCfg* const mission : pool) {
        (mission->actiontype() == DailyMissionCfgs::COMPLETEALL_TYPE ? crowns : others).push_back(mission);
    }
    const DailyMissionCfg* const crown = ExtendMethods::GetRandElement(crowns);
    if (crown == nullptr) {
        LLog::e("", "没能正确查找到 完成全部每日任务 的配置");
        return;
    }
    // A pool that is too small is only logged. The draw goes on and takes all that there are.
    if (std::cmp_less(others.size(), crown->actionvalue())) {
        LLog::e("", Format("任务池中的数量 {} 不满足 {} 的数量", others.size(), crown->actionvalue()));
    }
    while (!others.empty() && std::cmp_less(today._ExcuteMissions.size(), crown->actionvalue())) {
        const DailyMissionCfg* const mission = ExtendMethods::GetRandElement(others);
        // Taken out of the pool, so that no mission is drawn twice.
        std::erase(others, mission);
        today._ExcuteMissions.Add(mission->id(), {mission->id()});
    }
    // Added last, because the loop counts entries: with an action value of 4 and an empty list,
    // four others are drawn and this one makes five.
    today._ExcuteMissions.Add(crown->id(), {crown->id()});
    LLog::i("每日任务", "生成新的每日任务");
}

} // namespace cafe
