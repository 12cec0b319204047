#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "engine/time/Routine.h"
#include "game/hall/Seat.h"
#include "game/hall/WaitingLine.h"
#include "game/hall/Walker.h"

namespace cafe {

class Hall;

// One visit, from the door to the door.
class Customer final : public engine::Component {
public:
    // Was there before the café was opened to us.
    void BeginAt(Seat& seat) { TakeSeat(seat); }
    const Seat* SeatTaken() const { return seat_.Get(); }

    void Created() override;
    void Started() override;

private:
    engine::Routine Visit();
    engine::Routine ComeIn();
    engine::Routine StandIn(engine::Ref<WaitingLine> line, float service);
    engine::Routine PlayAt(engine::Ref<Seat> seat, int rounds, bool isNew);
    engine::Routine BuySnack(engine::Ref<WaitingLine> machine);
    engine::Routine Leave();

    void TakeSeat(Seat& seat);
    void Say(const engine::Picture* thought, float seconds);

    engine::Ref<Hall> hall_;
    engine::Ref<Walker> walker_;
    engine::Ref<Seat> seat_;
    engine::Ref<engine::AlphaGroup> veil_;
    engine::Ref<engine::Node> bubble_;
    engine::Ref<engine::Image> thought_;
    std::vector<const engine::Picture*> joys_; // what a good round makes people think of

    FIELDS(Customer, engine::Component, walker_, veil_, bubble_, thought_, joys_)
};

} // namespace cafe
