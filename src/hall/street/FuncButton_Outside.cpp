/*
 * Runs the hall's button to the street and makes it shine while flyers are left. Each step asks
 * OutsideController for the count, which refills the store and fires an event on a change; that
 * event starts or stops the shine.
 */
#include "hall/street/FuncButton_Outside.h"

#include "engine/templates/ComponentType.h"
#include "hall/street/OutsideController.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

COMPONENT(FuncButton_Outside);

void FuncButton_Outside::Started() {
    FuncButton::Started();
    AssetBundleManager::Instance().LoadAssetbundleAsync(OutsideController::kBundle); // before the first tap
}

void FuncButton_Outside::Shown() {
    FuncButton::Shown();
    OutsideController::Instance().onFlyerCountChanged.Add(this, &FuncButton_Outside::OnFlyerCountChanged);
    // The event only tells of later changes, so the present count is applied by hand.
    OnFlyerCountChanged();
}

void FuncButton_Outside::Hidden() {
    FuncButton::Hidden();
    // The controller may already be gone at shutdown, and Instance is not asked for then.
    if (OutsideController::Exists()) {
        OutsideController::Instance().onFlyerCountChanged.Remove({this, &FuncButton_Outside::OnFlyerCountChanged});
    }
}

// Flyers come back only when somebody counts them.
void FuncButton_Outside::Step() {
    OutsideController::Instance().GetFlyerCount();
}

void FuncButton_Outside::OnFlyerCountChanged() {
    if (OutsideController::Instance().GetFlyerCount() > 0) {
        m_Shiny->Play();
    } else {
        m_Shiny->Stop();
    }
}

void FuncButton_Outside::OnClickButton() {
    OutsideController::Instance().OpenOutView();
}

} // namespace cafe
