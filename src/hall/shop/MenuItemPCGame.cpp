/*
 * Shows one game of the shop as a card and keeps it current. The list hands over an id, which is
 * stored and leads to the parameterless UpdateItem, either directly or through Shown once the node
 * is activated. That method rebuilds m_Data and _State, on which the widgets, the price plate and
 * the reaction to a tap depend. Level-up and "vipchange" events redraw the card whose id they
 * name, while changes in the bag touch only the price plate.
 */
#include "hall/shop/MenuItemPCGame.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/PcGameCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/games/HallPCGamePurchaseOperation.h"
#include "hall/shop/StackPop_BuyGame.h"
#include "platform/EventCenter.h"
#include "startup/GameFactoryManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"
#include "ui/pages/Pop_Menu.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

COMPONENT(MenuItemPCGame);

void MenuItemPCGame::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &MenuItemPCGame::OnClick);
    MEventCentre::AddListener<OnLevelUpSucArgs>(MEventType::OnLevelUpSuc,
                                                {this, [this](const auto& args) { OnGameChanged(args.ID); }});
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { UpdatePrice(); }});
    EventCenter::AddEvent(this, "vipchange",
                          {this, [this](const std::any& id) { OnGameChanged(std::any_cast<std::string>(id)); }});
}

void MenuItemPCGame::Shown() {
    GameBase::Shown();
    UpdateItem();
}

void MenuItemPCGame::Destroyed() {
    // The handler added in Created captures this, so it has to go before the card does, provided
    // the event centre still exists.
    if (EventCenter::Exists()) {
        EventCenter::RemoveEvent(this);
    }
    GameBase::Destroyed();
}

void MenuItemPCGame::OnGameChanged(const std::string& id) {
    if (id == ID) {
        UpdateItem();
    }
}

void MenuItemPCGame::UpdateItem(int, const std::any& data) {
    const auto* const id = std::any_cast<std::string>(&data);
    if (id == nullptr) { // a spare place in the last row
        // With an empty ID, later events and price updates pass this place by, and the same id
        // counts as new when the place is filled again.
        ID.clear();
        m_Data = {};
        GetNode().SetActive(false);
        return;
    }
    if (*id == ID) {
        return;
    }
    ID = *id;
    GetNode().SetName("Card_" + ID);
    // An active node is redrawn at once; otherwise SetActive(true) brings on Shown, which redraws.
    // If only a parent is hidden, UpdateItem returns early and Shown catches up later.
    GetNode().IsActiveSelf() ? UpdateItem() : GetNode().SetActive(true);
}

void MenuItemPCGame::UpdateItem() {
    if (ID.empty() || !GetNode().IsActive()) {
        return;
    }
    m_Data = PCGameDataGroup(ID);
    if (!m_Data.IsEnable()) {
        return;
    }
    RedPointManager::SetCondition(&GetNode(), ID, true);
    _State = m_Data.gameState;
    _Group->Display(_State);
    // A card is reused for different games, so picture, silhouette, colour and name are set in
    // both cases, not only for Unfind.
    const bool isUnknown = _State == PCGameStateEnum::Unfind;
    _Icon->SetPicture(GameFactoryManager::LoadIcon(m_Data._Config->itemicon()));
    _Icon->SetSilhouette(isUnknown);
    _Icon->SetColor(isUnknown ? unknownColor_ : Color::Hex(0xFFFFFF));
    _Name->SetText(ExtendMethods::ToLanguage(isUnknown ? "UI_PCGame_UnfindName" : m_Data._Config->nameid()));
    if (const CfgCondition* const missing = ConditionHelper::GetNotMeetCondition(m_Data._Config->finds())) {
        missing_->SetText(ConditionHelper::ConvertToString(*missing));
    }
    _Price->SetText(GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_COIN) + " " +
                    m_Data.GetCurrentLevelUpNeedCoinsStr());
    // The level is shown from 2 upwards; at CurrentLevel 1 the test fails and the node is hidden.
    m_LvGo->SetActive(m_Data._UserDataArgs.CurrentLevel > 1);
    m_LvText->SetText(ExtendMethods::ToLanguage("UI_PCComponent_Level_Format1", m_Data._UserDataArgs.CurrentLevel));
    UpdatePrice();
    if (Pop_Menu::IsHinted() && api::Guide::Get().HintedGameID() == ID) {
        StartRoutine(PointAtItLater());
    }
}

// Whether it can be paid changes with every coin.
void MenuItemPCGame::UpdatePrice() {
    // Only these two states have something to pay, so in the others the plate is left as it was.
    const bool isOnSale = _State == PCGameStateEnum::NeedBuy || _State == PCGameStateEnum::CanLevelUp;
    if (isOnSale && !ID.empty() && GetNode().IsActive()) {
        plate_->Show(HallPCGamePurchaseOperation(ID));
    }
}

// When the shop has come to rest.
engine::Routine MenuItemPCGame::PointAtItLater() {
    co_await engine::Seconds(0.4F);
    constexpr float kBesidePrice = 0.15F;
    // Measured after the wait, as the card may have moved meanwhile. A card at x 2, y 1 with width
    // 3 gives the point (4.85, 1.15).
    const Rect card = GetNode().WorldRect();
    api::Guide::Get().ShowHandTip({card.x + card.width - kBesidePrice, card.y + kBesidePrice}, 2);
}

void MenuItemPCGame::OnClick() {
    if (_State == PCGameStateEnum::Unfind && m_Data.IsEnable()) {
        BasePurchaseOperation::IsMeetCondition(ICondition::ToList(m_Data._Config->finds()), true);
    } else if (_State != PCGameStateEnum::Null) {
        OnClicked();
    }
}

void MenuItemPCGame::OnClicked() {
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_BuyGame>(StackPopEnum::StackPop_BuyGame)) {
        pop->SetID(ID);
    }
}

} // namespace cafe
