/*
 * Asks the save record for the first errand that is over and lets the item draw it; when none is
 * due, the item stays untouched.
 */
#include "characters/errands/Pop_ExpatriatesGet.h"

#include "characters/errands/ExpatriatesUserData.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Pop_ExpatriatesGet);

void Pop_ExpatriatesGet::Opened() {
    if (const ExpatriatesUserDataArgs* const due = GameDataManager::Record<ExpatriatesUserData>().FindDue()) {
        m_Item->UpdateItem(0, due->ID);
        m_Item->SetAwardText("已完成");
    }
}

} // namespace cafe
