/*
 * Brings about a named situation in the running game and answers whether it came about.
 * Causes::Bring first looks for the whole word in a table of plain functions, then goes by prefix,
 * and at last tries the word as a rune, an arcade game and a decoration. The helpers keep no state
 * of their own: they change the game's records and controllers directly, and then open the view or
 * pop that shows the result. Those that would open another game ask IsInCafe first and refuse
 * otherwise.
 */
#include "game/Causes.h"

#include "branches/contest/SubbranchEnemyStoreChallengeViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "characters/customers/CustomerFactory.h"
#include "characters/customers/CustomerUserData.h"
#include "characters/special/student/Pop_FindStudent.h"
#include "characters/staff/StaffController.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "core/TimerManager.h"
#include "engine/scene/Scene.h"
#include "esports/series/ESportsMatchUserData.h"
#include "game/MatchPlayer.h"
#include "game/Milestones.h"
#include "game/Pop_VersionUpdate.h"
#include "game/StageCloud.h"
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
#include "viproom/VipRoomUserData.h"
#include "viproom/games/Pop_VipRoomStartGame.h"

#include <map>

namespace cafe {
namespace {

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
    // Works only while the hunt's view is in the scene and the hunt has started; otherwise nothing
    // is touched and the answer is false.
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
            // Each click gets its own handle count beforehand, so the player's supply can't run
            // out midway: a cell with 3 HP brings three counts and three clicks. A cell already at
            // 0, perhaps opened for another treasure, is left alone. The loop relies on OnClick to
            // bring CurHP down.
            while (cell->CurHP() > 0) {
                hunt.AddHandleCount(1);
                cell->OnClick();
            }
        }
    }
    return true;
}

// The whole current value is handed over as the amount, so one call is enough however many hunts
// are left.
bool SpendHunts() {
    auto& plays = GameDataManager::Record<HardwareGameUserData>();
    return UserDataRecoverPointByTimeExtendMethods::ReleasePoint(plays, plays.GetCurrentValue());
}

// Lifts the progress to the mission's own target and then tells it, so the mission ends by way of
// its progress. Without a mission there is no target to read, so the progress becomes 0;
// HasMission must be asked before Mission is dereferenced.
bool EndMission() {
    auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    chain.SetActionProgress(chain.HasMission() ? TutorialMissionUserData::TargetOf(*chain.Mission()) : 0);
    chain.TellProgress();
    return chain.HasDone();
}

bool BringNight() {
    // Counted in seconds from midnight: 3600 are one hour.
    constexpr int kOneInTheMorning = 3600;
    InGameTimeController::Instance().SetTime(kOneInTheMorning);
    return true;
}

// Every guest has been here before, so none introduces himself.
bool KnowEverybody() {
    for (const CustomerCfg& guest : GameDataManager::CustomerCfgs().DesList()) {
        // Makes a record for a guest who has none yet, so that he too can be marked; null is
        // passed over.
        if (CustomerUserDataArgs* const known =
                GameDataManager::Record<CustomerUserData>().GetOrNewCustomer(guest.id())) {
            known->SetCome();
        }
    }
    // Introductions already waiting on a timer are called off as well; the prefix catches every
    // timer whose name begins so.
    TimerManager::Instance().ClearTimerWithPrefix("DelayShowCusPop");
    return true;
}

// The pop must be open, for its active instance is used right away without a further check.
bool GuessRight() {
    if (!PopManager::Instance().IsOpening(PopName::Pop_FindStudent)) {
        return false;
    }
    PopManager::Instance().GetActive<Pop_FindStudent>(PopName::Pop_FindStudent)->Game().SelectRightID();
    return true;
}

// Makes up a new opponent and opens the ladder view on him, but never over another game.
bool MeetRival() {
    if (!IsInCafe()) {
        return false;
    }
    MOBAController::Instance().OpenLadderView(MOBAModel::CreateNewEnemyData(MOBAUserData::kNoRank), 1);
    return true;
}

// Asks for the full limit in one call rather than for a single piece.
bool DropRubbish() {
    RubbishFactory::CreateRubbish(RubbishNode::LimitCount());
    return true;
}

// As if the makers' service knew a newer one.
bool AnnounceVersion() {
    GetVersionInfo info;
    info.title = "2.0";
    // The doubled backslash puts a backslash and the letter n between the two sentences, not a
    // line break.
    info.content = Format("{}\\n{}", ExtendMethods::ToLanguage("网咖"), ExtendMethods::ToLanguage("通宵也有热咖啡"));
    Pop_VersionUpdate::Show(info);
    return true;
}

// Names are matched whole, so "allnight" and "night" don't get in each other's way, and "won"
// stays apart from the prefix "won_". The keys are literals, so the views stay valid, and the
// lambdas capture nothing, which lets them turn into plain function pointers.
const std::map<std::string_view, bool (*)()> kByName{
    {"allnight", [] { return PopManager::Instance().Open(PopName::Pop_AllNight) != nullptr; }},
    {"breakdown", BreakComputer},
    {"finds", DigUpTreasures},
    {"lost", [] { return MatchPlayer::EndQuickGame(false); }}, // the quick game that is being played
    {"mission", EndMission},                                   // the chain's current one
    {"night", BringNight},
    {"no_hunts", SpendHunts},
    {"regulars", KnowEverybody},
    {"right_guess", GuessRight},
    {"rival", MeetRival},
    {"rubbish", DropRubbish},
    {"sdk", Test::Open}, // a developer's panel
    {"version", AnnounceVersion},
    {"won", [] { return MatchPlayer::EndQuickGame(true); }},
};

// ---- by id

// The next step of that series, whatever it would cost.
bool PlaySeries(std::string_view id) {
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    // Both conditions are checked before the record is changed, so an unknown id or a game under
    // way leaves it as it was.
    if (GameDataManager::ESportsMatchCfgs().FindConfig(id) == nullptr || !IsInCafe()) {
        return false;
    }
    // The series that is already under way isn't enrolled a second time; its view simply opens
    // again.
    if (record.GetExcutingMatcheID() != id) {
        record.SetEnroll(id);
    }
    // The flag lies in the record and may still be set from before.
    record.isPractice = false;
    MOBAController::Instance().OpenView(id);
    return true;
}

// At least so many, and all of them experienced.
void GatherManagers(std::size_t count) {
    SubbranchShopManagerUserData& team = SubbranchShopManagerUtility::User();
    for (const ShopManagerCfg& manager : GameDataManager::ShopManagerCfgs().DesList()) {
        // The size is asked anew each time, since it grows with every manager added. With 2 in the
        // team and a count of 5, up to three new ones join; with 6 in the team, none does. If the
        // table has too few, the team stays smaller.
        if (team.mgrs.size() < count && !team.HasShopManagerByID(manager.ID)) {
            team.AddShopManager(manager.ID);
        }
    }
    constexpr int kExperienced = 10;
    for (SubbranchShopManagerUserDataArgs& manager : team.mgrs) {
        // Raises only: level 3 becomes 10, level 15 stays 15. This goes for the whole team, not
        // just for the new ones.
        manager.level = std::max(manager.level, kExperienced);
    }
}

// In front of the rival whom that contest is against, with all before him bought, and managers enough to win. On the
// branch stores' map, whose pictures the pop needs.
bool MeetRivalStore(std::string_view contest) {
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        const auto store = std::ranges::find(city.EnemyCfgs, contest, &SubbranchCfg_EnemyCfgs::PKID);
        SubbranchUserData_City* const own = Subbranch::GetCityUserData(city.OrderInMap);
        // A city is passed over if it doesn't have that contest or the player has no record of it.
        // If no city is left, the answer is false and nothing has changed.
        if (store == city.EnemyCfgs.end() || own == nullptr) {
            continue;
        }
        // Makes room for every rival before this one: with Index 3 the list gets at least the
        // slots 0 to 2. It never shrinks, so later entries stay.
        own->beatEnemys.resize(std::max(own->beatEnemys.size(), static_cast<std::size_t>(store->Index)));
        for (auto before = city.EnemyCfgs.begin(); before != store; ++before) {
            // Written by Index, not by position. The table must therefore list a city's rivals by
            // rising Index, or a slot could lie beyond the room just made.
            own->beatEnemys[static_cast<std::size_t>(before->Index)] = {EnemyStoreState::Buy, before->PKID, true};
        }
        const auto rival = SubbranchEnemyStoreChallengeViewModel::Get(city.OrderInMap, store->Index);
        // One manager for each round, gathered before the view opens.
        GatherManagers(rival.branchPkCfg.RoundsType.size());
        SubbranchEnemyStoreChallengeViewController::Instance().Open(rival);
        return true;
    }
    return false;
}

// That arcade game is today's. Its furniture is there, and so is a play.
bool OfferArcadeGame(const VipGameCfg& game) {
    if (!IsInCafe()) {
        return false;
    }
    GameDataManager::Record<HallDecorationUserData>().AddDec(game.unlockvalue(), false);
    auto& room = GameDataManager::Record<VipRoomUserData>();
    // The reset comes first, so that it can't undo the id and the play that are set next.
    room.ResetGameID();
    room.VipGameID = game.id();
    room.AddPlayGameCount(1);
    // Done before the start pop opens, so that the new pop isn't among what is cleared.
    PopManager::Instance().ClearProcess(true);
    return Pop_VipRoomStartGame::OpenPop() != nullptr;
}

// The player has seen all tutorials before that one.
bool ComeToLesson(std::string_view name) {
    GuideGroupType next{};
    // A name that no enumerator bears marks nothing.
    if (!engine::ParseEnum(name, next)) {
        return false;
    }
    // Goes by the enumerators' values, not by the order in which they are declared. The named
    // group itself isn't marked, and neither are those above it; but one that was completed
    // earlier isn't taken back either.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<GuideGroupType>>([next](auto each) {
        if (each.value != GuideGroupType::Null && each.value < next) {
            GuideManager::SetGuideComplete(each.value);
        }
    });
    return true;
}

// It stands in its place.
bool PutDecoration(std::string_view id) {
    auto& decorations = GameDataManager::Record<HallDecorationUserData>();
    decorations.AddDec(std::string(id), false);
    // If it is already in use, the operation isn't run again and the answer is still true.
    return decorations.IsUsed(id) || UseHallDecOperation(id).Use();
}

} // namespace

// The first branch that fits decides alone: if its helper fails, the answer is false and no later
// one is tried. A new name or prefix must therefore not catch words meant for a branch further
// down.
bool Causes::Bring(std::string_view what) {
    if (const auto named = kByName.find(what); named != kByName.end()) {
        return named->second();
    }
    if (what.starts_with("cloud")) {
        return StageCloud::Bring(what);
    }
    // Here the prefix is a part of the id and stays on it. The table is asked first, so the
    // factory gets only ids that have a config.
    if (what.starts_with("special_cus_")) {
        return GameDataManager::CustomerCfgs().FindConfig(what) != nullptr &&
               GameFactoryManager::Find<CustomerFactory>()->SpawnSpecialCustom(std::string(what)) != nullptr;
    }
    // A member who has already been bought is refused, so this hires but never promotes.
    if (what.starts_with("staff_")) {
        return !StaffModel::GetIfPurchased(what) && StaffController::Instance().SetStaffLevelUp(std::string(what));
    }
    if (what.starts_with("match_")) {
        return PlaySeries(what);
    }
    if (what.starts_with("contest_")) { // "contest_ChengDu_3"
        return MeetRivalStore(what);
    }
    // The prefix is cut off: "won_match_1002" hands on "match_1002".
    if (constexpr std::string_view kWon = "won_"; what.starts_with(kWon)) { // "won_match_1002"
        return Milestones::Win(what.substr(kWon.size()));
    }
    if (constexpr std::string_view kLesson = "lesson_"; what.starts_with(kLesson)) { // "lesson_Subbranch"
        return ComeToLesson(what.substr(kLesson.size()));
    }
    if (constexpr std::string_view kNews = "news_"; what.starts_with(kNews)) {
        UIManager::ShowPopupEvent(what.substr(kNews.size()));
        return true;
    }
    if (MOBARuneEnum type{}; engine::ParseEnum(what, type)) { // of that strength is the next quick game
        // The pool is replaced by this single type even when no match is on; the answer then is
        // false, but the type stays set.
        MOBAController::Instance().model.QteTypePool = {type};
        return MOBAController::Instance().IsPlaying();
    }
    if (const VipGameCfg* const game = GameDataManager::VipGameCfgs().FindConfig(what)) { // "Game1001"
        return OfferArcadeGame(*game);
    }
    // The state is asked before anything is added, so a word that fits nothing leaves no entry
    // among the decorations.
    return HallDecorationUserData::CheckState(what) != HallDecStateEnum::Null && PutDecoration(what);
}

} // namespace cafe
