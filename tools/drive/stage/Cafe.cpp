#include "drive/stage/Cafe.h"

#include "api/Branches.h"
#include "api/Guide.h"
#include "characters/special/DailySpecialCustomerController.h"
#include "config/tables/InBagItemCfgs.h"
#include "drive/Finder.h"
#include "drive/stage/BranchPlayer.h"
#include "drive/stage/Causes.h"
#include "drive/stage/MatchPlayer.h"
#include "drive/stage/Milestones.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "esports/sponsors/ESportsSponsorAnimation.h"
#include "game/GameManager.h"
#include "game/Window_Start.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "guide/GuideManager.h"
#include "guide/GuideSwitch.h"
#include "guide/news/PopupEventObserver.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/hunt/GameView_HardwareGame.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/seats/Hall_PCGroup.h"
#include "mainview/GameView_Main.h"
#include "platform/consent/Pop_AgeTip.h"
#include "platform/consent/Pop_PermissionsRequest.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"
#include "services/analytics/AnalyticsLog.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"
#include "ui/widgets/FloatPannel.h"
#include "viproom/games/MiniGameController.h"

namespace drive {

using namespace cafe;
using engine::Node;

// ---- the way to the hall

GameView_Main* Cafe::View() {
    return GameViewManager::Exists() ? GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main)
                                     : nullptr;
}

std::string Cafe::PlaceOnScreen(Vec2 world) {
    const Vec2 place = ReferenceFromWorld(world);
    return Format("{:.0f} {:.0f}", place.x, place.y);
}

namespace {

// Null while there is no hunt.
HardwareGameView* Shed() {
    const auto* const view =
        GameViewManager::Instance().GetActive<GameView_HardwareGame>(GameViewName::GameView_HardwareGame);
    return view != nullptr ? &view->View() : nullptr;
}

// A hunt has no door: it ends when the blows are used up.
std::string NextStepOfHunt(const HardwareGameView& shed) {
    if (HardwareGameController::Instance().GameState() == HardwareGameStateEnum::GameStart) {
        for (const Ref<HardwareGameGrid>& cell : shed.GridMap().GetGridsCopy()) {
            if (cell->CurHP() > 0) {
                return "tap " + cell->GetNode().Name();
            }
        }
    }
    return "step 0.1";
}

} // namespace

// Skips the frames, and scratches the card row by row.
std::string Cafe::NextStepThroughPlot(const FirstPlotPlayer& plot) {
    if (plot.Comic().IsPlaying()) {
        return "tap Top/Skip";
    }
    const Node* const cover = plot.Card().Cover();
    if (cover == nullptr) {
        return "step 0.1";
    }
    constexpr int kRows = 4;
    const Rect room = cover->WorldRect();
    const float y = room.y + room.height * (static_cast<float>(strokes_++ % kRows) + 0.5F) / kRows;
    const auto place = [&](float part) { return PlaceOnScreen({room.x + room.width * part, y}); };
    return Format("drag {} {} 0.05", place(0.05F), place(0.95F));
}

std::optional<std::string> Cafe::NextStepInArcade() {
    if (!MiniGameController::Exists() || !MiniGameController::Instance().GetIfAnyViewOpening()) {
        return std::nullopt;
    }
    for (const char* const button : {"Next", "ControlButton"}) {
        if (IsInReach(button)) {
            return Format("tap {}", button);
        }
    }
    return "tap " + PlaceOnScreen(engine::Camera::Main().View().Center());
}

std::optional<std::string> Cafe::NextStepToHall() {
    constexpr const char* kWait = "step 0.1";
    const TransitionTool* const cover = TransitionTool::Instance();
    if (cover != nullptr && cover->IsInSight()) {
        return kWait;
    }
    if (Pop_AgeTip::instance() != nullptr) {
        return "tap Btn_Know";
    }
    if (Pop_PermissionsRequest::instance() != nullptr) {
        return "tap Btn_Permissions";
    }
    if (cover == nullptr) {
        return kWait;
    }
    if (const auto* const start = WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start)) {
        if (start->Plot() != nullptr && !GameManager::Instance()->IsRestarting()) {
            return NextStepThroughPlot(*start->Plot());
        }
        const bool canLogin = start->ClickEnabled && start->Title()->CanLogin();
        return !canLogin ? kWait : GameDataManager::HasData() ? "tap ClickRange" : "tap GuestLogin";
    }
    if (FilmScreen::IsAnyShown()) {
        return kWait; // it lies over everything, and closes by itself
    }
    if (api::Guide::Get().IsGuiding()) {
        return std::nullopt;
    }
    if (PopManager::Instance().IsOpening(PopName::Pop_SetName)) {
        return "tap Confirm";
    }
    if (const auto home = BranchPlayer::NextStepToHall()) {
        return home;
    }
    const GameView_Main* const view = View();
    if (view == nullptr || !view->IsFristOpen()) {
        return kWait;
    }
    if (const auto* const news = GameObserverManager::Find<PopupEventObserver>(); news != nullptr && news->IsDue()) {
        return kWait; // it would come up a moment later
    }
    if (const StackPopBase* const top = StackPopManager::Instance().HandingStackPop()) {
        const engine::Node* const cross = top->GetNode().FindDeep("Close"); // without one, a tap beside it will do
        return cross == nullptr    ? "tap 4 1100"
               : cross->IsActive() ? "tap " + top->GetNode().Name() + "/Panel/Close"
                                   : kWait;
    }
    if (PopManager::Instance().IsOpening(PopName::Pop_AllNight)) {
        return kWait; // it has no close button, and ends by itself
    }
    if (engine::Scene::Get().FindFirst<ESportsSponsorAnimation>() != nullptr) {
        return "tap Visit/Veil"; // sends the sponsor off
    }
    if (const auto* const wheel = PopManager::Instance().GetOpen<PopBase>(PopName::Pop_VipGameLottery);
        wheel != nullptr && !wheel->GetNode().FindDeep("Close")->IsActive()) {
        return wheel->GetNode().FindDeep("Spin")->IsActive() ? "tap Spin" : kWait; // it closes after the last free turn
    }
    if (PopManager::Instance().IsOpening(PopName::Pop_NewCusEnter) && !IsInReach("Close")) {
        return kWait; // the guest is still introducing himself
    }
    if (PopManager::Instance().HasPopOpenning()) {
        return "tap Close";
    }
    if (const auto* const side = engine::Scene::Get().FindFirst<FloatPannel>(); side != nullptr && side->IsOn()) {
        return "tap 4 600"; // beside it
    }
    if (const HardwareGameView* const shed = Shed()) {
        return NextStepOfHunt(*shed);
    }
    const auto match = MatchPlayer::NextStep();
    if (const auto game = match ? match : NextStepInArcade()) {
        return game; // it has no door either
    }
    return GameViewManager::IsOpen(GameViewName::GameView_Outside) ? std::optional("tap Hud/Bottom/Back")
                                                                   : std::nullopt;
}

bool Cafe::Reach(std::string_view place) {
    return Milestones::Reach(place) && Cause("regulars");
}
std::optional<std::string> Cafe::NextStepTo(std::string_view place) {
    if (place == "branches" && api::Branches::Get().IsOnShow()) {
        return TransitionTool::Instance()->IsInSight() ? std::optional("step 0.1") : std::nullopt;
    }
    const std::optional<std::string> toHall = NextStepToHall(); // something may have come up on the way
    return toHall ? toHall : Milestones::NextStepTo(place);
}

// ---- through a tutorial

void Cafe::LetGuideLead(bool mayLead) {
    GuideSwitch::Instance().isOn = mayLead;
}

std::optional<std::string> Cafe::NextStepInGuide() {
    if (!GuideManager::Exists()) {
        return std::nullopt;
    }
    const GuideManager& guide = GuideManager::Instance();
    if (!guide.IsBusy()) {
        return guide.Mask()->IsLive() ? std::optional("step 0.1") : std::nullopt; // it is still fading
    }
    if (FilmScreen::IsAnyShown() || TransitionTool::Instance()->IsInSight()) {
        return "step 0.1";
    }
    if (guide.CharacterTips() != nullptr && guide.CharacterTips()->IsTalking()) {
        return "tap GoOn";
    }
    if (const auto step = guide.Mask()->IsLive() ? std::nullopt : BranchPlayer::NextStep()) {
        return step;
    }
    if (!guide.Mask()->IsLive() && PopManager::Instance().HasPopOpenning()) {
        return PopManager::Instance().IsOpening(PopName::Pop_SetName) ? "tap Confirm" : "tap Close";
    }
    if (const std::optional<Vec2> hand = guide.HandTips()->Place()) {
        return "tap " + PlaceOnScreen(*hand);
    }
    return MatchPlayer::NextStep().value_or("step 0.1");
}

// ---- behind the stage

std::optional<std::string> Cafe::Record(std::string_view name) const {
    return GameDataManager::IsInit() ? GameDataManager::RecordJson(name) : std::nullopt;
}

std::optional<std::int64_t> Cafe::Goods(std::string_view id) const {
    const bool isKnown = GameDataManager::IsInit() && GameDataManager::InBagItemCfgs().FindConfig(id) != nullptr;
    return isKnown ? std::optional(GoodsBagUtility::GetGoods(id).GetGoodsCount()) : std::nullopt;
}
bool Cafe::Grant(std::string_view id, std::int64_t count) {
    return Goods(id) && GoodsBagUtility::GetGoods(id).Set(count, count < 0 ? MathOperator::Release : MathOperator::Add);
}

bool Cafe::Cause(std::string_view what) {
    return View() != nullptr && Causes::Bring(what);
}

void Cafe::LetVisitorsCome(bool mayCome) {
    DailySpecialCustomerController::Instance().mayCome = mayCome;
}

void Cafe::EndFilmsWith(FilmEnd end) {
    AdsPlayManager::EndFilmsWith(end);
}

std::vector<std::string> Cafe::TakeEvents() {
    return AnalyticsLog::TakeLines(true);
}

void Cafe::Restart() {
    GameManager::Instance()->ReStartGame();
}

// ---- what must never be true

namespace {

std::string BrokenCount() {
    for (const std::string_view id :
         {GoodsID::ID_GOLD, GoodsID::ID_VIP, GoodsID::ID_EXP, GoodsID::ID_VIPGOLD, GoodsID::ID_CHIP,
          GoodsID::ID_MOBADEBRIS, GoodsID::ID_Reputation, GoodsID::ID_Diamond}) {
        if (GoodsBagUtility::GetGoods(id).GetGoodsCount() < 0) {
            return Format("{} is below 0", id);
        }
    }
    return "";
}

// Everybody has one seat at most, and whoever sits somewhere knows it.
std::string BrokenSeat(const Hall_PC_Groups& seats) {
    std::vector<const IDecUser*> seated;
    for (const Ref<Hall_PC_Site>& seat : seats.GetAllPC()) {
        const IDecUser* const user = seat->GetUseDecUser();
        if (user == nullptr) {
            continue;
        }
        if (std::find(seated.begin(), seated.end(), user) != seated.end()) {
            return Format("{} has two seats", user->GetTransform().Path());
        }
        seated.push_back(user);
        if (seat->PersonInSite() && user->GetUsingDec() != seat.Get()) {
            return Format("{} is taken by somebody who isn't there", seat->GetNode().Path());
        }
    }
    return "";
}

std::string BrokenDrop() {
    for (const DropAward* const drop : DropAward::All()) {
        if (drop->GoodsAward().Count() < 1) {
            return Format("{} is worth nothing", drop->GetNode().Path());
        }
    }
    return "";
}

} // namespace

std::string Cafe::BrokenRule() const {
    if (!GameManager::StartError().empty()) {
        return GameManager::StartError();
    }
    const GameView_Main* const view = View();
    if (view == nullptr || !GameDataManager::IsInit()) {
        return ""; // the player is still, or again, on the title
    }
    const Hall_PC_Groups* const seats = view->HallScene()->PCGroups();
    for (const std::string& broken : {BrokenCount(), seats != nullptr ? BrokenSeat(*seats) : "", BrokenDrop()}) {
        if (!broken.empty()) {
            return broken;
        }
    }
    return "";
}

} // namespace drive
