/*
 * Works out income that gathers over time and pays it out. The award classes hold no state: they
 * reach into the player's record and take rates and limits from the decorations. CheckAwardCount
 * turns the seconds since the last look into whole units plus a fraction, SetClaim empties the
 * store, and ClaimAwards joins the two and gives the goods. All times come from the server's
 * clock, and without it neither counting nor claiming goes ahead.
 */
#include "hall/income/PlaceAward.h"

#include "api/Income.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/events/HallEvents.h"
#include "core/kinds/AffectTypeEnum.h"
#include "goods/AwardHelper.h"
#include "goods/GoodsID.h"
#include "hall/decorations/HallDecController.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

UserDataModel& Player() {
    return GameDataManager::Record<UserDataModel>();
}

// The tables speak of minutes.
float PerSecond(AffectTypeEnum perMinute) {
    // Converted before dividing, so fractions survive: 90 a minute gives 1.5 a second.
    return static_cast<float>(HallDecController::GetPurchasedAwardTotal(perMinute)) / 60;
}

} // namespace

PlaceAwardUserData& HallPlaceAward::Data() const {
    return Player().HallPlaceAward;
}
float HallPlaceAward::GetPerSecondAward() const {
    return PerSecond(AffectTypeEnum::placeAward);
}
std::int64_t HallPlaceAward::GetLimitAwardCount() const {
    return HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::placeAwardLimit);
}
void HallPlaceAward::SaveData() const {
    Player().SaveData();
}

PlaceAwardUserData& VIPPlaceAward::Data() const {
    return Player().VIPPlaceAward;
}
float VIPPlaceAward::GetPerSecondAward() const {
    return PerSecond(AffectTypeEnum::vipPlaceAward);
}
std::int64_t VIPPlaceAward::GetLimitAwardCount() const {
    constexpr std::int64_t kLeast = 5;
    // A total of 3 from the decorations still leaves room for 5.
    return std::max(kLeast, HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::vipPlaceAwardLimit));
}
void VIPPlaceAward::SaveData() const {
    Player().SaveData();
}

// ---- counting

std::optional<std::int64_t> PlaceAwardExtendMethod::CheckAwardCount(const IPlaceAward& award,
                                                                    std::int64_t needMinClaimDelaySecond) {
    PlaceAwardUserData& data = award.Data();
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return std::nullopt;
    }
    if (data.lastSyncAwardTimestamp <= 0) {
        // A first look starts the count, so no time has passed yet.
        data.lastSyncAwardTimestamp = now;
    }
    if (now < data.lastClaimTimestamp) {
        Log::w(Format("==领取收益时间异常,当前时间{},上次领取时间{}", now, data.lastClaimTimestamp));
        // A claim that lies in the future would block counting until the clock caught up. With 0
        // here the delay below is over, and gathering starts again from now.
        data.lastClaimTimestamp = 0;
        data.lastSyncAwardTimestamp = now;
        award.SaveData();
    }
    if (Minus(now, data.lastClaimTimestamp) < needMinClaimDelaySecond) {
        // The sync time stays where it was, which is what keeps them.
        return std::nullopt; // these seconds count with the next look
    }
    std::int64_t elapsed = Minus(now, data.lastSyncAwardTimestamp);
    elapsed = elapsed < 0 ? 1 : elapsed; // the clock was set back
    if (const std::int64_t limit = award.GetLimitPlaceSecond(); limit != -1) {
        elapsed = std::min(elapsed, std::max<std::int64_t>(0, limit));
    }
    if (elapsed > 0) {
        // With 0.4 left over, a rate of 0.5 and 15 seconds, this gives 7.9: 7 join awardCount and
        // 0.9 waits. Exactly 1 waits as well, and the clamp lets it through next time.
        data.tempAwardCount =
            std::clamp(data.tempAwardCount, 0.0F, 1.0F) + award.GetPerSecondAward() * static_cast<float>(elapsed);
        if (data.tempAwardCount > 1) {
            const float whole = std::trunc(data.tempAwardCount);
            data.awardCount = Plus(data.awardCount, static_cast<std::int64_t>(whole));
            data.tempAwardCount -= whole;
        }
        if (const std::int64_t limit = award.GetLimitAwardCount(); limit != -1) {
            // What goes beyond the limit is lost, for the sync time moves on regardless.
            data.awardCount = std::clamp<std::int64_t>(data.awardCount, 0, std::max<std::int64_t>(0, limit));
        }
        data.lastSyncAwardTimestamp = now;
    }
    return data.awardCount;
}

bool PlaceAwardExtendMethod::SetClaim(const IPlaceAward& award) {
    std::int64_t now = 0;
    // The time is fetched before anything is touched, so a failure leaves the record as it was.
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    award.Data().lastClaimTimestamp = now;
    award.Data().awardCount = 0;
    award.SaveData();
    return true;
}

std::int64_t PlaceAwardExtendMethod::GetLastClaimPlaceAwardTimeStamp(const IPlaceAward& award) {
    PlaceAwardUserData& data = award.Data();
    if (std::int64_t now = 0; data.lastClaimTimestamp == 0 && GameDataManager::GetServerTimeStamp(now)) {
        // Noted in memory without saving.
        data.lastClaimTimestamp = now;
    }
    return data.lastClaimTimestamp;
}

int PlaceAwardExtendMethod::GetSecondToFull(const IPlaceAward& award) {
    const std::int64_t limitSeconds = award.GetLimitPlaceSecond(), limitCount = award.GetLimitAwardCount();
    if (limitCount == -1) {
        return static_cast<int>(std::clamp<std::int64_t>(limitSeconds, -1, std::numeric_limits<int>::max()));
    }
    // No answer counts as an empty store, which gives the time for a whole fill.
    const std::int64_t count = CheckAwardCount(award).value_or(0);
    const float rate = award.GetPerSecondAward();
    // A limit of 100 with 40 waiting at 0.5 a second gives 120 seconds; a limit of 90 seconds
    // would cut that to 90. Without income the result is 0, as nothing more can gather.
    double seconds = rate > 0 ? static_cast<double>(limitCount - count) / static_cast<double>(rate) : 0;
    if (limitSeconds != -1) {
        seconds = std::min(seconds, static_cast<double>(limitSeconds));
    }
    return static_cast<int>(std::clamp<double>(seconds, 0, std::numeric_limits<int>::max()));
}

namespace {

struct IncomeAnswers final : api::Income {
    int SecondsToFull() const override { return PlaceAwardExtendMethod::GetSecondToFull(HallPlaceAward()); }
};
ANSWERS(Income, IncomeAnswers);

} // namespace

// ---- taking it

const IPlaceAward& GetPlaceAwardOperation::Award() const {
    static const HallPlaceAward hall;
    static const VIPPlaceAward vip;
    // The cast gives both branches one type; the two classes have only their base in common.
    return m_AwardType == AwardType::Hall ? static_cast<const IPlaceAward&>(hall) : vip;
}

bool GetPlaceAwardOperation::ClaimAwards() {
    const IPlaceAward& award = Award();
    // The answer is not needed, since the stored count is read next. Soon after a claim the look
    // adds nothing, and that count stands as it is.
    PlaceAwardExtendMethod::CheckAwardCount(award);
    const std::int64_t amount = Times(award.Data().awardCount, m_MulAward);
    // The amount is worked out above because this sets the count to 0. Paying comes after it, so a
    // failed claim gives nothing away.
    if (!PlaceAwardExtendMethod::SetClaim(award)) {
        return false;
    }
    const bool isHall = m_AwardType == AwardType::Hall;
    const DefaultGoods goods(isHall ? GoodsID::ID_GOLD : GoodsID::ID_VIPGOLD, amount);
    AwardHelper::GetAwardByGoods(goods);
    UIManager::Award(ExtendMethods::ToLanguage("Msg_GetPlaceAward_Format1", AwardHelper::GetAwardsString({goods}, "")));
    if (isHall) {
        MEventCentre::Broadcast(MEventType::EarnHallPlaceAwardGold, EarnHallPlaceAwardGoldArgs(amount));
    }
    return true;
}

} // namespace cafe
