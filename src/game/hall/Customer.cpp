/*
 * Plays one visit as a chain of routines, each awaited by Visit before the next begins. A new
 * customer fades in, waits at the counter, plays if a seat is free, perhaps buys a snack and
 * leaves; one who was seated by BeginAt starts with the game. The hall picks seats, games,
 * machines and prices, while the customer moves the walker and takes and frees the seat.
 */
#include "game/hall/Customer.h"

#include "engine/anim/Moves.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "game/hall/Hall.h"

namespace cafe {

COMPONENT(Customer);

using namespace engine;

void Customer::Created() {
    hall_ = GetNode().GetAbove<Hall>();
}

void Customer::Started() {
    StartRoutine(Visit());
}

Routine Customer::Visit() {
    Random& chance = Random::Get();
    // BeginAt has to be called before this routine starts, or the customer comes in through the
    // door as a new one.
    if (seat_) {
        co_await PlayAt(seat_, chance.Int(1, 4), false);
    } else {
        co_await ComeIn();
        co_await StandIn(hall_->Counter(), 1.5F);
        if (Seat* const free = hall_->FreeSeat()) {
            // Taken before the walk, so that nobody else is given the seat on the way.
            TakeSeat(*free);
            co_await walker_->GoTo(free->Stand());
            co_await PlayAt(free, chance.Int(3, 6), true);
        }
    }
    if (chance.Int(0, 100) < 55) {
        co_await BuySnack(hall_->AnyMachine());
    }
    co_await Leave();
}

Routine Customer::ComeIn() {
    veil_->SetAlpha(0);
    FadeTo(veil_, 1, 0.25F);
    co_await Seconds(0.1F);
}

// Whoever comes to a full line doesn't wait.
Routine Customer::StandIn(Ref<WaitingLine> line, float service) {
    walker_->GoTo(line->End());
    co_await Until{[this, line] { // takes the place when near, before somebody else does
        const Vec2 place = GetNode().WorldPosition();
        return (line->End() - place).Length() < 1 || !walker_->IsWalking();
    }};
    if (line->IsFull()) {
        co_return;
    }
    line->Join(*this);
    // Someone third in line gets place 2, walks to that spot and waits for a change, then does the
    // same for 1; at 0 the loop ends and the service begins.
    for (int place = -1; place != 0;) {
        place = line->PlaceOf(*this);
        co_await walker_->GoTo(line->Spot(place));
        walker_->Face(Walker::Facing::Away);
        if (place > 0) {
            co_await Until{[this, line, place] { return line->PlaceOf(*this) != place; }};
            co_await Seconds(Random::Get().Float(0.1F, 0.4F)); // nobody follows at once
        }
    }
    co_await Seconds(service);
    line->Leave(*this);
}

void Customer::TakeSeat(Seat& seat) {
    seat_ = seat;
    seat.Take(*this);
}

Routine Customer::PlayAt(Ref<Seat> seat, int rounds, bool isNew) {
    co_await walker_->StepTo(seat->Place());
    walker_->Play(seat->Pose());
    const Hall::Game& game = hall_->AnyGame();
    if (isNew) {
        co_await Seconds(Random::Get().Float(0.3F, 1));
        Say(game.icon, 2.5F);
    }
    seat->ShowGame(game.screen);
    for (int round = 0; round < rounds; ++round) {
        co_await Seconds(Random::Get().Float(0.8F, 1.2F) * hall_->RoundTime());
        // The price is asked for in each round, so a shift or a level that changes during the game
        // counts from the next payment.
        seat->Pay(hall_->PriceOf(game));
        if (!joys_.empty() && Random::Get().Int(0, 100) < 35) {
            Say(joys_[static_cast<std::size_t>(Random::Get().Int(0, static_cast<int>(joys_.size())))], 2);
        }
    }
    walker_->Play("Idle");
    seat->Free();
    // The parameter is a Ref of its own, so it still leads to the stand after this.
    seat_ = nullptr;
    co_await walker_->StepTo(seat->Stand());
}

Routine Customer::BuySnack(Ref<WaitingLine> machine) {
    co_await StandIn(machine, 1.5F);
    hall_->SellSnack(*machine);
    walker_->Face(Walker::Facing::Here);
    walker_->Play("Drink");
    co_await Seconds(2.4F);
}

Routine Customer::Leave() {
    co_await walker_->GoTo(hall_->Door());
    co_await walker_->StepTo(hall_->Door());
    hall_->SayGoodbye(*this);
    co_await EndOf(FadeTo(veil_, 0, 0.25F));
    GetNode().Destroy();
}

void Customer::Say(const Picture* thought, float seconds) {
    thought_->SetPicture(thought);
    bubble_->SetActive(true);
    PopIn(bubble_);
    Hold(bubble_.Get(), seconds).OnDone(bubble_.Get(), [bubble = bubble_] { bubble->SetActive(false); });
}

} // namespace cafe
