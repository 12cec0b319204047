/*
 * Tells the player about one kind of goods and lets him use one of them. Show opens the pop, sets
 * the id and only then the button, because SetUseButton looks for an effect by the id that SetID
 * has kept. GoodsIntroduce draws the description from the item's row in the table and passes over
 * optional texts and nodes that its template lacks.
 */
#include "goods/screens/StackPop_InBagItem.h"

#include "api/VipRoom.h"
#include "config/LanguageManager.h"
#include "config/tables/InBagItemCfgs.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "goods/DecorationNeeds.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/InBagItem.h"
#include "goods/use/UseGoodsOperation.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(GoodsIntroduce);
COMPONENT(StackPop_InBagItem);

void GoodsIntroduce::SetID(std::string_view targetID) {
    m_ReadID = targetID;
    const InBagItemCfg* const config = GameDataManager::InBagItemCfgs().FindConfig(targetID);
    // Without a row in the table nothing is redrawn, and the pictures and texts stay as they were.
    if (config == nullptr) {
        return;
    }
    ExtendClass::SetSprite(m_Icon.Get(), config->iconresname());
    const bool isDebris = IsShopMgrDebris(targetID);
    ExtendClass::SetSprite(m_BgImg.Get(), isDebris ? "Subbranch_Debris_Frame" : "Reward_panel");
    ShowDebrisBadge(m_DebrisIcon.Get(), targetID);
    const std::string name = ToLanguage(config->nameid());
    SetText(m_Topic, isDebris ? Format("{}<color=grey><size=20> {}</size></color>", name, ToLanguage("碎片")) : name);
    SetText(m_Content, ToLanguage(config->descriptionid()));
    SetText(m_Text1, ToLanguage(config->affectdescriptionid()));
    SetText(m_Text2, ToLanguage(config->accessdescriptionid()));

    // Goods with no facility type count as needed. Others do so only while HallDecCanNeedGoods
    // gives more than 0; after that m_AllGetTextGo is shown and the day limit is hidden.
    const bool isNeeded = config->facilitytype().empty() || HallDecCanNeedGoods(config->facilitytype(), targetID) > 0;
    if (m_AllGetTextGo) {
        m_AllGetTextGo->SetActive(!isNeeded);
    }
    ShowDayLimit(config->daylimit(), isNeeded);
}

void GoodsIntroduce::SetText(const Ref<engine::Text>& text, const std::string& words) {
    if (text) {
        // A text that the table leaves empty is replaced by the words for UI_Null.
        text->SetText(words.empty() ? ToLanguage("UI_Null") : words);
    }
}

void GoodsIntroduce::ShowDayLimit(int dayLimit, bool isNeeded) {
    if (m_Description3) {
        // A limit below 1 hides the line. With a limit of 5 and 2 already had, it reads "2/5".
        m_Description3->SetActive(dayLimit >= 1 && isNeeded);
    }
    SetText(m_Text3, Format("{}/{}", api::VipRoom::Get().GetAlreadyNum(m_ReadID), dayLimit));
}

// ----

void StackPop_InBagItem::Show(std::string_view goodsID, bool canUse) {
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_InBagItem>(StackPopEnum::StackPop_InBagItem)) {
        pop->SetID(goodsID);
        pop->SetUseButton(canUse);
    }
}

void StackPop_InBagItem::Created() {
    StackPopBase::Created();
    m_UseButton->SetNormalText("UI_Bag_Use");
    m_UseButton->onClick.Add(this, &StackPop_InBagItem::Use);
}

void StackPop_InBagItem::SetID(std::string_view targetID) {
    m_ReadID = targetID;
    m_GoodsIntroduce->SetID(targetID);
    const InBagItemCfg* const config = GameDataManager::InBagItemCfgs().FindConfig(targetID);
    const std::int64_t count = GoodsBagUtility::GetGoods(targetID).GetGoodsCount();
    const bool isShort =
        std::any_of(m_BigNumShowTypesOrID.begin(), m_BigNumShowTypesOrID.end(), [&](const std::string& each) {
            // An entry may be a goods id or an item type. An id also matches without a row in the
            // table, a type needs one.
            return each == targetID || (config != nullptr && each == config->itemtype());
        });
    m_OwnCountText->SetText(ToLanguage("UI_PopInBagItem_OwnCount_Format1",
                                       isShort ? ExtendMethods::ToBigNumStr(count) : std::to_string(count)));
}

void StackPop_InBagItem::SetUseButton(bool isVisible) {
    // Find makes an effect just to see whether there is one, and it is dropped at once. CanUse
    // isn't asked here, so the button may be there and the use still fail.
    const bool hasEffect = isVisible && UseGoodsRealizeFilter::Find(m_ReadID) != nullptr;
    m_BottomGroup->Display(hasEffect ? Display::Use : Display::OwnCount);
}

void StackPop_InBagItem::Use() {
    // If the use fails, the pop stays open and this method gives no message.
    if (GoodsBagUtility::GetGoods(m_ReadID).UseItem(1)) {
        UIManager::ShowMessageCenter(ToLanguage("Msg_UseItemSuc_Format1", DefaultGoods(m_ReadID, 1).GetGoodsName()));
        Close();
    }
}

} // namespace cafe
