#include "game/Cafe.h"

#include "config/tables/InBagItemCfgs.h"
#include "core/GetServerTime.h"
#include "engine/Engine.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/scene/Scene.h"
#include "game/GameManager.h"
#include "game/Window_Start.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/seats/HallPCController.h"
#include "mainview/GameView_Main.h"
#include "platform/consent/Pop_AgeTip.h"
#include "platform/consent/Pop_PermissionsRequest.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"
#include "services/analytics/AnalyticsLog.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"

namespace cafe {

using engine::Engine;
using engine::Node;

Cafe::Cafe() {
    engine::Bundles::Get().LoadNow("resources"); // settings, which everything else begins with
    GameManager::Create();
}

// The scene goes first: what ends may still ask for anything.
Cafe::~Cafe() {
    GameManager::Instance()->OnApplicationQuit();
    Node& root = engine::Scene::Get().Root();
    for (std::size_t i = root.ChildCount(); i-- > 0;) {
        if (Node* const top = root.Child(i); top != nullptr && top->Get<engine::Camera>() == nullptr) {
            top->DestroyNow();
        }
    }
    Singletons::DisposeAll();
}

void Cafe::Restart() {
    GameManager::Instance()->ReStartGame();
}

// ---- the way to the hall

GameView_Main* Cafe::View() {
    return GameViewManager::Exists() ? GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main)
                                     : nullptr;
}

std::optional<std::string> Cafe::NextStepToHall() {
    constexpr const char* kWait = "step 0.1";
    if (Pop_AgeTip::instance() != nullptr) {
        return "tap Btn_Know";
    }
    if (Pop_PermissionsRequest::instance() != nullptr) {
        return "tap Btn_Permissions";
    }
    const TransitionTool* const cover = TransitionTool::Instance();
    if (cover == nullptr || cover->IsCovering()) {
        return kWait;
    }
    if (const auto* const start = WindowManager::Instance().GetActive<Window_Start>(WindowName::Window_Start)) {
        const bool canLogin = start->ClickEnabled && start->Title()->CanLogin();
        return !canLogin ? kWait : GameDataManager::HasData() ? "tap ClickRange" : "tap GuestLogin";
    }
    if (engine::Scene::Get().FindFirst<FilmScreen>() != nullptr) {
        return kWait; // it lies over everything, and closes by itself
    }
    if (PopManager::Instance().IsOpening(PopName::Pop_SetName)) {
        return "tap Confirm";
    }
    const GameView_Main* const view = View();
    if (view == nullptr || !view->IsFristOpen()) {
        return kWait;
    }
    return PopManager::Instance().HasPopOpenning() ? std::optional("tap Close") : std::nullopt;
}

// ---- behind the stage

std::optional<std::string> Cafe::Record(std::string_view name) const {
    return GameDataManager::RecordJson(name);
}

std::optional<std::int64_t> Cafe::Goods(std::string_view id) const {
    const bool isKnown = GameDataManager::IsInit() && GameDataManager::InBagItemCfgs().FindConfig(id) != nullptr;
    return isKnown ? std::optional(GoodsBagUtility::GetGoods(id).GetGoodsCount()) : std::nullopt;
}
bool Cafe::Grant(std::string_view id, std::int64_t count) {
    return Goods(id) && GoodsBagUtility::GetGoods(id).Set(count, count < 0 ? MathOperator::Release : MathOperator::Add);
}

std::optional<std::int64_t> Cafe::ServerTime() const {
    return GetServerTime::IsGetServerTime() ? std::optional(GetServerTime::Now()) : std::nullopt;
}
void Cafe::SetServerTime(std::int64_t unixSeconds) {
    GetServerTime::Instance().Agree(unixSeconds);
}
void Cafe::SetServerTimeKnown(bool known) {
    GetServerTime::Instance().SetKnown(known);
}

bool Cafe::Cause(std::string_view what) {
    if (what != "breakdown" || View() == nullptr) {
        return false;
    }
    HallPCController::Instance().SetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Top, true);
    return true;
}

void Cafe::EndFilmsWith(FilmEnd end) {
    AdsPlayManager::EndFilmsWith(end);
}

std::vector<std::string> Cafe::TakeEvents() {
    return AnalyticsLog::TakeLines(true);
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

} // namespace cafe
