#pragma once

#include "engine/draw/Picture.h"
#include "engine/text/Text.h"
#include "engine/time/Routine.h"
#include "game/hall/Seat.h"
#include "game/hall/WaitingLine.h"

#include <string>
#include <vector>

namespace cafe {

class Customer;

// The room with its seats and lines: who comes, who finds a place, what it costs.
class Hall final : public engine::Component {
public:
    struct Game {
        std::string id;
        const engine::Picture* icon = nullptr;
        const engine::Picture* screen = nullptr;
        int pays = 0; // a round, at level 1

        RECORD(Game, id, icon, screen, pays)
    };

    void Validate() override;
    void Started() override;

    // ---- for customers
    Seat* FreeSeat() const;
    engine::Ref<WaitingLine> Counter() const { return counter_; }
    engine::Ref<WaitingLine> AnyMachine() const;
    engine::Vec2 Door() const { return door_->WorldPosition(); }
    const Game& AnyGame() const;
    void SellSnack(const WaitingLine& machine);
    void SayGoodbye(const Customer& customer);

    // ---- what staff and purchases change
    float RoundTime() const;
    std::int64_t PriceOf(const Game& game) const;

    // The café's own, over its counter.
    void ShowName();

    // Flyers bring some people at once.
    void Invite(int count);

    const std::vector<engine::Ref<Seat>>& Seats() const { return seats_; }
    std::size_t CustomerCount() const;

private:
    Customer* Welcome();
    engine::Routine Arrivals();
    engine::Routine Invitation(int count);
    engine::Routine Collecting();
    void Furnish();

    std::vector<engine::Ref<Seat>> seats_;
    engine::Ref<WaitingLine> counter_;
    std::vector<engine::Ref<WaitingLine>> machines_;
    engine::Ref<engine::Node> door_, people_;
    engine::Ref<engine::Text> sign_; // the café's name
    std::vector<std::string> looks_;
    std::vector<std::string> staff_; // wares that are people, too
    std::vector<Game> games_;
    int most_ = 28;   // customers at a time
    int atFirst_ = 8; // sit there already when the café opens
    float pause_ = 4; // between two arrivals

    FIELDS(Hall, engine::Component, seats_, counter_, machines_, door_, people_, sign_, looks_, staff_, games_, most_,
           atFirst_, pause_)
};

} // namespace cafe
