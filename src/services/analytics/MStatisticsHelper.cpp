/*
 * Passes reports on to `AnalyticsGA`, and some of them also to `BDTrackAdapter` or the conversion
 * manager under other names. The account set by `TD_SetAcount` opens the way for levels and goes
 * into order ids. A film is treated as a purchase: `TD_ChargeRequest` makes the order id, and
 * `TD_ChargeSuccess` closes the order by that id.
 */
#include "services/analytics/MStatisticsHelper.h"

#include "engine/base/Random.h"
#include "platform/Tools.h"
#include "services/analytics/AnalyticsGA.h"
#include "services/analytics/ConversionTrackers.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"

namespace cafe {
namespace {

std::string ConversionId(const std::string& id) {
    constexpr std::pair<std::string_view, std::string_view> kIds[] = {
        {"看广告得奖励", "cv_lookAd"}, {"存档异常", "cv_archiveAbnormal"},       {"服务器时间异常", "cv_timeError"},
        {"开启通知", "cv_enableNoti"}, {"通过通知进入游戏", "cv_enterFromNoti"},
    };
    for (const auto& [ours, theirs] : kIds) {
        if (ours == id) {
            return std::string(theirs);
        }
    }
    // An id that isn't in the table, such as "天梯赛赛事", goes out unchanged.
    return id;
}

} // namespace

void MStatisticsHelper::TD_SetAcount() {
    Instance().account_ = Tools::GetDeviceID();
}

void MStatisticsHelper::TD_Level(int level) {
    constexpr std::string_view kHighestLevel = "TD_LevelCache";
    if (!HasAccount()) {
        return;
    }
    auto& saved = GameDataManager::Record<TempUserData>();
    // The highest level told so far is kept in the saves. With 5 saved, 5 is dropped and 6 is
    // sent; with nothing saved it counts as 0, so 0 is never sent.
    if (ExtendMethods::ToInt(saved.Get(kHighestLevel, "0")) >= level) {
        return;
    }
    AnalyticsGA::SetLevel(level);
    BDTrackAdapter::updateLevelEventWithLevel(level);
    saved.Set(kHighestLevel, level);
}

void MStatisticsHelper::TD_Event(Text id, Text key, const PropertyValue& value) {
    AnalyticsGA::OnEvent(id, {{key, value}});
    if (conversionManager != nullptr) {
        // One key has its own name on the other side; the rest become "reason".
        conversionManager(ConversionId(id), {{key == "触发方式" ? "chufafangshi" : "reason", value}});
    }
}

std::string MStatisticsHelper::TD_ChargeRequest(Text contentID) {
    const std::optional<std::string>& account = Instance().account_;
    // Works before an account is set, by asking for the device's id. The random part helps to tell
    // apart orders made at the same timestamp.
    const std::string orderID = Format("{}-{}-{}", account ? *account : Tools::GetDeviceID(),
                                       GameDataManager::NowTimeStamp(), engine::Random::Get().Int(0, 100'000));
    AnalyticsGA::OnChargeRequest(orderID, contentID, 1.0, "CNY", 1.0, "AliPay");
    return orderID;
}

void MStatisticsHelper::TD_ChargeSuccess(Text orderID, Text contentID) {
    AnalyticsGA::purchaseEvent(orderID);
    BDTrackAdapter::purchaseEvent("play_ad", "ad", contentID, 1, "IOS", 1);
}

void MStatisticsHelper::BDT_ChargeRequest(Text contentID) {
    BDTrackAdapter::checkoutEvent("play_ad", "ad", contentID, 1, 1);
}

void MStatisticsHelper::TD_Mission_Begin(Text missionID) {
    AnalyticsGA::OnBegin(missionID);
}

void MStatisticsHelper::TD_Mission_Complete(Text missionID) {
    AnalyticsGA::OnCompleted(missionID);
}

} // namespace cafe
