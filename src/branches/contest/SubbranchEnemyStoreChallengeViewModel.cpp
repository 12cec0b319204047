/*
 * Joins a rival's store with its contest from the tables into one model for the pop and for the
 * contest itself.
 */
#include "branches/contest/SubbranchEnemyStoreChallengeViewModel.h"

#include "branches/Subbranch.h"
#include "config/tables/BranchPKCfgs.h"
#include "core/LLog.h"
#include "startup/GameDataManager.h"

namespace cafe {

SubbranchEnemyStoreChallengeViewModel SubbranchEnemyStoreChallengeViewModel::Get(int city, int enemyStoreIndex) {
    SubbranchEnemyStoreChallengeViewModel model;
    model.city = city;
    model.enemyStoreIndex = enemyStoreIndex;
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, enemyStoreIndex);
    const BranchPKCfg* const contest =
        store != nullptr ? GameDataManager::BranchPKCfgs().FindConfig(store->PKID) : nullptr;
    if (contest == nullptr) {
        // The caller still gets a model, with the city and the index set, a price of 0 and no
        // prizes, opponents or rounds.
        LLog::e("分店", Format("{} {} has no contest", Subbranch::CityName(city), enemyStoreIndex));
        return model;
    }
    model.topicName = store->Name;
    model.illustrationResName = store->IconName;
    // Three pairs of kind and value, handed over flat in one list.
    model.awards = DefaultGoods::Parse({contest->AwardType, contest->Value, contest->AwardType2, contest->Value2,
                                        contest->AwardType3, contest->Value3});
    model.hpPrice = contest->HPPrice;
    model.branchPkCfg = *contest;
    return model;
}

} // namespace cafe
