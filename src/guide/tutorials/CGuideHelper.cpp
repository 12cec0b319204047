/*
 * Holds a tutorial back until the main view is calm, then hands it to GuideManager.
 * CheckAndReadyToGuide queues a named routine for a tutorial that HasGuide doesn't report yet;
 * that routine waits frame by frame and then calls StartGuide. The pop and room checks can also be
 * used alone.
 */
#include "guide/tutorials/CGuideHelper.h"

#include "api/Branches.h"
#include "core/CoroutineManager.h"
#include "engine/input/Input.h"
#include "guide/GuideManager.h"
#include "services/adverts/FilmScreen.h"
#include "ui/BaseSceneNode.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/ScenesNavigation.h"
#include "ui/StackPopManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {
namespace {

// The rooms can be dragged once the player has been greeted, and not from the street. A finger that is down is busy
// with something else. Of two tutorials that wait, the second must find its own calm moment.
bool IsCalmForGuide() {
    return GameViewManager::IsOpen(GameViewName::GameView_Main) && ScenesNavigation::DragEnable() &&
           !ScenesNavHelper::IsDragingScene() && !TransitionTool::Instance()->IsCovering() &&
           !engine::Input::Get().IsDown() && !GuideManager::Instance().IsBusy();
}

} // namespace

void CGuideHelper::CheckAndReadyToGuide(GuideGroupType guide, bool noPop, WaitIf waitIf) {
    if (!GuideManager::HasGuide(guide)) {
        CoroutineManager::Instance().AddCoroutine(Format("{}_CheckAndReadyToGuide", engine::EnumName(guide)),
                                                  ICheckAndReadyToGuide(guide, noPop, std::move(waitIf)));
    }
}

engine::Routine CGuideHelper::ICheckAndReadyToGuide(GuideGroupType guide, bool noPop, WaitIf waitIf) {
    // Without a main view this returns at once, and the tutorial is started without a calm moment.
    co_await IWaitUntilMainViewOpen(noPop, waitIf);
    GuideManager::Instance().StartGuide(guide);
}

engine::Routine CGuideHelper::IWaitUntilMainViewOpen(bool noPop, WaitIf waitIf) {
    if (GameViewManager::Instance().GetActive(GameViewName::GameView_Main) == nullptr) {
        co_return;
    }
    // At least one frame passes, even if all is calm already. All conditions must hold in the same
    // frame; a pop that opens meanwhile makes it wait on.
    do {
        co_await engine::NextFrame{};
    } while (!IsCalmForGuide() || (noPop && HasPop()) || (waitIf && waitIf()) || FilmScreen::IsAnyShown());
}

engine::Routine CGuideHelper::IWaitUntilNoPop() {
    while (HasPop()) {
        co_await engine::NextFrame{};
    }
}

bool CGuideHelper::HasPop() {
    // Pops are kept by two managers, and either one can have something open.
    return PopManager::Instance().HasPopOpenning() || StackPopManager::Instance().HandingStackPop() != nullptr;
}

bool CGuideHelper::IsIn(GameViewSceneType room) {
    const BaseSceneNode* const focused = BaseSceneNode::CurrentFocusNode();
    // The room may keep the focus while another view lies over it, so the views are asked as well.
    return focused != nullptr && focused->ViewType() == room && GameViewManager::IsOpen(GameViewName::GameView_Main) &&
           !GameViewManager::IsOpen(GameViewName::GameView_Outside) &&
           !GameViewManager::IsOpen(GameViewName::GameView_HardwareGame) && !api::Branches::Get().IsOnShow();
}

} // namespace cafe
