/*
 * Runs the room: it lets customers in, finds them seats and games, sets prices and keeps the staff
 * and furniture up to date. Started furnishes the hall, seats the first customers and then starts
 * two endless routines, one for arrivals and one for collecting coins. Customers call back for a
 * seat, a game, a price or a goodbye, and snack money and new members go on to GoodsCounter.
 * Levels from Book, read directly or through HelpOf, are looked up when they are needed, so
 * purchases and shifts take effect while the hall is open.
 */
#include "game/hall/Hall.h"

#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "game/Book.h"
#include "game/Words.h"
#include "game/hall/Customer.h"
#include "game/hall/Helper.h"
#include "game/hall/Shift.h"
#include "game/hall/Styled.h"
#include "game/screens/GoodsCounter.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

#include <algorithm>
#include <cmath>

namespace cafe {

COMPONENT(Hall);

using namespace engine;

namespace {

// The list must not be empty: Int leaves out its upper bound, so a size of 3 gives an index from 0
// to 2.
template <class T>
const T& Any(const std::vector<T>& all) {
    return all[static_cast<std::size_t>(Random::Get().Int(0, static_cast<int>(all.size())))];
}

} // namespace

void Hall::Validate() {
    if (seats_.empty()) {
        for (Seat* const seat : GetNode().GetAllBelow<Seat>(true)) {
            seats_.emplace_back(seat);
        }
    }
}

void Hall::Started() {
    Book::Get().changed.Add(this, &Hall::Furnish);
    Furnish();
    ShowName();
    for (int i = 0; i < atFirst_; ++i) {
        Seat* const seat = FreeSeat();
        // FreeSeat doesn't reserve anything; BeginAt below takes the seat, so the next pass finds
        // another one.
        Customer* const customer = seat != nullptr ? Welcome() : nullptr;
        if (customer == nullptr) {
            break;
        }
        customer->GetNode().SetWorldPosition(Vec3(seat->Place(), customer->GetNode().WorldPosition().z));
        customer->BeginAt(*seat);
    }
    StartRoutine(Arrivals());
    StartRoutine(Collecting());
}

// ---- who comes

std::size_t Hall::CustomerCount() const {
    return people_->GetAllBelow<Customer>().size();
}

Customer* Hall::Welcome() {
    const std::vector<Customer*> present = people_->GetAllBelow<Customer>();
    if (present.size() >= static_cast<std::size_t>(most_)) {
        return nullptr;
    }
    // Nobody is there twice.
    std::vector<std::string> free = looks_;
    for (const Customer* const customer : present) {
        std::erase(free, customer->GetNode().Get<Walker>()->Look());
    }
    if (free.empty()) {
        return nullptr;
    }
    Node& node = Templates::Get().Make("Customer", people_.Get());
    node.SetWorldPosition(Vec3(Door(), node.WorldPosition().z));
    node.SetActive(true);
    node.Get<Walker>()->Dress(Any(free));
    return node.Get<Customer>();
}

Routine Hall::Arrivals() {
    for (;;) {
        // A full hall or a lack of free looks only skips this arrival; the next try comes after
        // the wait.
        Welcome();
        // A salesperson at work on level 2 gives 1.3, so with a pause_ of 4 the wait is about 1.8
        // to 4.3 seconds.
        const float publicity = 1 + 0.15F * static_cast<float>(HelpOf("salesperson"));
        co_await Seconds(Random::Get().Float(0.6F, 1.4F) * pause_ / publicity);
    }
}

void Hall::Invite(int count) {
    StartRoutine(Invitation(count));
}

Routine Hall::Invitation(int count) {
    for (int i = 0; i < count; ++i) {
        Welcome();
        co_await Seconds(1.3F);
    }
}

void Hall::SayGoodbye(const Customer& customer) {
    if (Random::Get().Int(0, 100) < 30 + 8 * HelpOf("guard")) {
        Book::Get().Tell(Format("member {}", customer.GetNode().Get<Walker>()->Look()));
        GoodsCounter::Bring("member", 1, customer.GetNode().WorldPosition() + Vec3(0, 1));
    }
}

// ---- seats and games

Seat* Hall::FreeSeat() const {
    std::vector<Seat*> free;
    for (const Ref<Seat>& seat : seats_) {
        if (seat->IsFree()) {
            free.push_back(seat.Get());
        }
    }
    return free.empty() ? nullptr : Any(free);
}

Ref<WaitingLine> Hall::AnyMachine() const {
    return Any(machines_);
}

const Hall::Game& Hall::AnyGame() const {
    std::vector<const Game*> owned;
    for (const Game& game : games_) {
        // The first game counts as owned at any level, so Any gets at least one entry as long as
        // games_ isn't empty.
        if (&game == &games_.front() || Book::Get().Level(game.id) > 0) {
            owned.push_back(&game);
        }
    }
    return *Any(owned);
}

// ---- what it costs

std::int64_t Hall::PriceOf(const Game& game) const {
    // Level 3 with pays of 10 gives 10 * 4 / 2 = 20, and network_admin at work on level 2 makes it
    // 24. Level 0 pays like level 1. The halving is done in whole numbers, so 15 / 2 counts as 7.
    const int level = std::max(1, Book::Get().Level(game.id));
    const float bonus = 1 + 0.1F * static_cast<float>(HelpOf("network_admin"));
    return std::llround(static_cast<float>(game.pays * (level + 1) / 2) * bonus);
}

float Hall::RoundTime() const {
    return 9 / (1 + 0.08F * static_cast<float>(Book::Get().Level("fast_computers")));
}

void Hall::SellSnack(const WaitingLine& machine) {
    const std::string& what = machine.GetNode().Name(); // the ware that makes it better bears the same name
    const int price = 6 + 3 * Book::Get().Level(what) + 2 * HelpOf("attendant");
    GoodsCounter::Bring("coin", price, machine.GetNode().WorldPosition() + Vec3(0, 0.9F));
}

// ---- staff and furniture

Routine Hall::Collecting() {
    for (;;) {
        const int level = HelpOf("cleaner");
        // The wait falls from 5 seconds at level 1 to 1 second from level 5 on; without help it
        // only looks again each second.
        co_await Seconds(level > 0 ? std::max(1.0F, 6.0F - static_cast<float>(level)) : 1);
        const auto rich = std::find_if(seats_.begin(), seats_.end(), [](const Ref<Seat>& s) { return s->Coins(); });
        if (level > 0 && rich != seats_.end()) {
            (*rich)->Coins()->Collect();
        }
    }
}

void Hall::Furnish() {
    for (const std::string& who : staff_) {
        if (Book::Get().Level(who) == 0 || people_->Find(who) != nullptr) {
            continue;
        }
        Node& node = Templates::Get().Make("Helper", people_.Get());
        // Later calls of Furnish find the helper by this name and skip it, and Helper::Work looks
        // up the shift by it.
        node.SetName(who);
        node.SetWorldPosition(Vec3(Door(), node.WorldPosition().z));
        node.SetActive(true);
        node.Get<Walker>()->Dress(who);
    }
    for (Styled* const piece : GetNode().GetAllBelow<Styled>(true)) {
        piece->Show(Book::Get().Record().style);
    }
}

void Hall::ShowName() {
    const std::string& name = GameDataManager::Record<UserDataModel>().Name;
    sign_->SetText(name.empty() ? Words("UI_Sign") : name);
}

} // namespace cafe
