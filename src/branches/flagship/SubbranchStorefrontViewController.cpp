/*
 * Runs one floor: it opens it, has it built, raises its level, collects its diamonds and leads to
 * the choice of its manager. The player's records are the truth, and model_ is a snapshot of them;
 * methods that change a record save it and then refresh, which reads the snapshot anew and passes
 * it to the view. Created finds the view and must come before Init, which sets city and floor.
 * From then on Step notices the end of works and of cycles, while taps and goods events bring the
 * other changes.
 */
#include "branches/flagship/SubbranchStorefrontViewController.h"

#include "branches/SubbranchFactory.h"
#include "branches/appointing/SubbranchPlacingShopManagerViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectListViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectViewController.h"
#include "branches/flagship/SubbranchStorefrontStyleSelectListViewController.h"
#include "branches/income/SubbranchFormula.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/BranchEvents.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "goods/screens/CurrencyButtons.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SubbranchStorefrontViewController);

using ExtendMethods::ToLanguage;
using State = SubbranchStorefrontViewStateEnum;

namespace {

constexpr int kNeverOpens = 1'000'000; // such a NeedEnemyStoreCount no player reaches

SubbranchStoreFrontAwardUserData& Awards() {
    return GameDataManager::Record<SubbranchStoreFrontAwardUserData>();
}

} // namespace

void SubbranchStorefrontViewController::Created() {
    GameBase::Created();
    view_ = GetNode().Get<SubbranchStorefrontView>();
    view_->Button().onClick.Add(this, &SubbranchStorefrontViewController::OnClickButton);
}

// The refresh comes before the check for opening: a new model_ says Lock, so without it a floor
// opened long ago could be added to the records again. The first check has nobody to tell, so a
// floor that stays shut does so silently.
void SubbranchStorefrontViewController::Init(int city, int floor) {
    model_.city = city;
    model_.index = floor;
    RefreshView();
    MCheckUnlockFlooor(nullptr);
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(this, MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &SubbranchStorefrontViewController::OnGoods});
    MEventCentre::AddListener(this, MEventType::OnLvUpShopMgr, {this, &SubbranchStorefrontViewController::RefreshView});
}

void SubbranchStorefrontViewController::Destroyed() {
    // Takes away the listeners that Init registered under this object, which would otherwise be
    // called after its end.
    MEventCentre::RemoveListener(this);
    GameBase::Destroyed();
}

void SubbranchStorefrontViewController::RefreshView() {
    model_ = SubbranchStorefrontViewModel::GetModel(model_.city, model_.index);
    view_->RefreshView(model_);
    // An already finished cycle is collected at once if there is a manager. This goes on to
    // RefreshPlaceAward and not back to here, so the two don't call each other endlessly.
    MTryAutoClaim();
    // Counted from 0: city 0, floor 1. The store is null until the floor is built, and the event
    // is sent again at later refreshes. FuncButton_Subbranch_DoubleAward just works out its lock
    // anew on it.
    const bool isSecondInChengDu = model_.city == 0 && model_.index == 1;
    if (isSecondInChengDu && model_.store != nullptr) {
        EventCenter::SendEvent("GuideDoubleGet"); // doubled income begins with it
    }
}

void SubbranchStorefrontViewController::RefreshPlaceAward() {
    model_ = SubbranchStorefrontViewModel::GetModel(model_.city, model_.index);
    view_->RefreshPlaceAward(model_);
}

// Nothing changes between two seconds; the bars run by themselves.
void SubbranchStorefrontViewController::Step() {
    std::int64_t now = 0;
    // Without a known time nothing is judged finished, and seen_ keeps its value. The exchange
    // stores the new second while comparing the old one, so further frames of that second end
    // here.
    if (!GameDataManager::GetServerTimeStamp(now) || now == std::exchange(seen_, now)) {
        return;
    }
    if (model_.state == State::Building && now >= model_.buildEndTime) {
        RefreshView();
    } else if (model_.state == State::Normal && now >= model_.lastGetAwardTime + model_.placeAwardDelay) {
        // The snapshot still says unfinished when the cycle runs out, so it is read again before
        // the claim. Afterwards a full floor without a manager costs no more refreshes.
        if (!model_.isPlaceAwardFull) {
            RefreshPlaceAward();
        }
        MTryAutoClaim();
    }
}

// ---- how it opens

void SubbranchStorefrontViewController::OnGoods(const OnBagGoodsItemCountChangedArgs& args) {
    // Reputation is the one good that can open a floor, so changes of others are passed over. The
    // player hasn't tapped here, so the reason goes to the message centre and not through Refuse.
    if (args.goodsID == GoodsID::ID_Reputation) {
        MCheckUnlockFlooor(&UIManager::ShowMessageCenter);
    }
}

void SubbranchStorefrontViewController::MOnClickUnlockButton() {
    MCheckUnlockFlooor(&UIManager::Refuse);
}

// Opens the floor if it is locked and its demands are met. Tell decides how a refusal is spoken,
// or with null that it isn't; the rules are the same for all three callers. The first unmet demand
// is the one told: reputation, then rivals bought, then the floor below.
void SubbranchStorefrontViewController::MCheckUnlockFlooor(Tell tell) {
    const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(model_.city, model_.index);
    if (config == nullptr || model_.state != State::Lock) {
        return;
    }
    const auto refuse = [tell](std::string_view why, float scale) {
        if (tell != nullptr) {
            tell(why, scale);
        }
    };
    if (GoodsBagUtility::Reputation().GetGoodsCount() < config->NeedReputation) {
        refuse("Msg_UnlockStorefrontReputationLack", 1.2F);
    } else if (config->NeedEnemyStoreCount >= kNeverOpens ||
               Subbranch::GetEnemyStoreHasBuyCount(model_.city) < config->NeedEnemyStoreCount) {
        refuse("Msg_UnlockStorefrontEnemyStoreLack", 1.5F);
    } else if (std::cmp_greater(model_.index, Subbranch::GetCityUserData(model_.city)->storefronts.size())) {
        // Floors open from the bottom up. With two records, for floors 0 and 1, index 2 may be
        // added but index 3 is refused.
        refuse("Msg_UnlockStorefrontNeedUnlockPrev", 1.5F);
    } else {
        MUnlockStore();
    }
}

void SubbranchStorefrontViewController::MUnlockStore() {
    // The record's existence is what takes the floor out of Lock: GetModel then finds it and shows
    // a floor to build on.
    Subbranch::GetCityUserData(model_.city)->storefronts.emplace_back().index = model_.index;
    Subbranch::User().SaveData();
    RefreshView();
}

// ---- how it is built

void SubbranchStorefrontViewController::MOnClickBuild() {
    // The ground floor has nothing below it. Others need the one below to be built, not merely
    // opened.
    if (model_.index == 0 || Subbranch::User().IsForntBuy(model_.city, model_.index - 1)) {
        SubbranchStorefrontStyleSelectListViewController::Instance().Open(model_.city, model_.index);
    } else {
        // The index counts from 0, so it is also the ordinary number of the floor below: at index
        // 2 the message names floor 2.
        UIManager::Refuse(ToLanguage("UI_NeedBuildLastShop_Format1", model_.index));
    }
}

bool SubbranchStorefrontViewController::BuildStore(const std::string& storeID, std::int64_t buildTime) {
    std::int64_t now = 0;
    auto* const floor = Subbranch::GetCityStorefrontUserData(model_.city, model_.index);
    SubbranchStoreFrontAward* const award = Subbranch::GetStoreFrontAwardUserData(model_.city, model_.index);
    // All that can fail is tested before the first write, so a false leaves the records as they
    // were.
    if (floor == nullptr || floor->hasBuild || award == nullptr || !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    floor->id = storeID;
    floor->hasBuild = true;
    floor->buildTimeMax = buildTime;
    // Begun at 1000 with a build time of 300, it is ready at 1300, and its first cycle starts
    // then. A build time of 0 makes it ready at once.
    floor->buildEndTime = now + buildTime;
    award->lastGetAwardTime = floor->buildEndTime; // its first cycle begins when it is ready
    Subbranch::User().SaveData();
    Awards().SaveData();
    RefreshView();
    // Comes after saving and refreshing, so listeners find the new floor in the records and in
    // Model().
    MEventCentre::Broadcast(MEventType::OnSubbranchBuyFloor, OnBuySubbranchFloorArgs{model_.index});
    return true;
}

void SubbranchStorefrontViewController::MClearBuildCDByAds() {
    if (std::int64_t now = 0; SubbranchFactory::GetTimeOrTell(now)) { // without it the film would bring nothing
        AdsPlayManager::Reward().Play({this, &SubbranchStorefrontViewController::MClearBuildCD}, "看广告清除建造时间");
    }
}

// Ends the works now, once the film has been watched. The records are read anew because time has
// passed since the tap.
void SubbranchStorefrontViewController::MClearBuildCD() {
    std::int64_t now = 0;
    auto* const floor = Subbranch::GetCityStorefrontUserData(model_.city, model_.index);
    SubbranchStoreFrontAward* const award = Subbranch::GetStoreFrontAwardUserData(model_.city, model_.index);
    const bool isBuilding = GameDataManager::GetServerTimeStamp(now) && floor->buildEndTime > now;
    if (isBuilding) { // it may have been ready before the film was
        // GetModel calls a floor Building while its end is later than now, so an end equal to now
        // is enough to finish it.
        floor->buildEndTime = now;
        floor->buildTimeMax = 0;
        // The cycle was set to begin at the old end and moves forward with the works.
        award->lastGetAwardTime = now;
        Subbranch::User().SaveData();
        Awards().SaveData();
    }
    // Also when nothing was cleared, so a floor that became ready during the film is shown as
    // such.
    RefreshView();
}

// ---- how it rises

void SubbranchStorefrontViewController::OnClickButton() {
    if (model_.state == State::Building) {
        // The tap that raises a level turns this same button into the offer of a film. The pause
        // keeps a quick second tap from starting one.
        if (sinceClosed_.IsOver()) {
            MClearBuildCDByAds();
        }
    } else if (model_.state == State::Normal) {
        MClickLevelUp();
    }
}

void SubbranchStorefrontViewController::MClickLevelUp() {
    if (model_.level >= Subbranch::LIMIT_BUILD_LEVEL) {
        UIManager::Refuse("建筑已满级");
        return;
    }
    if (const auto missing =
            SubbranchStorefrontViewModel::MissingForNextLevel(model_.city, model_.index, model_.level)) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
        return;
    }
    std::int64_t now = 0;
    if (!SubbranchFactory::GetTimeOrTell(now)) {
        return;
    }
    // Paying is the last thing that can refuse. Level, gate and clock are tested before it, so
    // diamonds aren't taken for a level that then doesn't come.
    if (!GoodsBagUtility::Diamond().ReleaseItem(model_.levelupPrice)) {
        UIManager::Refuse("钻石不足");
        return;
    }
    MLevelUp(now);
}

void SubbranchStorefrontViewController::MLevelUp(std::int64_t now) {
    auto& floor = *Subbranch::GetCityStorefrontUserData(model_.city, model_.index);
    // The time depends on the level being left, so it is worked out before the level is counted
    // up.
    const int buildTime =
        SubbranchFormula::GetBuildTime(*Subbranch::GetCityStorefrontConfig(model_.city, model_.index), floor.level);
    if (buildTime > 0) { // what it has made is paid, and it begins anew afterwards
        // Must precede both the new cycle start, which would wipe out the time already run, and
        // the higher level. At 5000 with works of 600, what is due is claimed as of 5000 and the
        // next cycle begins at 5600. Without works the running cycle simply goes on.
        SubbranchPlaceAwardUtility::ClaimAward(model_.city, model_.index, false, now);
        Subbranch::GetStoreFrontAwardUserData(model_.city, model_.index)->lastGetAwardTime = now + buildTime;
        Awards().SaveData();
        sinceClosed_.Begin(TapPause::kSurprise);
    }
    ++floor.level;
    floor.buildEndTime = now + buildTime;
    floor.buildTimeMax = buildTime;
    Subbranch::User().SaveData();
    // Without works the state stays Normal, and SetState does nothing for an unchanged state, so
    // the animation has to be started here. Otherwise the view plays it when the works end.
    if (buildTime == 0) {
        view_->MPlayUpLevelAnim();
    } else {
        MAudioManager::Instance().PlaySound("SoundEffect_Build");
    }
    RefreshView();
    MEventCentre::Broadcast(MEventType::OnSubbranchLvUpFloor);
}

// ---- what it makes

void SubbranchStorefrontViewController::MTryAutoClaim() {
    std::int64_t now = 0;
    if (model_.isPlaceAwardFull && !model_.managerID.empty() && GameDataManager::GetServerTimeStamp(now) &&
        SubbranchPlaceAwardUtility::ClaimAward(model_.city, model_.index, false, now) > 0) {
        RefreshPlaceAward();
    }
}

// The result of the claim decides, not the snapshot, so a tap that brings nothing shows no flying
// diamonds.
void SubbranchStorefrontViewController::MClickStore() {
    std::int64_t now = 0;
    if (GameDataManager::GetServerTimeStamp(now) &&
        SubbranchPlaceAwardUtility::ClaimAward(model_.city, model_.index, false, now) > 0) {
        // They start from the claim hint, so this comes before the refresh that may hide it.
        FuncButton_Diamond::FlyDiamondToUI(view_->SpawnDiamondPoint(), {});
        RefreshPlaceAward();
    }
}

// ---- who runs it

void SubbranchStorefrontViewController::MClickShopManager() {
    const Callback<> refresh{this, &SubbranchStorefrontViewController::RefreshView};
    // With a manager in place the tap leads to that one. Otherwise it opens the list, from there
    // the screen of the chosen manager, and after the placing both the list and this floor are
    // refreshed.
    if (const auto* const placing = SubbranchShopManagerUtility::GetUsing(model_.city, model_.index)) {
        SubbranchPlacingShopManagerViewController::Instance().Open(*placing, refresh);
        return;
    }
    using List = SubbranchShopManagerSelectListViewController;
    List::Instance().Open({ToLanguage("选择店长"), StoreName(), model_.city, model_.index},
                          {this, [this, refresh](const SubbranchShopManagerViewModel& manager) {
                               const Callback<> placed{this, [refresh] {
                                                           List::Instance().RefreshView();
                                                           refresh();
                                                       }};
                               SubbranchShopManagerSelectViewController::Instance().Open(
                                   manager.characterID, model_.city, model_.index, placed);
                           }});
}

// Empty as long as nothing is built, since the model has no store then.
std::string SubbranchStorefrontViewController::StoreName() const {
    return model_.store != nullptr ? ToLanguage(model_.store->NameID) : "";
}

} // namespace cafe
