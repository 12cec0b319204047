#include "game/Cafe.h"

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Templates.h"
#include "engine/time/Clock.h"
#include "game/hall/Customer.h"
#include "game/hall/Hall.h"
#include "game/screens/HallScreen.h"
#include "game/screens/SmallPops.h"

namespace cafe {

using namespace engine;

Cafe::Cafe() {
    for (const char* const bundle : {"global", "kit", "people", "hall", "sounds"}) {
        Bundles::Get().LoadNow(bundle);
    }
    FilmPop::scriptedEnd.reset();
    Engine::Get().timers.Add(this, &Cafe::SaveNowAndThen);
    Engine::Get().paused.Add(this, &Cafe::SaveBeforeLeaving);
    Open();
}

Cafe::~Cafe() {
    Close();
}

void Cafe::Open() {
    book_.emplace(Engine::Get().Options().saves / "Hall.json");
    hall_ = Templates::Get().Show("Hall");
    Node& screen = Templates::Get().Make("HallScreen");
    screen.SetActive(true);
    screen_ = screen;
}

void Cafe::Close() {
    for (const Ref<Node>& top : {screen_, hall_}) {
        if (top) {
            top->DestroyNow();
        }
    }
    book_.reset();
}

void Cafe::Restart() {
    Close();
    Open();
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

// ---- behind the stage

std::optional<std::string> Cafe::NextStepToHall() {
    if (HallScreen::Current() == nullptr || HallScreen::Current()->OpenPop() == nullptr) {
        return std::nullopt;
    }
    return "tap Close";
}

std::optional<std::string> Cafe::Record(std::string_view name) const {
    return name == "Hall" ? std::optional(book_->Written()) : std::nullopt;
}

std::optional<std::int64_t> Cafe::Goods(std::string_view id) const {
    return book_->Count(id);
}
bool Cafe::Grant(std::string_view id, std::int64_t count) {
    return book_->Add(id, count);
}

std::optional<std::int64_t> Cafe::ServerTime() const {
    return isTimeKnown_ ? std::optional(Clock::Get().Utc() + timeShift_) : std::nullopt;
}

void Cafe::SetServerTime(std::int64_t unixSeconds) {
    isTimeKnown_ = true;
    timeShift_ = unixSeconds - Clock::Get().Utc();
}

void Cafe::EndFilmsWith(FilmEnd end) {
    FilmPop::scriptedEnd = end;
}

std::string Cafe::BrokenRule() const {
    const HallRecord& record = book_->Record();
    if (record.coin < 0 || record.gem < 0 || record.member < 0) {
        return "a count is below 0";
    }
    const Hall* const hall = hall_ ? hall_->Get<Hall>() : nullptr;
    if (hall == nullptr) {
        return "there is no hall";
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
