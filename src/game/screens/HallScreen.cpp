/*
 * Runs the buttons, pops and notices above the hall. The live screen registers itself in current,
 * through which the static Say and the goods counters reach it. Step handles the back key and
 * renews the two dots. Invitations wait on the local clock and a time kept in this component,
 * while parcels wait on server time and a time kept in the Book.
 */
#include "game/screens/HallScreen.h"

#include "engine/anim/Moves.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "game/Backstage.h"
#include "game/Book.h"
#include "game/Words.h"
#include "game/screens/GoodsCounter.h"
#include "ui/PopManager.h"
#include "ui/main/Pop_Menu.h"

namespace cafe {

COMPONENT(HallScreen);

using namespace engine;

namespace {

Ref<HallScreen> current;

} // namespace

HallScreen* HallScreen::Current() {
    return current.Get();
}

void HallScreen::Created() {
    current = this;
}

void HallScreen::Started() {
    hall_ = Scene::Get().FindFirst<Hall>();
}

void HallScreen::Step() {
    if (Input::Get().WentBack()) {
        // One press closes one pop.
        if (Pop* const pop = OpenPop()) {
            pop->Close();
        }
    }
    inviteDot_->SetActive(Clock::Get().IsOver(nextInvitation_));
    const auto now = Backstage::Get().ServerTime();
    // Without a server time the dot stays off, just as TakeParcel then gives nothing.
    parcelDot_->SetActive(now && *now >= Book::Get().Record().parcelAt);
}

// ---- pops and notices

Pop* HallScreen::OpenPop() const {
    return pops_->GetBelow<Pop>();
}

void HallScreen::Open(std::string pop) {
    // One pop at a time: a request made while another is open is dropped and not told to the Book.
    if (OpenPop() == nullptr) {
        Templates::Get().Show(pop, pops_.Get());
        Book::Get().Tell(Format("open {}", pop));
    }
}

void HallScreen::OpenMenu(int tab) {
    // This menu goes through PopManager and not below pops_, so OpenPop isn't what finds it. The
    // cast relies on Pop_Menu being the type opened under that name.
    PopManager::Instance().Open(PopName::Pop_Menu,
                                {this, [tab](PopBase& menu) { static_cast<Pop_Menu&>(menu).OpenPage(tab, 0); }});
}
void HallScreen::OpenSettings() {
    PopManager::Instance().Open(PopName::Pop_Settings);
}

void HallScreen::Say(std::string_view text) {
    if (!current) {
        return;
    }
    // A new notice replaces the old one, so lines never pile up.
    for (const auto& old : current->notices_->Children()) {
        old->Destroy();
    }
    Node& notice = Templates::Get().Show("Notice", current->notices_.Get());
    notice.GetBelow<Text>()->SetText(text);
    PopIn(notice);
    notice.Destroy(2.2F);
}

// ---- buttons that do something at once

void HallScreen::CountGuests() {
    Say(Format(Words("UI_Guests"), hall_->CustomerCount()));
}

void HallScreen::Invite() {
    constexpr double kPause = 30;
    if (!Clock::Get().IsOver(nextInvitation_)) {
        const double left = nextInvitation_ - Clock::Get().Now();
        // Cuts off the fraction and adds one, so 4.3 seconds left reads as 5 and the wait never
        // reads as 0.
        Say(Format(Words("UI_Flyers_Wait"), ShortTime(static_cast<std::int64_t>(left) + 1)));
        return;
    }
    nextInvitation_ = Clock::Get().Now() + kPause;
    hall_->Invite(3);
    Book::Get().Tell("flyers");
    Say(Words("UI_Flyers_Done"));
}

void HallScreen::TakeParcel() {
    constexpr std::int64_t kPause = 300, kCoins = 150;
    const std::optional<std::int64_t> now = Backstage::Get().ServerTime();
    const std::int64_t next = Book::Get().Record().parcelAt;
    if (!now) {
        Say(Words("UI_No_Time"));
    } else if (*now < next) {
        Say(Format(Words("UI_Parcel_Wait"), ShortTime(next - *now)));
    } else {
        // Counts from the moment of taking, not from when the parcel was due: taken at 1000, the
        // next one comes at 1300. The 150 coins then fly as five pieces of 30.
        Book::Get().SetParcelAt(*now + kPause);
        Book::Get().Tell("parcel");
        GoodsCounter::Bring("coin", kCoins, parcelButton_->WorldPosition());
        Say(Format(Words("UI_Parcel_Done"), kCoins));
    }
}

} // namespace cafe
