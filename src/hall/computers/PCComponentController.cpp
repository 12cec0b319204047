/*
 * Tells how a model stands to the installed one, guards the way to the level-up pop by the number
 * of members, and keeps the effect of the computers on a turn. Levels come from the saved
 * PcComponentUserData, models from the config table. After AddUpdateBuffListener, each change in
 * the member count works out the buff again: PCRunScoreController decides it and onUpdateBuff
 * announces it.
 */
#include "hall/computers/PCComponentController.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/PcComponentCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCRunScoreController.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

// ---- the parts

PCComponentUIStateEnum PCComponentController::GetState(std::string_view rowID) {
    using enum PCComponentUIStateEnum;
    const PcComponentCfg* const model = GameDataManager::PcComponentCfgs().FindConfig(rowID);
    if (model == nullptr) {
        LLog::e("", Format("Null cfg {}", rowID));
        return Nil;
    }
    const auto* const installed = GameDataManager::Record<PcComponentUserData>().Find(PcComponents::ItemType(*model));
    if (installed == nullptr) {
        LLog::e("", Format("Null userData {}", rowID));
        return Nil;
    }
    // With level 3 installed, model 2 is Obsolute, 3 is Using, and 4 and 5 are both NeedBuy.
    // NeedBuy alone therefore doesn't make a model the next one; whoever sells it has to check
    // that too.
    return model->level() < installed->Level ? Obsolute : model->level() == installed->Level ? Using : NeedBuy;
}

int PCComponentController::GetLevel(PCComponentTypeEnum type) {
    const auto* const installed = GameDataManager::Record<PcComponentUserData>().Find(type);
    // With 0 for a missing entry, callers that look for the level above arrive at level 1.
    return installed != nullptr ? installed->Level : 0;
}

int PCComponentController::GetCurrentCanUnlockCount() {
    int count = 0;
    for (const auto& [type, installed] : GameDataManager::Record<PcComponentUserData>().PCComponents) {
        const PcComponentCfg* const next = PcComponents::Find(type, installed.Level + 1);
        count += next != nullptr && ConditionHelper::IsMeetCondition(next->unlocks()) ? 1 : 0;
    }
    return count;
}

// ---- the way to them

bool PCComponentController::IsFuncUnlock(bool showMessage) {
    const int need = GameDataManager::GameSetting().unlockhardwareneedvip();
    // The count is compared at each call; the saved flag only keeps onUnlockFunc from being called
    // a second time.
    if (GoodsBagUtility::VIP().GetGoodsCount() < need) {
        if (showMessage) {
            UIManager::Refuse(ExtendMethods::ToLanguage("Msg_UnlockBag_NeedVIP_Format1", need));
        }
        return false;
    }
    auto& record = GameDataManager::Record<PcComponentUserData>();
    if (!std::exchange(record.isFuncUnlock, true)) { // noted first: a listener may ask again
        record.SaveData();
        onUnlockFunc();
    }
    return true;
}

bool PCComponentController::OpenMainPop(Callback<Pop_PCLevelUp&> onPopOpen, std::string_view hint) {
    if (!IsFuncUnlock(hint.empty())) {
        if (!hint.empty()) {
            UIManager::Refuse(hint);
        }
        return false;
    }
    PopManager::ExcuteOnPopCreate hand; // without one, two taps put the pop in the queue once
    if (!onPopOpen.IsEmpty()) {
        // The cast is to a reference, so a pop of another class would throw std::bad_cast.
        hand = {this, [onPopOpen](PopBase& pop) { onPopOpen(dynamic_cast<Pop_PCLevelUp&>(pop)); }};
    }
    PopManager::Instance().Open(PopName::Pop_PCLevelUp, hand);
    return true;
}

// ---- the time of a turn

const PcComponentBuff& PCComponentController::UpdatePcComponentBuff() {
    constexpr float kPercent = 30;
    // Asking for the debuff may start a first test, and that test calls this method again before
    // the outer call has its answer, so listeners can hear onUpdateBuff twice. The state is stored
    // before they are called, for them to read the new one.
    currentBuffState_ = {PCRunScoreController::Instance().GetIsDeBuff(), kPercent};
    onUpdateBuff();
    return currentBuffState_;
}

// After the game has begun anew nobody listens any more, so it is asked for again; twice is never heard twice.
void PCComponentController::AddUpdateBuffListener() {
    const Callback<const OnBagGoodsItemCountChangedArgs&> listener{this, &PCComponentController::OnGoods};
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged, listener);
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged, listener);
    // The listener hears only later changes, so the present state is worked out at once.
    UpdatePcComponentBuff();
}

void PCComponentController::OnGoods(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == GoodsID::ID_VIP) {
        UpdatePcComponentBuff();
    }
}

} // namespace cafe
