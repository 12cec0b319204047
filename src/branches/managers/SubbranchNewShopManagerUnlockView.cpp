/*
 * Plays a timed scene for a manager, either himself or pieces of his contract. Play() fills in
 * what both scenes share and starts one of two routines, which wait until their screen is on top
 * before anything moves. A scene ends by opening a way out: a hint that lets a tap anywhere close
 * the screen, or a choice between taking the pieces plainly and doubling them for a film. Each way
 * out closes the controller given to Play().
 */
#include "branches/managers/SubbranchNewShopManagerUnlockView.h"

#include "branches/contest/PKShopMemberInfo.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/LanguageManager.h"
#include "config/branch/ShopManagerRank.h"
#include "core/ExtendScene.h"
#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "goods/bag/BagGoodsOperation.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

COMPONENT(SubbranchNewShopManagerUnlockView);

using engine::Seconds;
using ExtendMethods::ToLanguage;

void SubbranchNewShopManagerUnlockView::Play(ViewBaseController& content, const ShopManagerCfg& manager,
                                             const SubbranchFindShopManagerInfo& info) {
    // Both are stored before a routine starts, because the routines and buttons read them after
    // Play() has returned.
    ctr = content;
    info_ = info;
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        root->UINotification->LieHigh(GetNode()); // his card, the hint and the buttons are at the lower edge
    }
    ExtendMethods::SetShopManagerName(*m_Name, manager.Name, static_cast<SubbranchShopManagerRankEnum>(manager.Rank));
    for (std::size_t rank = 0; rank < ranks_->ChildCount(); ++rank) {
        // The children of ranks_ stand in order of rank: rank 2 lights the third child and puts
        // out the others.
        ranks_->Child(rank)->SetActive(std::cmp_equal(rank, manager.Rank));
    }
    engine::Node& person = engine::Templates::Get().Make(manager.ItemPrefab, figure_.Get());
    person.SetActive(true);
    person.Get<engine::Animator>()->Play("Wave");
    m_DoubleBtn->onClick.Add(this, &SubbranchNewShopManagerUnlockView::Btn_DoubelGet);
    if (info_.isDebris) {
        introduction_->SetText(ToLanguage(info.isSpare ? "UI_Manager_ContractComplete" : manager.Introduce));
        m_CountText->SetText(std::to_string(info_.count));
        StartRoutine(BringPieces());
    } else {
        m_NewShopMgr.SetData(manager);
        StartRoutine(Introduce());
    }
}

void SubbranchNewShopManagerUnlockView::NewShopMgr::SetData(const ShopManagerCfg& manager) const {
    // Needs a manager with at least one level, as at(0) throws on an empty list. A newcomer is
    // shown with the strengths and skill of his first level.
    const ShopManagerCfg_Lv& first = manager.Lv.at(0);
    ExtendClass::SetSprite(m_Icon.Get(), manager.IconResName);
    m_RankIcon->SetPicture(SubbranchFactory::LoadSpriteByRank(manager.Rank));
    m_TextDes->SetText(ToLanguage(manager.Introduce));
    const SubbranchPKAttributeModel strengths{first.Business, first.Negotiate, first.Management};
    m_Business->SetText(strengths.GetBusinessString());
    m_Negotiate->SetText(strengths.GetNegotiateString());
    m_Management->SetText(strengths.GetManagementString());
    m_SkillText->SetText(SubbranchShopManagerUtility::GetSkill(manager, first).GetSkillFormat2(false));
}

// ---- the show

engine::Until SubbranchNewShopManagerUnlockView::IsOnTop() const {
    // The test holds its own copy of ctr and doesn't reach back into this view while it waits.
    return engine::Until([content = ctr] { return ViewController::Instance().GetTop() == content.Get(); });
}

engine::Routine SubbranchNewShopManagerUnlockView::Introduce() {
    co_await IsOnTop();
    m_Animation->Play("Subbranch_Manager_Hire_Enter");
    // Two seconds of entrance, then the card, then another 1.5: the way out opens 3.5 seconds
    // after the animation starts.
    co_await Seconds(2);
    m_NewShopMgr.card->SetActive(true);
    co_await Seconds(1.5F);
    MAudioManager::Instance().PlaySound("SoundEffect_TrophyLift");
    ShowCloseHint();
}

engine::Routine SubbranchNewShopManagerUnlockView::BringPieces() {
    co_await IsOnTop();
    m_Animation->Play(info_.isNormal ? "Subbranch_Manager_Normal_Debris_Enter" : "Subbranch_Manager_Hire_Enter_Debris");
    // Where doubling is offered the hint isn't brought up, and Btn_Anywhere() depends on it, so
    // the player chooses between the two buttons.
    if (info_.isDoubleDebris) {
        co_await Seconds(2);
        m_DoubleBtn->GetNode().SetActive(true);
        m_DoubleBtn->SetRewardText("双倍领取");
        m_NormalBtn->SetActive(true);
    } else {
        co_await Seconds(info_.isNormal ? 2 : 3.5F);
        ShowCloseHint();
    }
}

void SubbranchNewShopManagerUnlockView::ShowCloseHint() {
    m_CloseHintText->SetActive(true);
    engine::ScaleBy(m_CloseHintText, 0.1F, 0.5F).Eased(engine::Ease::OutSine).ThereAndBack(engine::kEndless);
}

// ---- the way on

void SubbranchNewShopManagerUnlockView::Btn_Anywhere() {
    // The hint's visibility is the state that says the scene is over; a tap before that is
    // ignored.
    if (m_CloseHintText->IsActive()) {
        ctr->Close();
    }
}

void SubbranchNewShopManagerUnlockView::Btn_NormalGet() {
    // Nothing goes into the bag here; the player gets a message and the screen closes.
    UIManager::Award("领取成功");
    ctr->Close();
}

void SubbranchNewShopManagerUnlockView::Btn_DoubelGet() {
    const auto onWatched = [this] {
        // Adds the count itself, not twice that: for 5 pieces, 5 go in here.
        GoodsBagUtility::GetGoods(info_.goodsId).Add(info_.count);
        UIManager::Award("双倍领取成功");
        ctr->Close();
    };
    AdsPlayManager::Reward().Play({this, onWatched}, "碎片分店看广告双倍领取");
}

} // namespace cafe
