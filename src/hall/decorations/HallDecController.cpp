/*
 * Adds up what the owned decorations contribute and answers questions about the bar and the state
 * of the hall. The limits of the queue are a base from the game's settings plus such a sum,
 * computed afresh at each call. The controller keeps no state: the record, the tables and the
 * scene hold it all. At the end, an adapter offers the same sum and the player's decorations
 * through api::Decorations.
 */
#include "hall/decorations/HallDecController.h"

#include "api/Customers.h"
#include "api/Decorations.h"
#include "api/VipRoom.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MathTools.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/floor/RubbishFactory.h"
#include "hall/scene/HallCounterNode.h"
#include "hall/scene/HallSceneNode.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

// Goes through the purchased pieces and skips those whose ID has no row in the table.
std::int64_t HallDecController::GetPurchasedAwardTotal(AffectTypeEnum affect) {
    float total = 0;
    for (const auto& owned : GameDataManager::Record<HallDecorationUserData>().GetList_Purchased()) {
        if (const HallDecorateCfg* const config = GameDataManager::HallDecoratCfgs().FindConfig(owned.ID)) {
            total += AffectHelper::GetValueTotal(config->affects(), affect);
        }
    }
    // The fraction is cut off once, after adding: 0.5 and 0.75 make 1.25 and give 1, whereas
    // cutting each piece would give 0.
    return static_cast<std::int64_t>(total);
}

int HallDecController::GetCurrentBarCounterQueueCount() {
    const auto* const counter = HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter);
    // No counter in the scene counts as an empty queue.
    return counter != nullptr ? counter->GetInQueueCount() : 0;
}

// With a base of 10 in the settings and pieces that add 2, the queue may hold 12.
int HallDecController::GetBarCounterQueueCountMax() {
    return static_cast<int>(GetPurchasedAwardTotal(AffectTypeEnum::hallCounterQueueLimitMax)) +
           GameDataManager::GameSetting().acustotallimit();
}

// Built like the maximum, but from its own setting and its own kind of effect, so the two limits
// move independently.
int HallDecController::GetBarCounterIgnoreAutoCustomerWhenQueueCount() {
    return static_cast<int>(GetPurchasedAwardTotal(AffectTypeEnum::hallCounterQueueLimitMin)) +
           GameDataManager::GameSetting().acusautoenterlimit();
}

// There must be a cause, a beggar in the scene or the full count of rubbish. Even then it holds
// only while the main view is open and no mini game runs.
bool HallDecController::IsSmelly() {
    if (!api::Customers::Get().IsBegInScene() && !RubbishFactory::IsFullRubbishCount()) {
        return false;
    }
    return GameViewManager::IsOpen(GameViewName::GameView_Main) && !api::VipRoom::Get().IsMiniGameRun();
}

bool HallDecController::CheckCustomerWillChat() {
    return MathTools::Simulation(0.5F);
}

// ---- for those who ask what the player has

namespace {

// Lets other parts ask through the interface without knowing the record. It looks the record up at
// each call and holds no reference to it.
struct DecorationAnswers final : api::Decorations {
    static HallDecorationUserData& Record() { return GameDataManager::Record<HallDecorationUserData>(); }

    bool HasDecoration(std::string_view id) const override { return Record().HasDecoration(id); }
    bool IsDelivered(std::string_view id) const override {
        const HallDecorationUserDataArgs* const owned = Record().FindDec(id);
        // A piece that isn't in the record and one still on its way both answer false.
        return owned != nullptr && !owned->IsDelivering();
    }
    std::string GetUsedDecoration(HallDecorateTypeEnum type) const override { return Record().GetUsedDecoration(type); }
    std::int64_t GetPurchasedAwardTotal(AffectTypeEnum affect) const override {
        return HallDecController::GetPurchasedAwardTotal(affect);
    }
    bool UseDecoration(std::string_view id) const override {
        // Saves only after the record has accepted the change; a refusal returns false and writes
        // nothing.
        if (!Record().UseDecoration(std::string(id))) {
            return false;
        }
        Record().SaveData();
        return true;
    }
};
ANSWERS(Decorations, DecorationAnswers);

} // namespace
} // namespace cafe
