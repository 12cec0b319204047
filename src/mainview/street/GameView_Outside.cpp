/*
 * Runs the street: the shop front for the current level, the passers-by, and the buttons for a
 * higher level and more flyers. Opened moves the camera outside, starts one routine that sends
 * walkers and one that sorts them, and fades the main window; Closed gives the camera, dragging
 * and the window back. goes_ holds the walkers who are under way. SendPasserBy adds to it, arrival
 * takes from it, and the sorting reorders it.
 */
#include "mainview/street/GameView_Outside.h"

#include "api/Guide.h"
#include "characters/customers/CustomerFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallOutsideCfgs.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/MathTools.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/street/OutsideController.h"
#include "mainview/Window_Main.h"
#include "platform/DelayCallAction.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "startup/LogMilliseconds.h"
#include "startup/Moments.h"
#include "startup/saves/UserDataModel.h"
#include "ui/GameRootManager.h"
#include "ui/PopManager.h"
#include "ui/ScenesNavigation.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"

namespace cafe {

COMPONENT(GameView_Outside);

namespace {

constexpr const char* kStreetNoise = "AmbientSound_Outside";

// A film is offered only while there is room for what it brings.
void OfferFlyers(PreinstallButton& button) {
    constexpr std::string_view kWords = "UI_Outside_MoreFlyers";
    if (OutsideController::GetIfRecoverFull()) {
        button.SetDisableText(kWords);
    } else {
        button.SetRewardText(kWords);
    }
}

// The game may begin anew while the player is in the street.
AT_MOMENT(TearDown, [] {
    if (MAudioManager::Exists()) {
        MAudioManager::Instance().StopAmbient(kStreetNoise);
    }
});

} // namespace

void GameView_Outside::Created() {
    GameViewBase::Created();
    Close3DButton_->onClick.Add(this, &GameView_Outside::OnClickCloseButton);
    LevelUp3DButton_->onClick.Add(this, &GameView_Outside::OnClickLevelUp);
    AddPublicityTimesAds_->onClick.Add(this, &GameView_Outside::OnClickAds);
    // Added once and kept while the view is hidden; Opened sets the button again anyway.
    OutsideController::Instance().onFlyerCountChanged.Add(this, [this] { OfferFlyers(*AddPublicityTimesAds_); });
}

void GameView_Outside::Shown() {
    GameViewBase::Shown();
    UpdateView();
    // The level matters while the view is shown; Shown itself builds the front, which covers a
    // change made in between.
    MEventCentre::AddListener<OnOutsideLevelChangedArgs>(this, MEventType::OnOutsideLevelChanged,
                                                         {this, [this](const auto&) { OnOutsideLevelChanged(); }});
}

void GameView_Outside::Hidden() {
    GameViewBase::Hidden();
    MEventCentre::RemoveListener(this);
}

// ---- open and closed

void GameView_Outside::Opened() {
    const LogMilliseconds time("==Opened GameView_Outside total: ");
    GameRootManager::Instance()->MainViewMoveCameraOutside();
    // After the camera's move, since the view takes its place from where the camera now is.
    FollowCameraPos();
    MAudioManager::Instance().PlayAmbient(kStreetNoise);
    for (const Ref<engine::RoutineRun>& running : {schedule_, sorting_}) { // an open view may be opened again
        if (running) {
            running->Stop();
        }
    }
    // Started after the old runs were stopped; two schedules side by side would send walkers twice
    // as often.
    schedule_ = StartRoutine(IGameSchedule());
    sorting_ = StartRoutine(ISorting());
    ScenesNavigation::SetDragEnable(false);
    OfferFlyers(*AddPublicityTimesAds_);
    UpdateUI();
    RandomTips_->NextTips();
    CoverMainWindow(true);
    api::Guide::Get().OnOpenStreet();
    // During a guide the hand may belong to its current step, so it is left alone.
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
    DelayCallAction::DelayStart(1, {this, [] { TKAnalytics::show_button("店外宣传"); }});
}

// The routines have ended with the node's hiding.
void GameView_Outside::Closed() {
    MAudioManager::Instance().StopAmbient(kStreetNoise);
    // Hiding stops the routines, but the walkers are nodes of their own and have to be removed.
    DisposeGoes();
    ScenesNavigation::SetDragEnable(true);
    CoverMainWindow(false);
    GameRootManager::Instance()->ResetMainView();
}

// The camera may have been gliding to another room when the street opened; that move would take it back inside.
void GameView_Outside::LateStep() {
    // Compared in two dimensions, as camera and view may lie at different depths. When they agree,
    // nothing is moved.
    if (IsOpen() && Vec2(UIManager::UiCamera().GetNode().WorldPosition()) != Vec2(GetNode().WorldPosition())) {
        GameRootManager::Instance()->MainViewMoveCameraOutside();
        FollowCameraPos();
    }
}

void GameView_Outside::CoverMainWindow(bool isCovered) {
    // The main window may not be active; then there is nothing to fade.
    if (auto* const window = WindowManager::Instance().GetActive<Window_Main>(WindowName::Window_Main)) {
        window->ShowOnlyCounters(isCovered);
    }
}

// ---- the shop front

void GameView_Outside::UpdateView() {
    const LogMilliseconds time("==GameView_Outside UpdateView() total: ");
    // The old front goes before the new one is made, so two never stand in the same place. Without
    // a config or a prefab the place stays empty.
    if (instanceNode_) {
        instanceNode_->Destroy();
    }
    const HallOutsideCfg* const level = OutsideController::GetCurrentLevelConfig();
    if (level == nullptr) {
        LLog::e("", "null config ");
        return;
    }
    instanceNode_ =
        AssetBundleManager::Instance().MakeNode(OutsideController::kBundle, level->itemprefab(), InstanceParent_.Get());
    if (!instanceNode_) {
        return;
    }
    instanceNode_->SetActive(true);
    // A front may come without a text. A player who hasn't named his café gets the general word
    // for the sign.
    if (auto* const sign = instanceNode_->GetBelow<engine::Text>(true)) {
        const std::string& name = GameDataManager::Record<UserDataModel>().Name;
        sign->SetText(name.empty() ? ExtendMethods::ToLanguage("UI_Sign") : name);
    }
}

void GameView_Outside::OnOutsideLevelChanged() {
    // First the new front, as the animation has to play on its animator and not on that of the old
    // one.
    UpdateView();
    if (auto* const animator = instanceNode_ ? instanceNode_->Get<engine::Animator>() : nullptr) {
        animator->Play("Building_LevelUp");
    }
}

// ---- buttons

void GameView_Outside::OnClickLevelUp() {
    // The count must be above the setting: with a setting of 2, a count of 2 is refused and 3
    // opens the pop. The number in the message comes from the level's row, or is 0 without one.
    if (GoodsBagUtility::VIP().GetGoodsCount() <= GameDataManager::GameSetting().outsidelevelupneedvip()) {
        const HallOutsideCfg* const level = OutsideController::GetCurrentLevelConfig();
        UIManager::Refuse(
            ExtendMethods::ToLanguage("Msg_OutsideLevelUp_NotUnlock", level != nullptr ? level->needvip() : 0));
        return;
    }
    PopManager::Instance().Open(PopName::Pop_OutsideLevelUp, OutsideController::kBundle);
}

void GameView_Outside::OnClickAds() {
    // Asked again at the tap, so that no film is shown for flyers that would find no room.
    if (OutsideController::GetIfRecoverFull()) {
        UIManager::Refuse("Msg_FlyerFull");
        return;
    }
    AdsPlayManager::Reward().Play({&OutsideController::Instance(), &OutsideController::AddFlyerCountByAds},
                                  "Ads_Reward_AddPublicityTimes");
}

// ---- passers-by

engine::Routine GameView_Outside::IGameSchedule() {
    // An open view that is opened again hasn't been through Closed, so walkers of the last run may
    // still be about.
    DisposeGoes();
    co_await engine::Seconds(1);
    // Has no end of its own: it runs until Opened stops it or the node is hidden. The number
    // serves for the node's name and begins at 1 with each run.
    for (int number = 1;; ++number) {
        SendPasserBy(number);
        // The range is read for every wait, so a new level tells from the next walker on.
        co_await engine::Seconds(GetCreatedelay());
    }
}

// Copies the prefab, ties the walker's callbacks to this view and sends him across. The callbacks
// are set before the walk starts, so a tap finds them in place.
void GameView_Outside::SendPasserBy(int number) {
    constexpr float kAcross = 7, kToEntrance = 2; // seconds
    constexpr int kHandTaps = 2;
    const LogMilliseconds time("==GameView_Outside IGameSchedule total: ");
    const std::string kind = GameFactoryManager::Find<CustomerFactory>()->GetRandCustomer_FromCanCome();
    engine::Node& node = engine::Templates::Get().Copy(CharPrefab_->GetNode(), CharGroupParent_.Get());
    node.SetName(Format("AgentOutChar_{}", number));
    node.SetActive(true);

    Agent_OutsideChar* const walker = node.Get<Agent_OutsideChar>();
    // Serves both the far side and the door. Move drops the callback of the walk it replaces, so
    // it runs for the walk that is finished. He leaves goes_ before his node is destroyed, which
    // keeps ISorting from meeting him.
    const Callback<> arrived(walker, [this, walker] {
        std::erase_if(goes_, [&](const Ref<Agent_OutsideChar>& each) { return each == walker; });
        walker->GetNode().Destroy();
    });
    walker->moveEntrance = {walker, [this, walker, arrived] {
                                // Move reckons in the parent's units, so the door's world position
                                // is converted first. It is looked up when he sets out, not when
                                // he is made.
                                const Vec2 door = CharGroupParent_->FromWorld(Entrance_->WorldPosition());
                                walker->Move(walker->GetNode().Position(), door, kToEntrance, arrived);
                            }};
    // The guest who appears in the hall is of the same kind as the walker who took the flyer.
    walker->interestingCallBack = {
        this, [kind] { GameFactoryManager::Find<CustomerFactory>()->SpawnCustom_ByPublicity(kind); }};
    walker->onNoFlyer = {
        this, [this] { api::Guide::Get().ShowHandTip(AddPublicityTimesAds_->GetNode().WorldPosition(), kHandTaps); }};
    goes_.emplace_back(walker);
    walker->SetID(kind);

    // Half of them come from each side. Both points are drawn either way, and the draw decides
    // which one is the start.
    const bool isFromLeft = MathTools::Simulation(0.5F);
    const Vec2 left = AnyPointOf(*Left_), right = AnyPointOf(*Right_);
    walker->Move(isFromLeft ? left : right, isFromLeft ? right : left, kAcross, arrived);
}

Vec2 GameView_Outside::AnyPointOf(const engine::Node& area) const {
    // Shares of the area's size, counted from its centre: in an area 4 wide, 0.25 lies 1 to the
    // right of the middle, and 0.5 is the edge.
    const float across = engine::Random::Get().Float(-0.5F, 0.5F), up = engine::Random::Get().Float(-0.5F, 0.5F);
    return CharGroupParent_->FromWorld(area.ToWorld() * (area.LocalRect().Center() + area.Size() * Vec2{across, up}));
}

float GameView_Outside::GetCreatedelay() {
    constexpr float kWithoutRow = 5;
    const HallOutsideCfg* const level = OutsideController::GetCurrentLevelConfig();
    // Both ends of the range are needed; with fewer, or without a row, a walker comes every 5
    // seconds. A row with 2 and 4 gives a wait somewhere between them.
    if (level == nullptr || level->createcusdelayrange_size() < 2) {
        return kWithoutRow;
    }
    return engine::Random::Get().Float(ExtendMethods::ToFloat(level->createcusdelayrange(0)),
                                       ExtendMethods::ToFloat(level->createcusdelayrange(1)));
}

// Who walks lower is nearer.
engine::Routine GameView_Outside::ISorting() {
    while (true) {
        co_await engine::Seconds(0.2F);
        // The greatest height comes first, so heights 10, 30 and 20 are ordered 30, 20, 10. Later
        // siblings are drawn over earlier ones, which puts the lowest walker in front.
        std::ranges::sort(goes_, std::greater(),
                          [](const Ref<Agent_OutsideChar>& walker) { return walker->GetNode().Position().y; });
        for (std::size_t i = 0; i < goes_.size(); ++i) {
            // The place in goes_ is also the place under the parent, so the walkers take the first
            // places there. Nodes that already stand right are left untouched.
            if (engine::Node& node = goes_[i]->GetNode(); node.SiblingIndex() != i) {
                node.SetSiblingIndex(i);
            }
        }
    }
}

void GameView_Outside::DisposeGoes() {
    // The list is emptied before the nodes go, so nothing that looks at goes_ meanwhile meets a
    // walker being destroyed. A reference may be empty already if his node has gone some other
    // way.
    for (const Ref<Agent_OutsideChar>& walker : std::exchange(goes_, {})) {
        if (walker) {
            walker->GetNode().Destroy();
        }
    }
}

} // namespace cafe
