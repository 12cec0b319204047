/*
 * Keeps the stamina and tells listeners about it. Reads and changes go through Stamina, which
 * first brings the record up to date. A timer compares the present state with the last one told
 * and passes on a difference; it runs from the first listener to the last. Adding and paying end
 * in Changed, which shows a message, tells the listeners without waiting for the timer, and saves.
 */
#include "branches/stamina/SubbranchHpController.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/TimerManager.h"
#include "startup/Moments.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

using Points = UserDataRecoverPointByTimeExtendMethods;

constexpr std::string_view kTick = "SubbranchHpControllerTick";

// With what came back while nobody looked.
Subbranch_Hp& Stamina() {
    Subbranch_Hp& hp = Subbranch::User().hp;
    Points::UpdateInfo(hp);
    return hp;
}

} // namespace

// Apart from kTick, so it goes on while nobody listens to the stamina.
AT_MOMENT(EachSecond, [] {
    SubbranchUserData& user = Subbranch::User();
    Points::GoOnAfterWrongClock(user.hp);
    std::ranges::for_each(user.cities, &Points::GoOnAfterWrongClock); // their tries against rivals
});

int SubbranchHpController::Count() {
    // The cast drops a fraction: 4.9 points count as 4.
    return static_cast<int>(Stamina().current);
}

SubbranchHpController::HpTimeRemainInfo SubbranchHpController::Look() {
    Subbranch_Hp& hp = Stamina();
    return {static_cast<int>(hp.current), Subbranch::Setting().PowerLimit, Points::RecoverTimeRemain(hp)};
}

void SubbranchHpController::StartTrace(const OnValueChanged& onValueChanged) {
    // A listener that isn't accepted mustn't raise m_RequestCount, or the timer would outlive the
    // last one.
    if (!m_OnValueChanged.Add(onValueChanged)) {
        return;
    }
    if (m_RequestCount++ == 0) {
        TimerManager::Instance().AddTimerRepeat(kTick, 1, {this, &SubbranchHpController::Tick});
    }
    // Stored as told, so that the next Tick stays silent unless something has changed since.
    told_ = Look();
    onValueChanged(told_);
}

void SubbranchHpController::EndTrace(const OnValueChanged& onValueChanged) {
    // The count drops only if the listener was really removed; an extra EndTrace can't stop the
    // clock for the others.
    if (m_OnValueChanged.Remove(onValueChanged) && --m_RequestCount == 0) {
        TimerManager::Instance().Destroy(kTick);
    }
}

void SubbranchHpController::Tick() {
    // The countdown is compared as well, so listeners hear of its changes while the points stay
    // the same.
    if (const HpTimeRemainInfo now = Look(); now != told_) {
        told_ = now;
        m_OnValueChanged(told_);
    }
}

bool SubbranchHpController::Add(int n) {
    if (!Points::AddCurrentValue(Stamina(), static_cast<float>(n))) {
        return false;
    }
    Changed("体力+{0}", n);
    return true;
}

bool SubbranchHpController::Release(int n) {
    return Pay(n, "体力-{0}");
}

bool SubbranchHpController::ReleasePoint(int n) {
    if (n < 0) {
        LLog::e("分店", "ReleasePoint Must Give negative number");
        return false;
    }
    return Pay(n, "Msg_ReleaseSubbranchHp_Format1");
}

bool SubbranchHpController::Pay(int n, std::string_view messageFormat) {
    // Stamina comes up to date first, so points that have just come back can be spent.
    if (!Points::ReleasePoint(Stamina(), static_cast<float>(n))) {
        return false;
    }
    Changed(messageFormat, n);
    return true;
}

void SubbranchHpController::Changed(std::string_view messageFormat, int n) {
    UIManager::ShowMessageCenter(ExtendMethods::ToLanguage(messageFormat, n));
    // Before saving, because Tick also brings the record up to date.
    Tick(); // from now on what is missing comes back
    Subbranch::User().SaveData();
}

} // namespace cafe
