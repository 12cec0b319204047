/*
 * Puts goods to use in two steps, which BaseUseGoodsOperation::Use ties together: CheckUse
 * decides, and OnUseSuc acts only after a yes. An item finds its effect by id among the registered
 * makers, is taken from the bag and then takes effect. A decoration goes straight to
 * api::Decorations.
 */
#include "goods/use/UseGoodsOperation.h"

#include "api/Decorations.h"
#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "goods/HallDecExtends.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

std::unique_ptr<IUseConsumeRealize> UseGoodsRealizeFilter::Find(std::string_view id) {
    const auto found = All().find(id);
    // The map holds makers, not effects, so each successful call gives the caller a new object of
    // his own.
    return found == All().end() ? nullptr : found->second();
}

std::map<std::string, UseGoodsRealizeFilter::Maker, std::less<>>& UseGoodsRealizeFilter::All() {
    // Built at the first call, so USE_EFFECT can register from any .cpp during static
    // initialization, in whatever order those run.
    static std::map<std::string, Maker, std::less<>> all;
    return all;
}

// ---- items

UseConsumeGoodsItemOperation::UseConsumeGoodsItemOperation(std::string_view goodsID, std::int64_t count)
    : m_GoodsID(goodsID), m_Count(count), goodsRealizer(UseGoodsRealizeFilter::Find(goodsID)) {}

bool UseConsumeGoodsItemOperation::CheckUse() {
    // The stock check alone would let an amount of 0 or less through. CanUse comes last, so it
    // isn't asked when goods are short or there is no effect.
    return m_Count > 0 && GoodsBagUtility::GetGoods(m_GoodsID).GetGoodsCount() >= m_Count && goodsRealizer &&
           goodsRealizer->CanUse();
}

bool UseConsumeGoodsItemOperation::OnUseSuc() {
    const BagGoodsOperation goods = GoodsBagUtility::GetGoods(m_GoodsID);
    if (!goods.ReleaseItem(m_Count)) {
        LLog::e("物品", Format("扣除物品时发生 {} 物品数量不足 , 需要{}", m_GoodsID, m_Count));
        return false;
    }
    if (!goodsRealizer->Use()) {
        goods.Add(m_Count); // it did nothing, so it is still there
        return false;
    }
    // Sent only after the goods are gone and the effect has worked, so listeners don't hear of a
    // use that was taken back.
    MEventCentre::Broadcast(MEventType::OnUseConsumeGoods, OnUseConsumeGoodsArgs{m_GoodsID});
    return true;
}

// ---- decorations

bool UseHallDecOperation::CheckUse() {
    const auto* const config = GameDataManager::HallDecoratCfgs().FindConfig(m_GoodsID);
    if (config == nullptr) {
        return false;
    }
    const HallDecorateTypeEnum place = HallDecExtends::DecType(*config);
    if (!HallDecExtends::IsPC(place)) {
        return true;
    }
    const bool hasDesk = !api::Decorations::Get().GetUsedDecoration(HallDecExtends::PC2Desk(place)).empty();
    if (!hasDesk && showMessage) {
        UIManager::Refuse(
            ExtendMethods::ToLanguage("Msg_NeedDesk_Format1", HallDecExtends::PC_Desk_2_SceneIndex(place)));
    }
    return hasDesk;
}

bool UseHallDecOperation::OnUseSuc() {
    return api::Decorations::Get().UseDecoration(m_GoodsID);
}

} // namespace cafe
