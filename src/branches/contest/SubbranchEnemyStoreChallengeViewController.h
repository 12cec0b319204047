#pragma once

#include "branches/contest/SubbranchEnemyStoreChallengeView.h"
#include "branches/contest/SubbranchPKViewController.h"

namespace cafe {

// The pop in front of a rival's store, and what a contest against it changes.
class SubbranchEnemyStoreChallengeViewController final
    : public SubbranchScreen<SubbranchEnemyStoreChallengeViewController, SubbranchEnemyStoreChallengeView> {
public:
    void Open(const SubbranchEnemyStoreChallengeViewModel& model);

private:
    friend class Singleton<SubbranchEnemyStoreChallengeViewController>;
    SubbranchEnemyStoreChallengeViewController() = default;

    void MOnClick();
    void OnPKEnd(PKResultClickBtn how);
    void MBeatEnemy();
    void ShowWin();

    SubbranchEnemyStoreChallengeViewModel Model;
    Callback<> showPrizes_; // of the contest that was won
};

} // namespace cafe
