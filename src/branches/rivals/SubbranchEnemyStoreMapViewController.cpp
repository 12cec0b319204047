/*
 * Brings up the map of one city, fills its places and answers taps on them. Opening is a chain of
 * callbacks: the transition starts, the city's record is checked, bundles load, the window opens,
 * the places are filled and the transition is lifted. A place's state is worked out from the
 * player's record when needed and not stored here. RefreshEnemyStore therefore changes only what
 * is displayed, and whoever calls it must have updated the record. The shuffled guests for the
 * gathering are kept here too.
 */
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"

#include "api/Guide.h"
#include "branches/SubbranchFactory.h"
#include "branches/contest/SubbranchEnemyStoreChallengeViewController.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/rivals/Pop_SubbranchEnemyPKDebris.h"
#include "branches/rivals/Pop_SubbranchEnemyStoreHasBuyView.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "branches/rivals/SubbranchBuyEnemyStoreViewController.h"
#include "config/LanguageManager.h"
#include "config/tables/EnemyShopMgrCfgs.h"
#include "platform/EventCenter.h"
#include "platform/Tools.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/WindowManager.h"
#include "ui/names/WindowName.h"

#include <set>

namespace cafe {

using ExtendMethods::ToLanguage;

namespace {

constexpr std::string_view kSpecialPlace = "SpecialPlace";
constexpr auto kMapWindow = WindowName::Window_SubbranchEnemyStoreMapView;

// The first rival of a city can be challenged as soon as somebody looks at the map.
void UnlockFirstIfNeed(SubbranchUserData_City& city) {
    // GetState already reports NeedPK for index 0 without an entry; this puts the entry into the
    // record and saves it. Later visits find the list filled and write nothing.
    if (city.beatEnemys.empty()) {
        city.AddBeatEnemys({EnemyStoreState::NeedPK, "", false});
        city.SaveData();
    }
}

void TellWhatIsLocked(int city, int storeToBuy) {
    if (const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, storeToBuy)) {
        UIManager::Refuse(ToLanguage("需要收购<color=#62B8D5>{0}</color>", ToLanguage(store->Name)));
    }
}

} // namespace

// ---- there and back

void SubbranchEnemyStoreMapViewController::OpenView(int city, const Callback<>& onReadyClosePrev,
                                                    const Callback<>& showCall) {
    // A map still on its way counts as open, so a second call is dropped along with its callbacks.
    if (IsOpen()) {
        return;
    }
    // Arrive resets this on failure and `show` on arrival. A new way out of the chain must do so
    // too, or later calls would return early.
    isOpening_ = true;
    // exchange stores the new city and yields the old one, so it has to stand on the left, where
    // it is always evaluated. Reopening the same city keeps the guests. The test for an empty list
    // covers the first opening of city 0, which equals the initial m_city.
    if (std::exchange(m_city, city) != city || cusList.empty()) {
        ReSortCus();
    }
    TransitionTool::Instance()->PlayNoraml(
        {this, [this, onReadyClosePrev, showCall] { Arrive(onReadyClosePrev, showCall); }});
}

void SubbranchEnemyStoreMapViewController::Arrive(const Callback<>& onReadyClosePrev, const Callback<>& showCall) {
    SubbranchUserData_City* const city = Subbranch::GetCityUserData(m_city);
    // Without a record the map cannot be shown: the transition is lifted and neither callback
    // runs, so the previous screen stays.
    if (city == nullptr) {
        LLog::e("分店", Format("{} 尚未解锁，但尝试使用 enemyStore 功能", Subbranch::CityName(m_city)));
        isOpening_ = false;
        TransitionTool::Instance()->HideNoraml({});
        return;
    }
    UnlockFirstIfNeed(*city);
    // The callbacks are captured by copy, since this runs from a later callback, when the
    // references given to Arrive may be gone.
    const auto show = [this, onReadyClosePrev, showCall](Window_SubbranchEnemyStoreMapView* window) {
        isOpening_ = false;
        engine::Node* const cityGroup = AssetBundleManager::Instance().MakeNode(
            Subbranch::ab_enemystore, Format("SubbranchEnemyStoreMapCities_{}", Subbranch::CityName(m_city)));
        // If either is missing, the places and onReadyClosePrev are skipped and the last screen
        // stays. The transition is still lifted, with showCall passed along.
        if (window != nullptr && cityGroup != nullptr) {
            view_ = *window;
            // The window must be stored and have its city before the places are filled, because
            // they are looked up through view_.
            view_->InitCity(*cityGroup);
            CreateAllEnemyStore();
            onReadyClosePrev();
            EventCenter::SendEvent("OpenSubbranchEnemyMapView");
            PKDebrisAwardChose::OpenWaiting();
        }
        TransitionTool::Instance()->HideNoraml(showCall);
    };
    const auto open = [this, show] {
        WindowManager::Instance().LoadAndOpen<Window_SubbranchEnemyStoreMapView>(kMapWindow, Subbranch::ab_enemystore,
                                                                                 {this, show});
    };
    // The steps are written back to front: this call comes first, `open` follows once the bundles
    // are loaded, and `show` once the window is there.
    SubbranchFactory::LoadBundles(Subbranch::ab_pk, {this, open});
}

void SubbranchEnemyStoreMapViewController::CloseView() {
    // Calling this while the map is closed does nothing. Clearing view_ makes later refresh calls
    // return early.
    if (view_) {
        WindowManager::Instance().RemoveInstance(kMapWindow);
        view_ = nullptr;
    }
}

void SubbranchEnemyStoreMapViewController::GoToFlagship(const Callback<>& onStartLoad) {
    // The map stays until the flagship screen calls back; it is then removed before onStartLoad
    // runs, so the caller can count on it being gone.
    SubbranchFlagshipStoreViewController::Instance().OpenFlagshipView(m_city, {this, [this, onStartLoad] {
                                                                                   CloseView();
                                                                                   onStartLoad();
                                                                               }});
}

// ---- its places

EnemyStoreState SubbranchEnemyStoreMapViewController::GetState(int city, int index) {
    const auto* const store = Subbranch::GetEnemyStoreUserData(city, index);
    // A recorded state other than Lock wins. Otherwise the store before decides: with store 0
    // bought and no further entries, store 1 gives NeedPK and store 2 gives Lock.
    if (store != nullptr && store->State != EnemyStoreState::Lock) {
        return store->State;
    }
    // Index 0 is tested first, so the record is never asked about index -1.
    const bool isReached = index == 0 || Subbranch::User().IsEnemyBuy(city, index - 1);
    return isReached ? EnemyStoreState::NeedPK : EnemyStoreState::Lock;
}

EnemyStoreState SubbranchEnemyStoreMapViewController::GetSpecialPlaceState(int city) {
    const PkDebrisCfgs* const gathering = Subbranch::GetGathering(city);
    // A gathering is never bought, so only these two states occur; a city without one gives Lock.
    return gathering != nullptr && Subbranch::User().IsEnemyBuy(city, gathering->UnLockIndex) ? EnemyStoreState::NeedPK
                                                                                              : EnemyStoreState::Lock;
}

void SubbranchEnemyStoreMapViewController::CreateAllEnemyStore() {
    for (int index = 0; index < Subbranch::GetEnemyStoreConfigCount(m_city); ++index) {
        const SubbranchCfg_EnemyCfgs& store = *Subbranch::GetEnemyStore(m_city, index);
        // Places are found by the store's name. A store without a place on this map is passed over
        // and the rest are still filled.
        if (SubbranchEnemyStoreMapItemView* const place = view_->GetView(store.Name)) {
            place->SetInit(store.Name, store.IconName, store.Price);
            // This refers to the table row itself, not to something local to the loop. The click
            // handler below copies `index`, which does change with each turn.
            place->Price().SetWouldBuy([&store] { return RivalStorePurchase::IsPossible(store); });
            place->SetState(GetState(m_city, index), false);
            place->Button().onClick.Add(this, [this, index] { OnClickStore(index); });
        }
    }
    CreateSpecialPlace();
}

void SubbranchEnemyStoreMapViewController::CreateSpecialPlace() {
    const PkDebrisCfgs* const gathering = Subbranch::GetGathering(m_city);
    SubbranchEnemyStoreMapItemView* const place = view_->GetView(kSpecialPlace);
    if (gathering != nullptr && place != nullptr) {
        place->SetInit(gathering->Name, "special_place", 0);
        place->SetState(GetSpecialPlaceState(m_city), true);
        place->Button().onClick.Add(this, [this] { OnClickSpecialPlace(); });
    }
}

void SubbranchEnemyStoreMapViewController::OnClickStore(int index) const {
    // The state is read at the tap, so the same handler leads to the challenge, then to the offer,
    // and after the purchase to the income pop-up.
    switch (GetState(m_city, index)) {
    case EnemyStoreState::Lock:
        // Names the store that must be bought first: a tap on locked store 3 names store 2.
        return TellWhatIsLocked(m_city, std::max(0, index - 1));
    case EnemyStoreState::NeedPK:
        return SubbranchEnemyStoreChallengeViewController::Instance().Open(
            SubbranchEnemyStoreChallengeViewModel::Get(m_city, index));
    case EnemyStoreState::NeedBuy:
        return SubbranchBuyEnemyStoreViewController::Instance().Open(m_city, index);
    case EnemyStoreState::Buy:
        return Pop_SubbranchEnemyStoreHasBuyView::Open(*Subbranch::GetEnemyStore(m_city, index));
    }
}

void SubbranchEnemyStoreMapViewController::OnClickSpecialPlace() const {
    if (GetSpecialPlaceState(m_city) == EnemyStoreState::Lock) {
        // Here the store at UnLockIndex itself is named, not the one before it, since owning it
        // opens the gathering. The row exists, because CreateSpecialPlace attaches this handler
        // only when there is one.
        TellWhatIsLocked(m_city, Subbranch::GetGathering(m_city)->UnLockIndex);
    } else {
        Pop_SubbranchEnemyPKDebris::Open(m_city);
    }
}

// ---- what changes while it is open

void SubbranchEnemyStoreMapViewController::RefreshEnemyStore(int city, int index, EnemyStoreState state) {
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, index);
    // Changes to another city or a closed map are dropped without loss: the next opening reads the
    // states from the record.
    if (!view_ || city != m_city || store == nullptr) {
        return;
    }
    if (SubbranchEnemyStoreMapItemView* const place = view_->GetView(store->Name)) {
        place->UpdateAnimState(state, false);
    }
    const PkDebrisCfgs* const gathering = Subbranch::GetGathering(city);
    // One purchase can change two places. With an UnLockIndex of 2, buying store 2 plays its own
    // change and also opens the gathering.
    if (gathering != nullptr && index == gathering->UnLockIndex && state == EnemyStoreState::Buy) {
        if (SubbranchEnemyStoreMapItemView* const place = view_->GetView(kSpecialPlace)) {
            place->UpdateAnimState(EnemyStoreState::NeedPK, true);
        }
    }
}

void SubbranchEnemyStoreMapViewController::RefreshTheCityEnemyTotalAward() {
    if (view_) {
        std::int64_t now = 0;
        // If the server time cannot be had, the waiting time is given as 0 and the limit is still
        // updated.
        const std::int64_t waiting = GameDataManager::GetServerTimeStamp(now)
                                         ? SubbranchPlaceAwardUtility::GetPerCityEnemyStoreAwardTargetTime(m_city, now)
                                         : 0;
        view_->SetAwardInfo(waiting, SubbranchPlaceAwardUtility::GetCityEnemyAwardLimit(m_city));
    }
}

void SubbranchEnemyStoreMapViewController::PointAtNextStore(bool isDebris) const {
    constexpr int kTaps = 3;
    // The number of stores bought serves as the index of the next one, which holds because they
    // are bought in order: with 0 and 1 owned, the count 2 points at store 2. When all are owned
    // there is no row, and the name stays empty.
    const SubbranchCfg_EnemyCfgs* const next =
        Subbranch::GetEnemyStore(m_city, Subbranch::GetEnemyStoreHasBuyCount(m_city));
    const std::string_view name = isDebris ? kSpecialPlace : next != nullptr ? next->Name : std::string_view();
    // With the map closed, or no place of that name, no hand appears.
    if (const SubbranchEnemyStoreMapItemView* const place = view_ ? view_->GetView(name) : nullptr) {
        api::Guide::Get().ShowHandTip(place->GetNode().WorldPosition(), kTaps);
    }
}

void SubbranchEnemyStoreMapViewController::ReSortCus() {
    std::set<std::string_view> seen; // nobody stands there twice
    // Shuffled before duplicates are removed, so chance decides which row of a repeated character
    // remains.
    cusList = Tools::RandomSortList(GameDataManager::EnemyShopMgrCfgs().GetListCopy());
    // insert reports false for an ID already seen, so the first one stays: A, B, A becomes A, B.
    std::erase_if(cusList, [&](const EnemyShopMgrCfg* each) { return !seen.insert(each->CharacterID).second; });
}

} // namespace cafe
