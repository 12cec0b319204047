/*
 * Registers the collection's two windows and its button, and opens the main window when that
 * button is pressed.
 */
#include "characters/collection/Pop_Collection.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"

namespace cafe {

COMPONENT(Pop_Collection);
COMPONENT(StackPop_Collection);
COMPONENT(FuncButton_Collects);

void FuncButton_Collects::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_Collection);
}

} // namespace cafe
