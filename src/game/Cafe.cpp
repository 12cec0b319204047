#include "game/Cafe.h"

#include "core/AnalyticsGA.h"
#include "core/GetServerTime.h"
#include "engine/Engine.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "game/GameView_Main.h"
#include "game/hall/Customer.h"
#include "game/screens/HallScreen.h"
#include "game/screens/SmallPops.h"
#include "platform/consent/Pop_AgeTip.h"
#include "platform/consent/Pop_PermissionsRequest.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/films/AdsPlayManager.h"
#include "ui/start/GameManager.h"
#include "ui/start/Window_Start.h"

namespace cafe {

using engine::Clock;
using engine::Engine;
using engine::Node;

Cafe::Cafe() {
    engine::Bundles::Get().LoadNow("resources"); // settings, which everything else begins with
    book_.emplace(Engine::Get().Options().saves / "Hall.json");
    FilmPop::scriptedEnd.reset();
    Engine::Get().timers.Add(this, &Cafe::SaveNowAndThen);
    Engine::Get().paused.Add(this, &Cafe::SaveBeforeLeaving);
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
    book_.reset();
    Singletons::DisposeAll();
}

void Cafe::Restart() {
    GameManager::Instance()->ReStartGame();
}

// ---- saving

void Cafe::SaveNowAndThen() {
    constexpr double kPause = 2;
    if (Clock::Get().IsOver(nextSave_)) {
        nextSave_ = Clock::Get().Now() + kPause;
        book_->SaveSoon();
    }
}

void Cafe::SaveBeforeLeaving(bool away) {
    if (away) {
        book_->Save();
    }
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
    if (PopManager::Instance().IsOpening(PopName::Pop_SetName)) {
        return "tap Confirm";
    }
    const GameView_Main* const view = View();
    if (view == nullptr || !view->IsFristOpen()) {
        return kWait;
    }
    const bool isPopOpen = PopManager::Instance().HasPopOpenning() ||
                           (HallScreen::Current() != nullptr && HallScreen::Current()->OpenPop() != nullptr);
    return isPopOpen ? std::optional("tap Close") : std::nullopt;
}

// ---- behind the stage

std::optional<std::string> Cafe::Record(std::string_view name) const {
    return name == "Hall" ? std::optional(book_->Written()) : GameDataManager::RecordJson(name);
}

std::optional<std::int64_t> Cafe::Goods(std::string_view id) const {
    return book_->Count(id);
}
bool Cafe::Grant(std::string_view id, std::int64_t count) {
    return book_->Add(id, count);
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

void Cafe::EndFilmsWith(FilmEnd end) {
    FilmPop::scriptedEnd = end;
    AdsPlayManager::EndFilmsWith(end);
}

std::vector<std::string> Cafe::TakeEvents() {
    std::vector<std::string> events = AnalyticsGA::TakeEvents();
    for (std::string& event : book_->TakeEvents()) {
        events.push_back(std::move(event));
    }
    return events;
}

std::string Cafe::BrokenRule() const {
    if (!GameManager::StartError().empty()) {
        return GameManager::StartError();
    }
    const HallRecord& record = book_->Record();
    if (record.coin < 0 || record.gem < 0 || record.member < 0) {
        return "a count is below 0";
    }
    const Hall* const hall = View() != nullptr ? View()->GetHall() : nullptr;
    if (hall == nullptr) {
        return ""; // the player is still, or again, on the title
    }
    std::vector<const Customer*> seated;
    for (const Ref<Seat>& seat : hall->Seats()) {
        if (seat->IsFree()) {
            continue;
        }
        const Customer* const user = seat->User();
        if (std::find(seated.begin(), seated.end(), user) != seated.end()) {
            return Format("{} has two seats", user->GetNode().Get<Walker>()->Look());
        }
        seated.push_back(user);
        if (user->SeatTaken() != seat.Get()) {
            return Format("{} is taken by somebody who sits elsewhere", seat->GetNode().Path());
        }
    }
    return "";
}

} // namespace cafe
