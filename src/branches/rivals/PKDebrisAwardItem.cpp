/*
 * Shows one contract as a card: SetData fills it, Deal makes it visible, and PlayEnd shows whether
 * it was taken. The data has to be set before the card is dealt, or it would appear with its
 * former content.
 */
#include "branches/rivals/PKDebrisAwardItem.h"

#include "branches/SubbranchFactory.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PKDebrisAwardItem);

void PKDebrisAwardItem::SetData(const PKDebrisPoolCfg& contract) {
    const DefaultGoods goods(contract.DebrisID, contract.Value);
    // One rank decides the picture, the corner and the colour of the name, so they agree.
    const int rank = SubbranchShopManagerUtility::GetRankByDebrisGoodsID(contract.DebrisID);
    ExtendClass::SetSprite(m_Icon.Get(), goods.GetIconResName());
    m_RankImg->SetPicture(SubbranchFactory::LoadSpriteByRank(rank));
    SubbranchFactory::SetSpriteByLeftTopRank(*m_DebrisIcon, rank);
    m_NameText->SetText(goods.GetGoodsName());
    m_NameText->SetColor(SubbranchFactory::GetRankColor(rank));
    // Value is text, so "5" becomes "x5".
    m_CountText->SetText("x" + contract.Value);
}

void PKDebrisAwardItem::Deal() {
    GetNode().SetActive(true);
    m_Animator->Play("ContestCardComes");
}

void PKDebrisAwardItem::PlayEnd(bool isChosen) {
    m_Animator->Play(isChosen ? "Subbranch_Manager_PK_Reward_ChooseCard_ChosenOne"
                              : "Subbranch_Manager_PK_Reward_ChooseCard_NonChosen");
}

} // namespace cafe
