/*
 * Turns a tap on the sign into the build popup for its _AreaType; while PopManager reports
 * Pop_ESports_AreaAndTeamMember as opening, the tap does nothing.
 */
#include "esports/scene/ESports_ClickToCreate.h"

#include "engine/templates/ComponentType.h"
#include "esports/areas/StackPop_ESports_AreaBuild.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

COMPONENT(ESports_ClickToCreate);

void ESports_ClickToCreate::Created() {
    GameBase::Created();
    GetNode().Get<SpriteButton>()->onClick.Add(this, &ESports_ClickToCreate::OnClick);
}

void ESports_ClickToCreate::OnClick() {
    if (!PopManager::Instance().IsOpening(PopName::Pop_ESports_AreaAndTeamMember)) {
        StackPop_ESports_AreaBuild::Show(_AreaType);
    }
}

} // namespace cafe
