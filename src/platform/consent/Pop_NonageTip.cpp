/*
 * Keeps minors out of the game outside the hour that is open to them. IfNeedOpen works out the age
 * from the ID number and lets adults go on; for others IsNotNonageTimeOpen looks at the hour first
 * and then at the calendar of holidays, which comes from the settings, from today's stored copy or
 * from the network. If the answer is no, or there is no calendar, the tip opens and its button
 * exits the game. NonageChecker repeats all this when the player returns.
 */
#include "platform/consent/Pop_NonageTip.h"

#include "core/KeyValueTools.h"
#include "core/TimeHelper.h"
#include "engine/Engine.h"
#include "platform/DelayCallAction.h"
#include "platform/HttpRequest.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/consent/AuthenticationAsset.h"
#include "platform/consent/Authentication_Flow.h"
#include "platform/consent/DefaultAuthentication.h"
#include "platform/consent/Pop_Authentication.h"

namespace cafe {

COMPONENT(Pop_NonageTip);

namespace {

constexpr std::string_view kCalendar = "HolidayAndNotRestDay";
constexpr int kOpenHour = 20;

// Good for the day on which it came.
struct LocalHolidayAndNotRestDay {
    std::int64_t getTime = 0;
    // The answer as it came; it is parsed again on each reading.
    std::string msg;

    RECORD(LocalHolidayAndNotRestDay, getTime, msg)
};

std::string DayOf(std::int64_t now) {
    return DateTimeExtension::ToText(TimeHelper::ConvertIntDatetime(now), "%Y%m%d");
}

std::optional<HolidayAndNotRestDay> ReadCalendar(const std::string& text) {
    // An answer that isn't a JSON object, such as an error page, counts as no calendar and never
    // reaches FromJson.
    const bool isObject = JsonValue::IsObject(text);
    return isObject ? JsonUtil::FromJson<HolidayAndNotRestDay>(text, kCalendar) : std::nullopt;
}

std::optional<HolidayAndNotRestDay> StoredCalendar(std::int64_t now) {
    const auto stored = KeyValueTools::GetString<LocalHolidayAndNotRestDay>(kCalendar);
    // A copy from another day is ignored, so the calendar is fetched anew on the first need of
    // each day.
    return stored && DayOf(stored->getTime) == DayOf(now) ? ReadCalendar(stored->msg) : std::nullopt;
}

} // namespace

bool HolidayAndNotRestDay::MayPlay(const std::tm& day) const {
    const std::string date = DateTimeExtension::ToText(day, "%Y%m%d");
    const auto has = [&](const std::vector<std::string>& days) {
        return std::find(days.begin(), days.end(), date) != days.end();
    };
    const bool isWeekend = day.tm_wday == 0 || day.tm_wday >= 5; // it begins on Friday
    // A holiday wins even if the same date is also listed in notrestday. A Friday, Saturday or
    // Sunday listed only there is closed.
    return has(holiday) || (isWeekend && !has(notrestday));
}

int Pop_NonageTip::CalculateAge(const std::string& idNumber) {
    // A missing or malformed number gives age 0, which callers treat as a minor.
    if (!Pop_Authentication::CheckChinaIDCardNumberFormat(idNumber)) {
        return 0;
    }
    const int birth = ExtendMethods::ToInt(std::string_view(idNumber).substr(6, 8));
    const int today = ExtendMethods::ToInt(DayOf(Tools::GetNowTimeStamp()));
    // For a birth on 20080502, the day 20260501 gives 179999 / 10000 = 17, and one day later
    // 180000 / 10000 = 18.
    return (today - birth) / 10000; // years stand in front of months and days
}

void Pop_NonageTip::IfNeedOpen(std::shared_ptr<IAuthentication> saveAuthentication,
                               std::shared_ptr<IServerTime> serverTime, engine::Node* parent, Callback<> closeAction) {
    // Using the instance is enough to bring the checker to life, so checks on return begin with
    // the first call here.
    NonageChecker::Instance();
    if (instance() != nullptr) {
        return;
    }
    const std::string idNumber = saveAuthentication != nullptr ? saveAuthentication->GetIDNumber() : "";
    const auto asset = AuthenticationAsset::GetConfig();
    // Without a number the player passes only if no service is set up. If there is one, he goes on
    // below with age 0.
    const bool isUnknown = idNumber.empty() && (!asset || !asset->HasService());
    if (!isUnknown && !Tools::IsGetServerTime()) { // the device may say any hour, and any year
        // Tries again every half second while the server's time is missing. The parent is held
        // through a Ref, since its node may be gone by then.
        DelayCallAction::DelayStart(0.5F, {[=, place = Ref<engine::Node>(parent)] {
                                        IfNeedOpen(saveAuthentication, serverTime, place.Get(), closeAction);
                                    }});
    } else if (isUnknown || CalculateAge(idNumber) >= kGrownUp) {
        closeAction();
    } else {
        IsNotNonageTimeOpen(serverTime->GetServerTime(), parent, std::move(closeAction));
    }
}

void Pop_NonageTip::IsNotNonageTimeOpen(std::int64_t now, engine::Node* parent, Callback<> closeAction) {
    const std::tm time = TimeHelper::ConvertIntDatetime(now);
    // Outside the open hour no calendar can help, so none is fetched: 19:59 and 21:00 both lead
    // straight to the tip.
    if (time.tm_hour != kOpenHour) {
        Open(parent, std::move(closeAction));
        return;
    }
    // Holds copies of the time and the callback, because it may run after this method has
    // returned. A missing calendar counts as a no.
    const auto decide = [time, closeAction](const std::optional<HolidayAndNotRestDay>& calendar, engine::Node* where) {
        if (calendar && calendar->MayPlay(time)) {
            closeAction();
        } else {
            Open(where, closeAction);
        }
    };
    const std::string host = AuthenticationAsset::GetConfig().value_or(AuthenticationAsset()).calendarHost;
    if (host.empty()) {
        decide(Settings::Read<HolidayAndNotRestDay>(std::string(kCalendar)), parent);
        return;
    }
    if (const auto stored = StoredCalendar(now)) {
        decide(stored, parent);
        return;
    }
    WWWRequest::IRequest(host + "/api/getHolidayDate.php",
                         {[now, decide, place = Ref<engine::Node>(parent)](const std::string& text) {
                             const auto calendar = ReadCalendar(text);
                             if (calendar) { // anything else is asked for again next time
                                 // Stored under the time at which the check began, the same one
                                 // that decide judges by.
                                 KeyValueTools::SetString(kCalendar, LocalHolidayAndNotRestDay{now, text});
                             }
                             decide(calendar, place.Get());
                         }});
}

void Pop_NonageTip::Open(engine::Node* parent, Callback<> closeAction) {
    if (instance() != nullptr) { // the player came back twice before the calendar did
        return;
    }
    Pop_NonageTip& tip = Make("Pop_NonageTip", parent);
    tip.closeAction_ = std::move(closeAction);
    tip.GetNode().SetActive(true);
}

void Pop_NonageTip::Created() {
    Btn_Know->onClick.Add(this, &Pop_NonageTip::OnBtn_KnowClick);
}

void Pop_NonageTip::OnBtn_KnowClick() {
    End();
    // The callback gets its turn before the game exits.
    closeAction_();
    Tools::ExitGame();
}

void NonageChecker::OnSingletonInit() {
    engine::Engine::Get().paused.Add(this, &NonageChecker::Paused);
}

void NonageChecker::Paused(bool isPaused) {
    // The event comes both on leaving and on coming back; only the return matters.
    if (isPaused) {
        return;
    }
    auto player = std::make_shared<DefaultAuthentication>();
    // IfNeedOpen would take a missing number for a minor where a service is set up, and so cover
    // the game for somebody still at the identity dialog.
    if (!player->GetIDNumber().empty()) {
        Pop_NonageTip::IfNeedOpen(player, std::make_shared<DefaultServerTime>(), Authentication_Flow::RootTransform(),
                                  {});
    }
}

} // namespace cafe
