/*
 * Turns a decoration's table row into a purchase: the constructor gathers the conditions and the
 * price, and SetClaimGoods hands the piece over, raises the count of VIP plays if the piece
 * affects it, and shows a message when that is wanted. For an id without a row the conditions and
 * the price stay empty.
 */
#include "hall/decorations/HallDecPurchaseOperation.h"

#include "api/VipRoom.h"
#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "goods/GoodsFactory.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

HallDecPurchaseOperation::HallDecPurchaseOperation(std::string_view goodsID)
    : m_GoodsID(goodsID), m_Config(GameDataManager::HallDecoratCfgs().FindConfig(goodsID)) {
    if (m_Config == nullptr) {
        return;
    }
    m_TotalConditions = ICondition::ToList(m_Config->finds());
    m_TotalConditions.insert(m_TotalConditions.end(), m_Config->unlocks().begin(), m_Config->unlocks().end());
    m_TotalConsume = GoodsFactory::Convert(m_Config->buyconsumes());
}

bool HallDecPurchaseOperation::IsMeetFindCondition(bool tellsWhy) const {
    // An id without a row passes here; it is AddDec that turns it down, in SetClaimGoods.
    return m_Config == nullptr || IsMeetCondition(ICondition::ToList(m_Config->finds()), tellsWhy);
}

bool HallDecPurchaseOperation::IsMeetUnlockCondition(bool tellsWhy) const {
    return m_Config == nullptr || IsMeetCondition(ICondition::ToList(m_Config->unlocks()), tellsWhy);
}

bool HallDecPurchaseOperation::SetClaimGoods() {
    // AddDec refuses an id without a table row and a piece that is owned already, so below this
    // m_Config isn't null and the extra plays aren't granted twice for one piece.
    if (!GameDataManager::Record<HallDecorationUserData>().AddDec(m_GoodsID, true)) {
        return false;
    }
    const auto plays = static_cast<int>(AffectHelper::GetValueTotal(m_Config->affects(), AffectTypeEnum::AddVIPGame));
    if (plays > 0) {
        api::VipRoom::Get().AddPlayGameMaxCount(plays);
    }
    if (showMessage) {
        UIManager::ShowMessageCenter(ExtendMethods::ToLanguage("获得 ") +
                                     ExtendMethods::ToLanguage(m_Config->nameid()));
    }
    return true;
}

} // namespace cafe
