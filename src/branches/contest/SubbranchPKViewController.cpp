/*
 * Opens the contest screen and reports back when it closes. The end callback doubles as the sign
 * that a contest is running: Open sets it, OnPKEnd empties it, and both check it first.
 */
#include "branches/contest/SubbranchPKViewController.h"

#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "services/analytics/MStatisticsHelper.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

void SubbranchPKViewController::Open(SubbranchPKViewModel pkModel, const Callback<>& onWon, PKEndCall action) {
    if (IsPlaying()) {
        return;
    }
    Model = std::move(pkModel);
    // Set before the bundle is loaded, so a second Open during the loading is turned away.
    PKEndCall_ = std::move(action);
    MEventCentre::Broadcast(MEventType::OnSubbranchPK);
    const auto show = [this, onWon] {
        Show(SubbranchScreenKind::Window, Subbranch::ab_pk, [this, onWon] {
            MAudioManager::Instance().PlayBGM("BGM_EsportsPK");
            View->RefreshView(Model, onWon, {this, &SubbranchPKViewController::OnPKEnd});
        });
    };
    // Where the managers' clothes are.
    AssetBundleManager::Instance().LoadAssetbundleAsync(Subbranch::ab_global, {this, show});
}

void SubbranchPKViewController::OnPKEnd(PKResultClickBtn how) {
    if (!IsPlaying()) {
        return;
    }
    MAudioManager::Instance().ResumeBGM("BGM_InGame");
    Close();
    const bool isWin = how == PKResultClickBtn::Succ;
    // Emptied before the call, so the receiver can open the next contest from within it.
    std::exchange(PKEndCall_, {})(how);
    // Won debris contests aren't counted here; lost ones are.
    if (!isWin || !Model.isDebris) {
        MStatisticsHelper::TD_Event("分店难度", Format("{}_{}", Subbranch::CityName(Model.city), Model.branchPkCfg.ID),
                                    isWin ? "胜" : "败");
    }
}

} // namespace cafe
