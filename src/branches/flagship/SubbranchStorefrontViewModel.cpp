/*
 * Works out what a floor shows from the tables and the player's records, and puts right times that
 * a wrong clock left in them. GetModel first corrects the end of the works, then derives the state
 * and the start of the cycle from it, so that order matters. Reading a model can therefore change
 * and save records. Corrections wait until the server's time is known.
 */
#include "branches/flagship/SubbranchStorefrontViewModel.h"

#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/Saturating.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

using State = SubbranchStorefrontViewStateEnum;

// It is never closed for longer than its works take. A later end was noted under a wrong clock.
void SetEndOfWorksRight(SubbranchUserData_City_Storefront& floor) {
    std::int64_t now = 0;
    // Works of 300 seconds can't end later than 300 from now: at 1000 a noted end of 5000 becomes
    // 1300, while 1200 stays. Saving happens just on such a change, as this runs for the floors
    // once a second.
    if (GameDataManager::GetServerTimeStamp(now) && floor.buildEndTime > Plus(now, floor.buildTimeMax)) {
        floor.buildEndTime = Plus(now, floor.buildTimeMax);
        Subbranch::User().SaveData();
    }
}

// Its cycles begin when it is first seen ready. A moment after that was noted under a wrong clock.
std::int64_t CycleStart(int city, int floor, std::int64_t buildEndTime) {
    SubbranchStoreFrontAward& award = *Subbranch::GetStoreFrontAwardUserData(city, floor);
    std::int64_t now = 0;
    if (GameDataManager::GetServerTimeStamp(now)) {
        // During works the start may lie in the future, but not beyond their end. At 1000 with an
        // end of 1300, a start of 1300 is kept and one of 9000 becomes 1300. Zero means that none
        // was noted yet.
        const std::int64_t latest = std::max(now, buildEndTime);
        if (award.lastGetAwardTime == 0 || award.lastGetAwardTime > latest) {
            award.lastGetAwardTime = latest;
            GameDataManager::Record<SubbranchStoreFrontAwardUserData>().SaveData();
        }
    }
    return award.lastGetAwardTime;
}

} // namespace

// Also where the player isn't looking, or the works would take longer until he comes there.
AT_MOMENT(EachSecond, [] {
    for (SubbranchUserData_City& city : Subbranch::User().cities) {
        std::ranges::for_each(city.storefronts, &SetEndOfWorksRight);
    }
});

SubbranchStorefrontViewModel SubbranchStorefrontViewModel::GetModel(int city, int floor) {
    SubbranchStorefrontViewModel model;
    model.city = city;
    model.index = floor;
    const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(city, floor);
    auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
    // The model is filled in stages, and an early return leaves the rest at its defaults. Without
    // a table row, or without a record, the floor stays at Lock.
    if (config == nullptr) {
        return model;
    }
    model.reputation = config->NeedReputation;
    if (data == nullptr) {
        return model;
    }
    model.level = data->level;
    model.state = State::Build;
    if (!data->hasBuild) {
        return model;
    }
    // Comes before the state and the cycle start, since both are derived from this end.
    SetEndOfWorksRight(*data);
    model.state = data->buildEndTime > GameDataManager::NowTimeStamp() ? State::Building : State::Normal;
    model.store = Subbranch::GetStorefonrtConfig(data->id);
    model.buildEndTime = data->buildEndTime;
    model.buildTimeMax = data->buildTimeMax;
    model.levelupPrice = SubbranchFormula::GetlevelupPrice(*config, data->level);
    model.lastGetAwardTime = CycleStart(city, floor, data->buildEndTime);
    model.placeAwardDelay = SubbranchFormula::GetSecondDelay(*config, data->level);
    model.perAward = SubbranchFormula::GetPerAwardWithBuff(city, floor);
    std::int64_t now = 0;
    // A cycle begun at 1000 with a delay of 60 is full from 1060 on. During works the start is
    // still ahead, so the difference is negative and nothing is full; a start of 0 means that no
    // time was known.
    model.isPlaceAwardFull = model.lastGetAwardTime != 0 && GameDataManager::GetServerTimeStamp(now) &&
                             Minus(now, model.lastGetAwardTime) >= model.placeAwardDelay;

    if (const auto* const placing = SubbranchShopManagerUtility::GetUsing(city, floor)) {
        model.managerID = placing->id;
        const auto skill = SubbranchShopManagerUtility::GetSkill(placing->id);
        // A manager with another skill still runs the floor and collects, but adds nothing. With a
        // fitting one a multiple of 1.5 gives (1.5 - 1) * 100, so 50 percent.
        if (skill && model.store != nullptr && skill->skillBenefit == model.store->StoreType) {
            model.buff = (skill->GetSkillDiamondBenefitMultiple() - 1) * 100;
        }
    }
    return model;
}

// Takes the level the floor has now, not the one it is to reach. The first condition goes before
// the second, so the player is told one at a time; without a gate for that level nothing is
// missing.
std::optional<ConditionView> SubbranchStorefrontViewModel::MissingForNextLevel(int city, int floor, int level) {
    if (const auto* const gate = GameDataManager::SubbranchCfgs().FindGate(city, floor, level)) {
        for (const ConditionView& condition :
             {ConditionView(gate->CondType1, gate->CondValue1), ConditionView(gate->CondType2, gate->CondValue2)}) {
            if (!ConditionHelper::IsMeetCondition(condition)) {
                return condition;
            }
        }
    }
    return std::nullopt;
}

} // namespace cafe
