/*
 * Builds the model of a contest, either against a rival's store or for debris, and the list of the
 * player's managers who can fight. Both kinds take rounds and opponents from a rival's contest in
 * the tables, but debris gives the opponents other looks and varied strengths. Opponents are kept
 * in the order of their ids, by which the view finds the one for each round.
 */
#include "branches/contest/SubbranchPKViewModel.h"

#include "branches/Subbranch.h"
#include "branches/contest/SubbranchEnemyStoreChallengeViewModel.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/EnemyShopMgrCfgs.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendLists.h"
#include "core/FindAt.h"
#include "core/LLog.h"
#include "startup/GameDataManager.h"

namespace cafe {

using ExtendMethods::ToInt;
using ExtendMethods::ToLanguage;

namespace {

using Member = SubbranchPKViewModel::Member;

PKShopMemberInfo MakeEnemy(const EnemyShopMgrCfg& enemy, const ::CustomerCfg* looks) {
    PKShopMemberInfo info;
    info.lv = enemy.Level;
    info.rank = static_cast<SubbranchShopManagerRankEnum>(enemy.Rank);
    info.Business = enemy.Business;
    info.Negotiate = enemy.Negotiate;
    info.Management = enemy.Management;
    // He can still fight, as level, rank and strengths are set by now; he just has no name, icon
    // or figure.
    if (looks == nullptr) {
        LLog::e("", "==敌人配置关联的普通顾客信息获取失败:" + enemy.CharacterID);
        return info;
    }
    info.name = ToLanguage(looks->nameid());
    info.iconResName = looks->itemicon();
    info.prefabName = looks->itemprefab();
    return info;
}

// Somebody whom the tables don't know has no strength, and loses.
const EnemyShopMgrCfg& FindEnemy(const std::string& id) {
    // Static, because a reference to it is returned and has to outlive the call.
    static const EnemyShopMgrCfg kNobody;
    const EnemyShopMgrCfg* const enemy = GameDataManager::EnemyShopMgrCfgs().FindConfig(id);
    if (enemy == nullptr) {
        LLog::e("", "==敌人配置获取失败:" + id);
    }
    return enemy != nullptr ? *enemy : kNobody;
}

// The table must have at least one level, which the caller checks, as the clamp needs a range that
// isn't empty.
Member MakeMember(const SubbranchShopManagerUserDataArgs& owned, const ShopManagerCfg& manager) {
    const int levels = static_cast<int>(manager.Lv.size());
    // Levels count from 1 and entries from 0. With ten levels, an owned level of 12 uses entry 9
    // and a level of 0 uses entry 0, while the level shown stays as owned.
    const ShopManagerCfg_Lv& level = manager.Lv.at(static_cast<std::size_t>(std::clamp(owned.level, 1, levels) - 1));
    return std::make_shared<PKShopMemberInfo>(PKShopMemberInfo{
        .ID = manager.ID,
        .name = ToLanguage(manager.Name),
        .lv = owned.level,
        .rank = static_cast<SubbranchShopManagerRankEnum>(manager.Rank),
        .Business = level.Business,
        .Negotiate = level.Negotiate,
        .Management = level.Management,
        .iconResName = manager.IconResName,
        .prefabName = manager.ItemPrefab,
    });
}

} // namespace

void SubbranchPKViewModel::SetSides(int ofCity, std::string_view enemyName) {
    city = ofCity;
    // The city must be in the tables, since the result is used without a check.
    const SubbranchCfg& config = *Subbranch::GetCityConfig(city);
    userCorvelName = Subbranch::GetFlagshipName(city);
    userSubbranchName = ToLanguage(config.CityNameID);
    enemyCorvelName = ToLanguage(enemyName);
    IconName = config.MapCityIconResName;
}

SubbranchPKViewModel SubbranchPKViewModel::AgainstRival(int city, int enemyStoreIndex) {
    const auto rival = SubbranchEnemyStoreChallengeViewModel::Get(city, enemyStoreIndex);
    SubbranchPKViewModel model;
    model.SetSides(city, rival.topicName);
    model.enemyHouse = rival.illustrationResName;
    model.branchPkCfg = rival.branchPkCfg;
    // An unknown id still adds an opponent, so the later ones keep their rounds.
    for (const std::string& id : model.branchPkCfg.EnemyIds) {
        const EnemyShopMgrCfg& enemy = FindEnemy(id);
        const ::CustomerCfg* const looks = GameDataManager::CustomerCfgs().FindConfig(enemy.CharacterID);
        model.enemyShopMemberList.push_back(MakeEnemy(enemy, looks));
    }
    return model;
}

// Takes the contest of the last rival unlocked in the city, or of the first one when the city has
// no user data. The given customers lend their looks in turn.
SubbranchPKViewModel SubbranchPKViewModel::ForDebris(int city, const std::vector<const ::CustomerCfg*>& looks) {
    const PkDebrisCfgs& place = *Subbranch::GetGathering(city);
    const SubbranchUserData_City* const own = Subbranch::GetCityUserData(city);
    SubbranchPKViewModel model;
    model.SetSides(city, place.Name);
    model.enemyHouse = "special_place";
    model.isDebris = true;
    model.branchPkCfg =
        SubbranchEnemyStoreChallengeViewModel::Get(city, own != nullptr ? own->GetLastUnlockEnemyIndex() : 0)
            .branchPkCfg;
    // The lower value is moved down by one: -5 and 10 give the bounds -6 and 10. Without exactly
    // two values the bounds are -1 and 0.
    const bool hasRange = place.RandomValue.size() == 2;
    const int low = hasRange ? ToInt(place.RandomValue[0]) - 1 : -1, high = hasRange ? ToInt(place.RandomValue[1]) : 0;
    const auto vary = [low, high](int& strength) {
        // Keeps a strength at 1 or more: 3 varied by -5 gives 1, not -2.
        strength = std::max(1, strength + engine::Random::Get().Int(low, high));
    };
    for (const std::string& id : model.branchPkCfg.EnemyIds) {
        // The size before adding is this opponent's own index, so the first gets the first look.
        // If there are fewer looks than opponents, the rest go without.
        const auto* const guise = FindAt(looks, static_cast<int>(model.enemyShopMemberList.size()));
        // The reference is good only until the next opponent is added, as the vector may move its
        // contents then.
        PKShopMemberInfo& enemy =
            model.enemyShopMemberList.emplace_back(MakeEnemy(FindEnemy(id), guise != nullptr ? *guise : nullptr));
        vary(enemy.Business);
        vary(enemy.Negotiate);
        vary(enemy.Management);
    }
    return model;
}

std::vector<PKEventType> SubbranchPKViewModel::Rounds() const {
    std::vector<PKEventType> rounds;
    for (const std::string& kind : branchPkCfg.RoundsType) {
        // The table holds the kinds as text, so "2" becomes the type with the number 2. The order
        // of the entries is the order of the rounds.
        rounds.push_back(static_cast<PKEventType>(ToInt(kind)));
    }
    return rounds;
}

std::vector<Member> SubbranchPKViewModel::GetUnLockShopMember(PKEventType sort) {
    // Made once and then kept, since the view marks the chosen ones on these objects and compares
    // them by pointer. New objects at each sorting would lose the team.
    if (members_.empty()) {
        for (const SubbranchShopManagerUserDataArgs& owned : SubbranchShopManagerUtility::User().mgrs) {
            const ShopManagerCfg* const manager = GameDataManager::ShopManagerCfgs().FindConfig(owned.id);
            // Managers whom the table doesn't know, or who have no levels there, are left out.
            if (manager != nullptr && !manager->Lv.empty()) {
                members_.push_back(MakeMember(owned, *manager));
            }
        }
    }
    // Sorts a copy of the pointers, so members_ stays in the order of ownership. Being stable, the
    // sort leaves equals in that order: strengths 5, 8, 5 become 8 and then the two fives as they
    // were.
    std::vector<Member> sorted = members_;
    std::ranges::stable_sort(sorted, std::ranges::greater(),
                             [sort](const Member& each) { return each->Strength(sort); });
    return sorted;
}

} // namespace cafe
