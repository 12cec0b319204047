#pragma once

#include "game/hall/Customer.h"
#include "game/hall/Hall.h"
#include "game/screens/Pop.h"

namespace cafe {

// What lies over the hall: counters, round buttons, the bar at the bottom, and the pops that they open.
class HallScreen final : public engine::Component {
public:
    // The one that is open; null before and after.
    static HallScreen* Current();
    // A line that appears for a moment.
    static void Say(std::string_view text);

    // Above everything, for what flies to the counters.
    engine::Node* Sky() const { return sky_.Get(); }
    Pop* OpenPop() const;

    // For the buttons.
    void Open(std::string pop);
    void OpenMenu(int tab);
    void OpenSettings();
    void Invite();
    void TakeParcel();
    void CountGuests();

    void Created() override;
    void Started() override;
    void Step() override;

private:
    engine::Ref<engine::Node> pops_, sky_, notices_;
    engine::Ref<Hall> hall_;
    engine::Ref<engine::Node> inviteDot_, parcelDot_, parcelButton_; // the dots show when there is something to get
    double nextInvitation_ = 0;

    FIELDS(HallScreen, engine::Component, pops_, sky_, notices_, inviteDot_, parcelDot_, parcelButton_, Open, OpenMenu,
           OpenSettings, Invite,
           TakeParcel, CountGuests)
};

} // namespace cafe
