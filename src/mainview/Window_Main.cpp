/*
 * Switches the buttons and counters over the main view to suit the room in focus. Focus events
 * bring a new room and unlock events repeat the last one; both end in UpdateUI, which keeps the
 * room in m_ViewType and sets the groups. For the street the window isn't closed but faded by
 * ShowOnlyCounters.
 */
#include "mainview/Window_Main.h"

#include "api/Club.h"
#include "api/VipRoom.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "engine/draw/SortingGroup.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "ui/BaseSceneNode.h"

namespace cafe {

COMPONENT(Window_Main);

void Window_Main::Started() {
    WindowBase::Started();
    UpdateUI(GameViewSceneType::Hall);
}

void Window_Main::Shown() {
    WindowBase::Shown();
    // An unlock names no room, so the groups are set again for the one in m_ViewType.
    const Callback<> again(this, [this] { UpdateUI(); });
    MEventCentre::AddListener<OnSceneNodeFocusedArgs>(this, MEventType::OnSceneNodeFocused,
                                                      {this, &Window_Main::OnFocused});
    MEventCentre::AddListener(this, MEventType::OnESportsUnlock_NoArgs, again);
    MEventCentre::AddListener(this, MEventType::OnVipRoomUnlock_NoArgs, again);
}

void Window_Main::Hidden() {
    WindowBase::Hidden();
    // Takes off what Shown has added; without it, each showing would add the listeners once more.
    MEventCentre::RemoveListener(this);
}

void Window_Main::OnFocused(const OnSceneNodeFocusedArgs& args) {
    if (args.sceneNode) {
        UpdateUI(args.sceneNode->ViewType());
    }
}

// Every group is set on each call, so the former room's nodes go without being tracked. A node in
// two groups would keep what the last call gave it.
void Window_Main::UpdateUI(GameViewSceneType viewType) {
    m_ViewType = viewType;
    SetShowHallUI(viewType);
    SetShowESportsUI(viewType);
    SetShowVipRoomUI(viewType);
    ToggleVisible(m_CircleButtonParents, IsOwned(viewType));
}

void Window_Main::SetShowHallUI(GameViewSceneType viewType) {
    const bool isHall = viewType == GameViewSceneType::Hall;
    ToggleVisible(m_HallUI, isHall);
    ToggleVisible({m_MiJiObj}, isHall);
    // They are won in the club, so the way back into the hall brings them.
    ToggleVisible(branchCounters_,
                  isHall && ConditionHelper::IsMeetCondition(ConditionTypeEnum::needUnlockSubbranch, ""));
}

void Window_Main::SetShowESportsUI(GameViewSceneType viewType) {
    ToggleVisible(m_ESportsUI, viewType == GameViewSceneType::ESports && IsOwned(viewType));
}

void Window_Main::SetShowVipRoomUI(GameViewSceneType viewType) {
    ToggleVisible(m_VipRoomUI, viewType == GameViewSceneType::VIPRoom && IsOwned(viewType));
}

// The hall needs no unlocking; a room not named here counts as not owned and gets no round
// buttons.
bool Window_Main::IsOwned(GameViewSceneType room) {
    return room == GameViewSceneType::Hall || (room == GameViewSceneType::ESports && api::Club::Get().IsUnlock()) ||
           (room == GameViewSceneType::VIPRoom && api::VipRoom::Get().IsUnlock());
}

void Window_Main::ToggleVisible(const Nodes& objects, bool visible) {
    for (const Ref<engine::Node>& object : objects) {
        if (object) {
            object->SetActive(visible);
        }
    }
}

// Faded, not hidden: the buttons keep their state and go on counting.
void Window_Main::ShowOnlyCounters(bool isOnly) {
    // This group is on the whole window, so the counters let taps through as well, though they
    // stay visible.
    GetNode().GetOrAdd<engine::AlphaGroup>().SetTakesTaps(!isOnly);
    for (const Ref<engine::Node>& part : indoors_) {
        part->GetOrAdd<engine::AlphaGroup>().SetAlpha(isOnly ? 0 : 1);
    }
}

void Window_Main::ToggleUIMask(bool visible) {
    if (m_BlockMask) {
        m_BlockMask->SetActive(visible);
    }
}

} // namespace cafe
