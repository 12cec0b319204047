/*
 * Gives the general function buttons their actions, several of which open a pop. The audio button
 * keeps no state but reads it from MAudioManager, so it must be redrawn on each showing and after
 * each switch. The zone buttons follow the focused part of the main view and show only where it
 * has a neighbour on their side.
 */
#include "ui/widgets/FuncButtons.h"

#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_FloatPannelTurn);
COMPONENT(FuncButton_GameMiji);
COMPONENT(FuncButton_Settings);
COMPONENT(FuncButton_Audio);
COMPONENT(FuncButton_Menu);
COMPONENT(FuncButton_ZoneShiftLeft);
COMPONENT(FuncButton_ZoneShiftRight);

void FuncButton_GameMiji::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_GameMiJi);
}

void FuncButton_Settings::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_Settings);
}

void FuncButton_Audio::Shown() {
    FuncButton::Shown();
    UpdateState();
}

bool FuncButton_Audio::ToggleSound() {
    return MAudioManager::Instance().SoundIsOpen();
}
void FuncButton_Audio::SetToggleSound(bool isOn) {
    MAudioManager::Instance().SetSoundIsOpen(isOn);
    // The setting is stored before this, because UpdateState reads it back. With no button on
    // show, the next Shown picks it up.
    if (Instance() != nullptr) {
        Instance()->UpdateState();
    }
}

void FuncButton_Audio::OnClickButton() {
    SetToggleSound(!ToggleSound());
}

void FuncButton_Audio::UpdateState() {
    UIDisplay->Display(ToggleSound() ? "IsOn" : "IsOff");
}

void FuncButton_Menu::OnClickButton() {
    // Open can give null, and then there is no page to choose.
    if (PopBase* const menu = PopManager::Instance().Open(PopName::Pop_Menu)) {
        menu->SetID("HallDecPage");
    }
}

void ZoneShiftButton::Created() {
    BaseFuncButton::Created();
    MEventCentre::AddListener<OnSceneNodeFocusedArgs>(MEventType::OnSceneNodeFocused,
                                                      {this, [this](const auto&) { UpdateVisible(); }});
    // The event tells only of later changes of focus, so the first state is set here.
    UpdateVisible();
}

void ZoneShiftButton::UpdateVisible() {
    const BaseSceneNode* const neighbour = ScenesNavHelper::Get(BaseSceneNode::CurrentFocusNode(), direction_);
    m_Visible->SetActive(neighbour != nullptr);
    // `looks_` is optional. A view type without a group of its own leaves the previous look, as
    // Display ignores unknown keys.
    if (neighbour != nullptr && looks_) {
        looks_->Display(engine::EnumName(neighbour->ViewType()));
    }
}

} // namespace cafe
