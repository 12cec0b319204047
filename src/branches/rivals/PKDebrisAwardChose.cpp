/*
 * Deals the waiting cards one by one, lets the player take one and hands over its contract. The
 * saved list feeds the screen, both at first and after a film has brought others. The node that
 * blocks taps also serves as the state: while it is active, choices and refreshes are ignored. A
 * choice is noted at once but granted a second later, or earlier if he leaves the app.
 */
#include "branches/rivals/PKDebrisAwardChose.h"

#include "branches/SubbranchScreen.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "services/adverts/AdsPlayManager.h"

namespace cafe {

COMPONENT(PKDebrisAwardChose);

// Opens it, once at a time.
class PKDebrisAwardChoseController final : public SubbranchScreen<PKDebrisAwardChoseController, PKDebrisAwardChose> {
public:
    void Open() {
        Show(SubbranchScreenKind::Pop, Subbranch::ab_pk, [] {});
    }
};

void PKDebrisAwardChose::OpenWaiting() {
    if (!DebrisPool::GetWaiting().empty()) {
        PKDebrisAwardChoseController::Instance().Open();
    }
}

void PKDebrisAwardChose::Created() {
    GameBase::Created();
    MEventCentre::AddListener<OnAppAFKArgs>(MEventType::OnAppAFK, {this, &PKDebrisAwardChose::OnAppAFK});
    for (int i = 0; i < ExtendMethods::CountOf(items); ++i) {
        items[static_cast<std::size_t>(i)]->Button().onClick.Add(this, [this, i] { OnChose(i); });
    }
}

void PKDebrisAwardChose::Started() {
    GameBase::Started();
    SetData();
}

void PKDebrisAwardChose::SetData() {
    showDebrisList = DebrisPool::GetWaiting();
    for (std::size_t i = 0; i < items.size(); ++i) {
        // The items are used again after a refresh, so the old cards are hidden first and Deal
        // brings each back in its turn. Items without a card stay hidden.
        items[i]->GetNode().SetActive(false);
        if (i < showDebrisList.size()) {
            items[i]->SetData(*showDebrisList[i]);
        }
    }
    StartRoutine(ShowItemAnim());
}

engine::Routine PKDebrisAwardChose::ShowItemAnim() {
    constexpr float kBetweenCards = 1.2F;
    m_NoTouchGo->SetActive(true);
    refreshButton_->SetActive(false);
    for (std::size_t i = 0; i < showDebrisList.size() && i < items.size(); ++i) {
        // Three cards come at about 0, 1.2 and 2.4 seconds; taps are let through once the last has
        // been dealt.
        co_await engine::Seconds(i == 0 ? 0 : kBetweenCards);
        items[i]->Deal();
    }
    m_NoTouchGo->SetActive(false);
    refreshButton_->SetActive(true);
}

void PKDebrisAwardChose::OnChose(int index) {
    if (m_NoTouchGo->IsActive()) {
        return; // one card only
    }
    m_NoTouchGo->SetActive(true);
    refreshButton_->SetActive(false);
    // Set before the wait, so that Take finds the choice if he leaves the app during that second.
    chosen_ = showDebrisList.at(static_cast<std::size_t>(index));
    for (int i = 0; i < ExtendMethods::CountOf(items); ++i) {
        items[static_cast<std::size_t>(i)]->PlayEnd(i == index);
    }
    StartRoutine(ShowChoice());
}

// The card has its moment before the scene with the manager covers it.
engine::Routine PKDebrisAwardChose::ShowChoice() {
    co_await engine::Seconds(1);
    Take();
}

void PKDebrisAwardChose::Take() {
    // The exchange empties chosen_ first, so the contract is granted once even if both the routine
    // and the leaving call this. Without a choice nothing happens, and the cards go on waiting.
    if (const PKDebrisPoolCfg* const contract = std::exchange(chosen_, nullptr)) {
        PKDebrisAwardChoseController::Instance().Close();
        // Otherwise OpenWaiting would offer the same cards again.
        DebrisPool::SetWaiting({});
        AwardHelper::AddAndShowGetItem({{contract->DebrisID, contract->Value}}, api::PiecesFrom::Gathering);
    }
}

// He may never come back.
void PKDebrisAwardChose::OnAppAFK(const OnAppAFKArgs& args) {
    if (args.IsLeave) {
        Take();
    }
}

void PKDebrisAwardChose::Btn_Refresh() {
    if (!m_NoTouchGo->IsActive()) {
        AdsPlayManager::Reward().Play({this, &PKDebrisAwardChose::DrawOthers}, "看广告刷新碎片分店碎片");
    }
}

// The first card is always from the city where he has won.
void PKDebrisAwardChose::DrawOthers() {
    // Dealing replaces the saved cards, so the old three are gone even if the game ends now.
    DebrisPool::Deal(showDebrisList.front()->PKID);
    SetData();
}

} // namespace cafe
