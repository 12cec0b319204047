/*
 * Fills and runs the pop-up of a city's gathering, where a contest for contract pieces is started.
 * Opening goes through a small controller that hands the city to the view; the view then sets up
 * opponents, prizes, timer and button. The opponents chosen for display are the same list that is
 * passed to the challenge on a tap. When the challenge reports a change by event, only the button
 * is brought up to date.
 */
#include "branches/rivals/Pop_SubbranchEnemyPKDebris.h"

#include "branches/appointing/lists/Stack_SubbranchDebrisScrollView.h"
#include "branches/contest/DebrisChallenge.h"
#include "branches/contest/SubbranchEnemyStoreChallengeViewModel.h"
#include "branches/rivals/DebrisPool.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "branches/stamina/SubbranchHpController.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/EnemyShopMgrCfgs.h"
#include "engine/templates/ComponentType.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Pop_SubbranchEnemyPKDebris);

namespace {

constexpr std::size_t kPrizesShown = 4;

} // namespace

// Opens it, once at a time.
class SubbranchEnemyPKDebrisController final
    : public SubbranchScreen<SubbranchEnemyPKDebrisController, Pop_SubbranchEnemyPKDebris> {
public:
    void Open(int city) {
        Show(SubbranchScreenKind::Pop, Subbranch::ab_enemystore, [this, city] { View->SetData(city); });
    }
};

void Pop_SubbranchEnemyPKDebris::Open(int city) {
    SubbranchEnemyPKDebrisController::Instance().Open(city);
}

void Pop_SubbranchEnemyPKDebris::Created() {
    GameBase::Created();
    m_Button->onClick.Add(this, &Pop_SubbranchEnemyPKDebris::Btn_OnStart);
    // The event's argument is ignored, because UpdateUI reads the tries from the city's record
    // itself.
    EventCenter::AddEvent(this, "UpdateChallengePkDebrisUI", {this, [this](const std::any&) { UpdateUI(); }});
}

void Pop_SubbranchEnemyPKDebris::SetData(int city) {
    // Comes first: the steps below and the timer's callback take the city from this field, not
    // from an argument.
    mCity = city;
    m_NameText->SetText(ExtendMethods::ToLanguage(Subbranch::GetGathering(city)->Name));
    ShowOpponents();
    ShowPrizes();
    m_TimerTraceInfo->Init(
        [this] {
            // Looked up anew on each call, so the timer follows the current record; without a
            // record it gets 0.
            SubbranchUserData_City* const record = Subbranch::GetCityUserData(mCity);
            return record != nullptr ? static_cast<float>(record->RecoverTimeRemain()) : 0;
        },
        "UI_ChallengeAddAfterTime_Format1");
    UpdateUI();
}

// As strong as the last rival whose store was bought, but with other faces each time.
void Pop_SubbranchEnemyPKDebris::ShowOpponents() {
    const int lastBought = Subbranch::GetCityUserData(mCity)->GetLastUnlockEnemyIndex();
    const auto& enemies = SubbranchEnemyStoreChallengeViewModel::Get(mCity, lastBought).branchPkCfg.EnemyIds;
    const auto& guests = SubbranchEnemyStoreMapViewController::Instance().CusList();
    m_EnemycusList.clear();
    // Rank and level come from the store's rivals, the face from the shuffled guests, paired by
    // position. With 5 places, 3 rivals and 10 guests, places 0 to 2 are filled and the other two
    // are hidden.
    for (std::size_t i = 0; i < shopmgrGp.size(); ++i) {
        const EnemyShopMgrCfg* const enemy =
            i < enemies.size() ? GameDataManager::EnemyShopMgrCfgs().FindConfig(enemies[i]) : nullptr;
        const CustomerCfg* const guest = enemy != nullptr && i < guests.size()
                                             ? GameDataManager::CustomerCfgs().FindConfig(guests[i]->CharacterID)
                                             : nullptr;
        // A place needs both rows. One that lacks either is hidden and adds nothing to
        // m_EnemycusList, so positions in that list need not match the places.
        shopmgrGp[i]->GetNode().SetActive(guest != nullptr);
        if (guest != nullptr) {
            m_EnemycusList.push_back(guest);
            shopmgrGp[i]->SetData(std::to_string(enemy->Level), guest->itemicon(), enemy->Rank);
        }
    }
}

void Pop_SubbranchEnemyPKDebris::ShowPrizes() {
    // The whole pool is kept, since OpenMore passes it on, while only the first four are shown
    // here.
    debrisPool = DebrisPool::Of(Subbranch::GetGathering(mCity)->DebrisPool);
    std::vector<DefaultGoods> prizes;
    for (std::size_t i = 0; i < std::min(kPrizesShown, debrisPool.size()); ++i) {
        prizes.emplace_back(debrisPool[i]->DebrisID, "-1");
    }
    m_GoodsAwards->SetGoods(prizes);
    // With 4 prizes all are in view and this stays hidden; with 5 it appears.
    m_MoreAwardGo->SetActive(debrisPool.size() > kPrizesShown);
    m_MoreAwardGo->SetLastSibling();
}

void Pop_SubbranchEnemyPKDebris::UpdateUI() {
    if (const SubbranchUserData_City* const record = Subbranch::GetCityUserData(mCity)) {
        const PkDebrisCfgs& contest = *Subbranch::GetGathering(mCity);
        m_Button->SetPrice(contest.HPPrice,
                           ExtendMethods::ToLanguage("挑战({0}/{1})", record->PkSurplusNum, contest.MaxPkNum),
                           GoodsResNameString::RES_ICON_SUBBRANCH_HP);
        // Tries and price are copied, so UpdateUI must run again when the tries change; the
        // stamina is counted at each check. With 2 tries and a price of 5, a count of 5 passes and
        // 4 does not.
        m_Button->SetWouldBuy([tries = record->PkSurplusNum, price = contest.HPPrice] {
            return tries > 0 && SubbranchHpController::Count() >= price;
        });
    }
}

void Pop_SubbranchEnemyPKDebris::OpenMore() {
    Stack_SubbranchDebrisScrollView::Open(debrisPool);
}

void Pop_SubbranchEnemyPKDebris::Btn_OnStart() {
    // If the challenge does not start, the pop-up stays open with its opponents unchanged.
    if (DebrisChallenge::Instance().Start(mCity, m_EnemycusList)) {
        SubbranchEnemyPKDebrisController::Instance().Close();
    }
}

} // namespace cafe
