/*
 * Leads from the flagship screen to the rivals of the city shown there, and updates the bubble
 * with their waiting diamonds each second. A tap and a mission open the map through the same
 * helper, which does nothing without a current city. The mission also hands over a call that makes
 * the map point at a target.
 */
#include "branches/rivals/FuncButton_Subbranch_EnemyStore.h"

#include "api/Guide.h"
#include "branches/EachSecond.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_EnemyStore);

namespace {

void OpenMap(const Callback<>& showCall) {
    auto& flagship = SubbranchFlagshipStoreViewController::Instance();
    if (const std::optional<int> city = flagship.CurrentCity()) {
        api::Guide::Get().HideHandTip();
        SubbranchEnemyStoreMapViewController::Instance().OpenView(
            *city, {&flagship, &SubbranchFlagshipStoreViewController::CloseView}, showCall);
    }
}

} // namespace

void FuncButton_Subbranch_EnemyStore::Shown() {
    FuncButton::Shown();
    StartRoutine(EachSecond({this, &FuncButton_Subbranch_EnemyStore::MTick}));
}

void FuncButton_Subbranch_EnemyStore::MTick() {
    const std::optional<int> city = SubbranchFlagshipStoreViewController::Instance().CurrentCity();
    std::int64_t now = 0;
    // Without a city or the server's time, the bubble keeps what it last showed.
    if (!city || !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const std::int64_t waiting = SubbranchPlaceAwardUtility::GetPerCityEnemyStoreAwardTargetTime(*city, now);
    // The test for more than 0 matters when the limit is 0: 0 >= 0 alone would show an empty city
    // as full.
    const bool isFull = waiting > 0 && waiting >= SubbranchPlaceAwardUtility::GetCityEnemyAwardLimit(*city);
    const std::string_view state = isFull ? "Flagship_CollectTip_Loop" : "Flagship_CollectTip_Idle";
    // Starting the animation again each second would throw the loop back to its beginning.
    if (!anim->IsPlaying(state)) {
        anim->Play(state);
    }
    amountTxt->SetText(ExtendMethods::ToBigNumStr(waiting));
}

void FuncButton_Subbranch_EnemyStore::OnClickButton() {
    OpenMap({});
}

void FuncButton_Subbranch_EnemyStore::Click(bool isDebris) {
    auto& map = SubbranchEnemyStoreMapViewController::Instance();
    // The map is captured by reference, since it is the shared instance; isDebris is copied,
    // because the call may run after this function has returned.
    OpenMap({&map, [&map, isDebris] { map.PointAtNextStore(isDebris); }});
}

} // namespace cafe
