#include "drive/stage/Causes.h"

#include "branches/contest/SubbranchEnemyStoreChallengeViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/SubbranchUnlockCityViewModel.h"
#include "branches/rivals/RivalStorePurchase.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/customers/CustomerUserData.h"
#include "characters/special/student/Pop_FindStudent.h"
#include "characters/staff/StaffController.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "core/events/ClubEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "core/kinds/MOBARuneEnum.h"
#include "drive/stage/Lineup.h"
#include "drive/stage/MatchPlayer.h"
#include "drive/stage/Milestones.h"
#include "drive/stage/StageCloud.h"
#include "engine/scene/Scene.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "esports/series/ESportsMatchUserData.h"
#include "game/Pop_VersionUpdate.h"
#include "goods/use/UseGoodsOperation.h"
#include "guide/GuideManager.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/floor/RubbishFactory.h"
#include "hall/floor/RubbishNode.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "hall/hunt/HardwareGameView.h"
#include "hall/seats/HallPCController.h"
#include "hall/time/InGameTime.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "services/testpanel/Test.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/Pop_VipRoomStartGame.h"

#include <map>

namespace drive {
namespace {

using namespace cafe;

// Another game would open over the one that is on, or about to come.
bool IsInCafe() {
    return !GameViewManager::IsGameOn() && !TransitionTool::Instance()->IsCovering();
}

// ---- by name

bool BreakComputer() {
    HallPCController::Instance().SetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Top, true);
    return true;
}

// A lucky hand: every blow falls on a treasure, and there are enough of them.
bool DigUpTreasures() {
    HardwareGameController& hunt = HardwareGameController::Instance();
    const auto* const shed = engine::Scene::Get().FindFirst<HardwareGameView>();
    if (shed == nullptr || hunt.GameState() != HardwareGameStateEnum::GameStart) {
        return false;
    }
    for (const Ref<HardwareGameTreasure>& treasure : shed->Treasures()) {
        if (!treasure) {
            continue;
        }
        for (const Ref<HardwareGameGrid>& cell : shed->GridMap().GetOverlapsGrid(*treasure)) {
            while (cell->CurHP() > 0) {
                hunt.AddHandleCount(1);
                cell->OnClick();
            }
        }
    }
    return true;
}

bool SpendHunts() {
    auto& plays = GameDataManager::Record<HardwareGameUserData>();
    return UserDataRecoverPointByTimeExtendMethods::ReleasePoint(plays, plays.GetCurrentValue());
}

bool SpendPlays() {
    auto& room = GameDataManager::Record<VipRoomUserData>();
    room.CutPlayGameCount(room.SurplusPlayGameNum);
    return true;
}

bool EndMission() {
    auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    chain.SetActionProgress(chain.HasMission() ? TutorialMissionUserData::TargetOf(*chain.Mission()) : 0);
    chain.TellProgress();
    return chain.HasDone();
}

bool BringNight() {
    constexpr int kOneInTheMorning = 3600;
    InGameTimeController::Instance().SetTime(kOneInTheMorning);
    return true;
}

// Every guest has been here before, so none introduces himself.
bool KnowEverybody() {
    for (const CustomerCfg& guest : GameDataManager::CustomerCfgs().DesList()) {
        if (CustomerUserDataArgs* const known =
                GameDataManager::Record<CustomerUserData>().GetOrNewCustomer(guest.id())) {
            known->SetCome();
        }
    }
    TimerManager::Instance().ClearTimerWithPrefix("DelayShowCusPop");
    return true;
}

bool GuessRight() {
    if (!PopManager::Instance().IsOpening(PopName::Pop_FindStudent)) {
        return false;
    }
    PopManager::Instance().GetActive<Pop_FindStudent>(PopName::Pop_FindStudent)->Game().SelectRightID();
    return true;
}

bool MeetRival() {
    if (!IsInCafe()) {
        return false;
    }
    MOBAController::Instance().OpenLadderView(MOBAModel::CreateNewEnemyData(MOBAUserData::kNoRank), 1);
    return true;
}

bool DropRubbish() {
    RubbishFactory::CreateRubbish(RubbishNode::LimitCount());
    return true;
}

// As if the makers' service knew a newer one.
bool AnnounceVersion() {
    GetVersionInfo info;
    info.title = "2.0";
    info.content = Format("{}\\n{}", ExtendMethods::ToLanguage("网咖"), ExtendMethods::ToLanguage("通宵也有热咖啡"));
    Pop_VersionUpdate::Show(info);
    return true;
}

const std::map<std::string_view, bool (*)()> kByName{
    {"allnight", [] { return PopManager::Instance().Open(PopName::Pop_AllNight) != nullptr; }},
    {"breakdown", BreakComputer},
    {"finds", DigUpTreasures},
    {"lost", [] { return MatchPlayer::EndQuickGame(false); }}, // the quick game that is being played
    {"mission", EndMission},                                   // the chain's current one
    {"night", BringNight},
    {"no_hunts", SpendHunts},
    {"no_plays", SpendPlays}, // of arcade games
    {"regulars", KnowEverybody},
    {"right_guess", GuessRight},
    {"rival", MeetRival},
    {"rubbish", DropRubbish},
    {"sdk", Test::Open}, // a developer's panel
    {"version", AnnounceVersion},
    {"won", [] { return MatchPlayer::EndQuickGame(true); }},
};

// ---- by id

// He comes to play, while the line at the bar has a place that isn't kept for a group.
bool BringGuest(std::string_view id) {
    auto& customers = *GameFactoryManager::Find<CustomerFactory>();
    return !CustomerFactory::IsCustomerQueueFull(false) && !customers.IsGroupComing() &&
           customers.SpawnCustom(std::string(id), CustomerBehaviorCondition::EnterByPublicity) != nullptr;
}

bool BringVisitor(std::string_view id) {
    return GameDataManager::CustomerCfgs().FindConfig(id) != nullptr &&
           GameFactoryManager::Find<CustomerFactory>()->SpawnSpecialCustom(std::string(id)) != nullptr;
}

bool Hire(std::string_view id) {
    return !StaffModel::GetIfPurchased(id) && StaffController::Instance().SetStaffLevelUp(std::string(id));
}

// The next step of that series, whatever it would cost.
bool PlaySeries(std::string_view id) {
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    if (GameDataManager::ESportsMatchCfgs().FindConfig(id) == nullptr || !IsInCafe()) {
        return false;
    }
    if (record.GetExcutingMatcheID() != id) {
        record.SetEnroll(id);
    }
    record.isPractice = false;
    MOBAController::Instance().OpenView(id);
    return true;
}

// One for each round, all of them experienced. Where they would lose: everybody there is, at the level that it takes.
void GatherManagers(int city, int rival) {
    SubbranchShopManagerUserData& team = SubbranchShopManagerUtility::User();
    const std::vector<ShopManagerCfg>& all = GameDataManager::ShopManagerCfgs().DesList();
    const auto hireAndTrain = [&](std::size_t count, int level) {
        for (const ShopManagerCfg& manager : all) {
            if (team.mgrs.size() < count && !team.HasShopManagerByID(manager.ID)) {
                team.AddShopManager(manager.ID);
            }
        }
        for (SubbranchShopManagerUserDataArgs& manager : team.mgrs) {
            const auto highest = static_cast<int>(GameDataManager::ShopManagerCfgs().FindConfig(manager.id)->Lv.size());
            manager.level = std::max(manager.level, std::min(level, highest));
        }
    };
    constexpr int kExperienced = 10, kHighest = 25;
    hireAndTrain(SubbranchPKViewModel::AgainstRival(city, rival).Rounds().size(), kExperienced);
    const auto canWin = [&] { return Lineup(SubbranchPKViewModel::AgainstRival(city, rival)).Wins(); };
    for (int level = kExperienced; level <= kHighest && !canWin(); ++level) {
        hireAndTrain(all.size(), level);
    }
}

// Up to that floor a flagship store has shops, and the highest is of that level at least.
void BuildUpTo(int city, int floor, int level) {
    auto& floors = Subbranch::GetCityUserData(city)->storefronts;
    floors.resize(std::max(floors.size(), static_cast<std::size_t>(floor) + 1));
    for (int index = 0; index <= floor; ++index) {
        SubbranchUserData_City_Storefront& shop = floors[static_cast<std::size_t>(index)];
        if (!shop.hasBuild) {
            shop.id = Subbranch::GetCityConfig(city)->AllowStorefrontID.at(static_cast<std::size_t>(index));
            shop.index = index;
            shop.hasBuild = true;
        }
    }
    int& highest = floors[static_cast<std::size_t>(floor)].level;
    highest = std::max(highest, level);
}

// The first so many rivals of a city have sold.
void BuyRivals(int city, int count) {
    auto& rivals = Subbranch::GetCityUserData(city)->beatEnemys;
    rivals.resize(std::max(rivals.size(), static_cast<std::size_t>(count)));
    for (int index = 0; index < count; ++index) {
        rivals[static_cast<std::size_t>(index)] = {EnemyStoreState::Buy, Subbranch::GetEnemyStore(city, index)->PKID,
                                                   true};
        SubbranchEnemyStoreMapViewController::Instance().RefreshEnemyStore(city, index, EnemyStoreState::Buy);
    }
}

// In front of the rival whom "contest_ChengDu_3" is against, with all before him bought, the shops that his price asks
// for, and managers enough to win. On the branch stores' map, whose pictures the pop needs.
bool MeetRivalStore(std::string_view contest) {
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        const auto store = std::ranges::find(city.EnemyCfgs, contest, &SubbranchCfg_EnemyCfgs::PKID);
        if (store == city.EnemyCfgs.end() || Subbranch::GetCityUserData(city.OrderInMap) == nullptr) {
            continue;
        }
        BuyRivals(city.OrderInMap, store->Index);
        for (int level = 1; level <= Subbranch::LIMIT_BUILD_LEVEL; ++level) {
            if (const auto floor = RivalStorePurchase::MissingFloor(*store)) {
                BuildUpTo(floor->city, floor->floor, level);
            }
        }
        GatherManagers(city.OrderInMap, store->Index);
        SubbranchEnemyStoreChallengeViewController::Instance().Open(
            SubbranchEnemyStoreChallengeViewModel::Get(city.OrderInMap, store->Index));
        return true;
    }
    return false;
}

// That city opens: all before it are the player's, with a shop of the highest level in each.
bool OpenCity(const SubbranchCfg& next) {
    for (int city = 0; city < next.OrderInMap; ++city) {
        SubbranchUnlockCityViewModel::SetUnlockCity(city);
        SubbranchUnlockCityViewModel::PurchaseFlagShip(city);
        BuildUpTo(city, 0, Subbranch::LIMIT_BUILD_LEVEL);
        BuyRivals(city, Subbranch::GetEnemyStoreConfigCount(city));
    }
    SubbranchUnlockCityViewModel::SetUnlockCity(next.OrderInMap);
    return true;
}

// That arcade game is today's. Its furniture is there, and so is a play.
bool OfferArcadeGame(const VipGameCfg& game) {
    if (!IsInCafe()) {
        return false;
    }
    GameDataManager::Record<HallDecorationUserData>().AddDec(game.unlockvalue(), false);
    auto& room = GameDataManager::Record<VipRoomUserData>();
    room.ResetGameID();
    room.VipGameID = game.id();
    room.AddPlayGameCount(1);
    PopManager::Instance().ClearProcess(true);
    return Pop_VipRoomStartGame::OpenPop() != nullptr;
}

// The player has seen all tutorials before that one.
bool ComeToLesson(std::string_view name) {
    GuideGroupType next{};
    if (!engine::ParseEnum(name, next)) {
        return false;
    }
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<GuideGroupType>>([next](auto each) {
        if (each.value != GuideGroupType::Null && each.value < next) {
            GuideManager::SetGuideComplete(each.value);
        }
    });
    return true;
}

bool ShowNews(std::string_view id) {
    UIManager::ShowPopupEvent(id);
    return true;
}

// An area of the club is rebuilt to that state.
bool RebuildArea(const ESportsAreaCfg& state) {
    auto& club = GameDataManager::Record<ESportsUserData>();
    if (club.ReplaceArea(state.id())) {
        club.SaveData();
        MEventCentre::Broadcast(MEventType::OnESportsAreaChanged,
                                OnESportsAreaChangedArgs{ESportsAreaStates::AreaType(state), state.id()});
    }
    return true;
}

// It stands in its place.
bool PutDecoration(std::string_view id) {
    if (HallDecorationUserData::CheckState(id) == HallDecStateEnum::Null) {
        return false;
    }
    auto& decorations = GameDataManager::Record<HallDecorationUserData>();
    decorations.AddDec(std::string(id), false);
    return decorations.IsUsed(id) || UseHallDecOperation(id).Use();
}

// All of one line of furniture stands in the hall, the club and the VIP room.
bool Furnish(std::string_view line) {
    const std::string end = Format("_{}", line);
    bool isThere = false;
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().DesList()) {
        isThere |= piece.id().ends_with(end) && PutDecoration(piece.id());
    }
    for (const ESportsAreaCfg& area : GameDataManager::ESportsAreaCfgs().DesList()) {
        isThere |= area.id().ends_with(end) && RebuildArea(area);
    }
    return isThere;
}

struct Kind {
    std::string_view beginning;
    bool (*bring)(std::string_view id);
};
constexpr Kind kByKind[] = {
    {"cloud", StageCloud::Bring}, {"contest_", MeetRivalStore},   {"cus_", BringGuest},
    {"match_", PlaySeries},       {"special_cus_", BringVisitor}, {"staff_", Hire},
};
// These words only stand before the id: "won_match_1002", "lesson_Subbranch".
constexpr Kind kBeforeID[] = {
    {"furnish_", Furnish},
    {"lesson_", ComeToLesson},
    {"news_", ShowNews},
    {"won_", Milestones::Win},
};

} // namespace

bool Causes::Bring(std::string_view what) {
    if (const auto named = kByName.find(what); named != kByName.end()) {
        return named->second();
    }
    for (const Kind& kind : kByKind) {
        if (what.starts_with(kind.beginning)) {
            return kind.bring(what);
        }
    }
    for (const Kind& kind : kBeforeID) {
        if (what.starts_with(kind.beginning)) {
            return kind.bring(what.substr(kind.beginning.size()));
        }
    }
    if (MOBARuneEnum type{}; engine::ParseEnum(what, type)) { // of that strength is the next quick game
        MOBAController::Instance().model.QteTypePool = {type};
        return MOBAController::Instance().IsPlaying();
    }
    if (const VipGameCfg* const game = GameDataManager::VipGameCfgs().FindConfig(what)) { // "Game1001"
        return OfferArcadeGame(*game);
    }
    if (const SubbranchCfg* const city = GameDataManager::SubbranchCfgs().FindConfig(what)) { // "XiAn"
        return OpenCity(*city);
    }
    if (const ESportsAreaCfg* const area = GameDataManager::ESportsAreaCfgs().FindConfig(what)) { // "ReplayArea_2"
        return RebuildArea(*area);
    }
    return PutDecoration(what);
}

} // namespace drive
