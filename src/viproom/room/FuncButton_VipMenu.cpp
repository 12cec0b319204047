/*
 * A click opens the menu popup and, if one came up, tells it which page to show.
 */
#include "viproom/room/FuncButton_VipMenu.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_VipMenu);

void FuncButton_VipMenu::OnClickButton() {
    if (PopBase* const menu = PopManager::Instance().Open(PopName::Pop_Menu)) {
        menu->SetID("VipDecPage");
    }
}

} // namespace cafe
