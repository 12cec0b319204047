/*
 * Shows a waiting message for as long as the server time is missing, and closes itself in the
 * first step that finds it.
 */
#include "ui/start/Pop_SyncTime.h"

#include "core/GetServerTime.h"
#include "engine/templates/ComponentType.h"
#include "platform/ServerTimeQuery.h"

namespace cafe {

COMPONENT(Pop_SyncTime);

void Pop_SyncTime::Opened() {
    PopBase::Opened();
    m_Text->SetText(ServerTimeQuery::SyncMessage());
}

void Pop_SyncTime::Step() {
    PopBase::Step();
    if (GetServerTime::IsGetServerTime()) {
        Close();
    }
}

} // namespace cafe
