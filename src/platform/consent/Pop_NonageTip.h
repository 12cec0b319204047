#pragma once

#include "core/Singleton.h"
#include "engine/ui/Button.h"
#include "platform/consent/ConsentPop.h"
#include "platform/consent/IAuthentication.h"

#include <ctime>
#include <memory>

namespace cafe {

// Which days are special. Every day is written "20260501".
struct HolidayAndNotRestDay {
    std::vector<std::string> holiday;
    std::vector<std::string> notrestday; // days of a weekend on which people work

    bool MayPlay(const std::tm& day) const;

    RECORD(HolidayAndNotRestDay, holiday, notrestday)
};

// Minors may play from 20:00 to 20:59 on holidays, Fridays and weekends. At any other time this covers the game, and
// its button leaves it.
class Pop_NonageTip final : public ConsentPop<Pop_NonageTip> {
public:
    static constexpr int kGrownUp = 18;

    // Calls when the player may go on. A player without an identity counts as a minor, unless nobody could be asked.
    static void IfNeedOpen(std::shared_ptr<IAuthentication> saveAuthentication, std::shared_ptr<IServerTime> serverTime,
                           engine::Node* parent, Callback<> closeAction);
    static int CalculateAge(const std::string& idNumber);

    void Created() override;

private:
    static void IsNotNonageTimeOpen(std::int64_t now, engine::Node* parent, Callback<> closeAction);
    static void Open(engine::Node* parent, Callback<> closeAction);
    void OnBtn_KnowClick();

    Ref<engine::Button> Btn_Know;
    Callback<> closeAction_;

    FIELDS(Pop_NonageTip, engine::Component, Btn_Know)
};

// Looks again whenever the player comes back to the game.
class NonageChecker final : public Singleton<NonageChecker> {
public:
    static constexpr bool kOutlivesGame = true;

    void OnSingletonInit() override;

private:
    void Paused(bool isPaused);
};

} // namespace cafe
