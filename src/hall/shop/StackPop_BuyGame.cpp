/*
 * Fills and runs the pop that sells a computer game or its next level. SetID picks the game and
 * calls UpdateRender, which reads the game's state and then fills the texts and buttons; a change
 * in the bag's goods runs the same update again. The buttons pay with coins or with a film, and
 * both ways end in HallPCGamePurchaseOperation. The requirement line can carry a tap that leads to
 * the menu or to the computers. SetID has to follow the opening, as UpdateRender does nothing
 * while the pop is closed.
 */
#include "hall/shop/StackPop_BuyGame.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/PcGameCfgs.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PCComponentRect.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "hall/games/HallPCGamePurchaseOperation.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/pages/Pop_Menu.h"
#include "ui/redpoint/RedPointManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

COMPONENT(StackPop_BuyGame);

using ExtendMethods::ToLanguage;

namespace {

// Drops the hint silently when the UI root or its notification widget is missing, so the callers
// need no check of their own.
void Advise(std::string_view textID) {
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        root->UINotification->Add({.id = "", .centerText = ToLanguage(textID)});
    }
}

// When its rows are in their places.
engine::Routine PointAtWeakestPart(Ref<Pop_PCLevelUp> pop) {
    co_await engine::Seconds(0.4F);
    // With no such part found, no hand is shown.
    if (const PCComponentRect* const part = pop->GetLowerLevelRect()) {
        api::Guide::Get().ShowHandTip(Vec2(part->GetNode().WorldPosition()) + Vec2{0.2F, 0.2F}, 3);
    }
}

} // namespace

void StackPop_BuyGame::Created() {
    StackPopBase::Created();
    _PurchaseButton->onClick.Add(this, &StackPop_BuyGame::OnClick);
    _AdsPurchaseButton->onClick.Add(this, &StackPop_BuyGame::OnRewardClick);
    // The hall goes on earning behind the pop.
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, [this](const auto&) { UpdateRender(); }});
}

void StackPop_BuyGame::Opened() {
    // During a guide the hand is left as it is; otherwise one that remains from before goes away.
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
    TKAnalytics::show_button("游戏详情弹框");
}

// ---- what it shows

void StackPop_BuyGame::SetID(std::string_view id) {
    _DataGroup = PCGameDataGroup(id);
    // Null keeps OnClick from buying on the state of the game shown before. It stays Null if
    // UpdateRender returns early.
    _State = PCGameStateEnum::Null;
    _PCGameInfoBorad->SetID(id);
    RedPointManager::Instance().Boradcast(RedPointGroup::NewGameFind, id, false);
    UpdateRender();
}

// The bag's listener can call this while the pop is closed or has no game yet, hence the guard.
// _State is read before the rest because the button texts and SetNeedCoinCallback depend on it.
void StackPop_BuyGame::UpdateRender() {
    if (!IsOpen() || !_DataGroup.IsEnable()) {
        return;
    }
    _State = PcGameUserData::GetState(_DataGroup._ReadID);
    _ButtonFieldDiff->Display(_State);
    level_->SetText(ToLanguage("UI_PCComponent_Level_Format1", _DataGroup._UserDataArgs.CurrentLevel));
    level_->GetNode().Parent()->SetActive(_DataGroup._UserDataArgs.IsPurchased);
    SetDesc();
    UpdateButtonView();
}

// A bought game with a further level shows both levels side by side, with what the next one
// requires. A game that is not bought, or has no next row, shows a single list from the current
// row, and only there can the requirement be tapped.
void StackPop_BuyGame::SetDesc() {
    const GameLVs *const now = _DataGroup._ConfigLv, *const next = _DataGroup._ConfigLvNext;
    if (_DataGroup._UserDataArgs.IsPurchased && next != nullptr) {
        m_DiffLevelUp->Display("Double");
        _Desc2->SetText(Lines{Requirement(*next)});
        m_DoubleDesc->SetTexts(GetDesc(now, false), GetDesc(next, false), 1);
        return;
    }
    m_DiffLevelUp->Display("Single");
    Lines lines = GetDesc(now, true);
    if (now != nullptr) {
        lines.push_back(RequirementWithWay(*now));
    }
    m_SingleDescripion->SetClearTexts();
    m_SingleDescripion->SetText(lines);
}

// A null row gives an empty list, so SetDesc can pass its rows on unchecked. removeLines takes the
// line breaks out of each text, so "a\nb" becomes "ab"; the single list asks for that, the double
// view keeps them.
StackPop_BuyGame::Lines StackPop_BuyGame::GetDesc(const GameLVs* row, bool removeLines) {
    if (row == nullptr) {
        return {};
    }
    Lines lines{{ToLanguage("UI_PopGame_Desc1_Format1", row->playtime())},
                {ToLanguage("UI_PopGame_Desc2_Format1", row->paycoins())}};
    if (removeLines) {
        for (UIDescriptionLinesInfo& line : lines) {
            std::erase(line.textID, '\n');
        }
    }
    return lines;
}

// Without words for a level that asks for nothing.
UIDescriptionLinesInfo StackPop_BuyGame::Requirement(const GameLVs& row) {
    const ICondition condition = PcGameLevels::GetLvupCondition(row);
    return ConditionHelper::IsConditionNull(condition) ? UIDescriptionLinesInfo() : ConditionHelper::ToLine(condition);
}

// A tap on it leads to where the missing members or points are got.
UIDescriptionLinesInfo StackPop_BuyGame::RequirementWithWay(const GameLVs& row) {
    UIDescriptionLinesInfo line = Requirement(row);
    // A line in the default style is passed on as it is, without a tap.
    if (line.displayStyle == UIDescriptionLineStyle::Style_Default) {
        return line;
    }
    // Only members and score have a place to lead to. A condition of another kind keeps the text
    // from Requirement and gets no tap.
    const auto kind = ConditionHelper::ParseType(row.leveluptype());
    if (kind == ConditionTypeEnum::needVIP) {
        line.textID = ToLanguage("UI_PurchaseGameCondition_NeedVIPWithPlus_Format1", row.levelupvalue());
        line.onClick = {this, &StackPop_BuyGame::LeadToMembers};
    } else if (kind == ConditionTypeEnum::needScoreRange) {
        line.textID = ToLanguage("UI_PurchaseHardwareCondition_NeedScoreWithPlus_Format1",
                                 ExtendMethods::SubString(row.levelupvalue(), ','));
        line.onClick = {this, &StackPop_BuyGame::LeadToComputers};
    }
    return line;
}

// Decorations bring members.
void StackPop_BuyGame::LeadToMembers() {
    // An open menu is turned to the page in place; otherwise it is opened and sent there by id.
    // The hint and the closing follow in either case, even when no menu could be opened.
    PopManager& pops = PopManager::Instance();
    if (pops.IsOpening(PopName::Pop_Menu)) {
        pops.GetActive<Pop_Menu>(PopName::Pop_Menu)->OpenPage(0, 0);
    } else if (PopBase* const menu = pops.Open(PopName::Pop_Menu)) {
        menu->SetID("HallDecPage");
    }
    Advise("UI_Notification_HintAddVIP");
    Close();
}

void StackPop_BuyGame::LeadToComputers() {
    // On false nothing else happens, so the player stays on this pop. The wait for the hand runs
    // as a routine of the opened pop, not of this one, which closes right after.
    if (!PCComponentController::Instance().OpenMainPop(
            {[](Pop_PCLevelUp& pop) { pop.StartRoutine(PointAtWeakestPart(&pop)); }},
            ExtendMethods::ToLanguage("Msg_PurchaseHardwareCondition_FuncLocked",
                                      GameDataManager::GameSetting().unlockhardwareneedvip()))) {
        return;
    }
    Advise("UI_Notification_HintAddPCScore");
    Close();
    PopManager::Instance().Close(PopName::Pop_Menu);
}

void StackPop_BuyGame::UpdateButtonView() {
    const GameLVs* const level = _DataGroup._ConfigLv;
    // videofixcoin counts in hundredths: 30 gives a share of 0.3, and without a row the share is
    // 1. The button reports back through SetNeedCoinCallback, which decides on the film button.
    _PurchaseButton->SetPriceWithFix_Coin(_DataGroup.GetCurrentLevelUpNeedCoins(),
                                          _State == PCGameStateEnum::NeedBuy ? "UI_Pop_BuyGame_Button_NeedBuy"
                                                                             : "UI_Pop_BuyGame_Button_LevelUp",
                                          level != nullptr ? static_cast<float>(level->videofixcoin()) * 0.01F : 1,
                                          {this, &StackPop_BuyGame::SetNeedCoinCallback});
    // The id is copied into the check, and each call makes a new operation, so the answer follows
    // the present state of that game.
    _PurchaseButton->SetWouldBuy([id = _DataGroup._ReadID] { return HallPCGamePurchaseOperation(id).IsPossible(); });
}

// Shows the film button only if the price button allows it, a current row exists, the game is
// below its top level and the row's condition is met. Coins within reach of a film are not enough
// while the condition is unmet.
void StackPop_BuyGame::SetNeedCoinCallback(bool isAllowFixCoin) {
    const GameLVs* const level = _DataGroup._ConfigLv;
    _AdsPurchaseButton->SetRewardText("UI_Common_VideoFixCoin");
    _AdsPurchaseButton->GetNode().SetActive(
        isAllowFixCoin && level != nullptr && _State != PCGameStateEnum::MaxLevel &&
        ConditionHelper::IsMeetCondition(ConditionView(PcGameLevels::GetLvupCondition(*level))));
}

// ---- its buttons

void StackPop_BuyGame::OnClick() {
    // The other states, Null among them, make the tap do nothing. A purchase that fails leaves the
    // pop open.
    const bool isOnSale = _State == PCGameStateEnum::NeedBuy || _State == PCGameStateEnum::HasBuy ||
                          _State == PCGameStateEnum::CanLevelUp;
    if (isOnSale && HallPCGamePurchaseOperation(_DataGroup._ReadID).Purchase()) {
        Close();
    }
}

// The film is for this level of this game, whatever the pop shows when it ends.
void StackPop_BuyGame::OnRewardClick() {
    // The level comes from the record and not from _State, so it is current at the tap. With level
    // 5 of 5 the film is refused before it starts.
    const std::string& id = _DataGroup._ReadID;
    if (GameDataManager::Record<PcGameUserData>().GetBuyLv(id) >= PcGameLevels::GetMaxLevel(id)) {
        LLog::e("", "已满级，但是尝试使用广告升级");
        return;
    }
    // The operation is made before the film, and the lambda holds its own copy of id although the
    // local is a reference. A SetID during the film therefore changes neither of them.
    const auto reward = [this, id, purchase = std::make_shared<HallPCGamePurchaseOperation>(id)] {
        purchase->PurchaseWithFilm();
        // The reward is given in any case; the pop closes only if it still shows the game that was
        // paid for.
        if (IsOpen() && _DataGroup._ReadID == id) {
            Close();
        }
    };
    AdsPlayManager::Reward().Play({this, reward}, "Ads_Reward_HallPCGame_Purchase");
}

} // namespace cafe
