/*
 * Opens the pop by its name through the pop manager and hands it back.
 */
#include "mainview/Pop_GameMiJi.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_GameMiJi);

Pop_GameMiJi* Pop_GameMiJi::Open() {
    return PopManager::Instance().Open<Pop_GameMiJi>(PopName::Pop_GameMiJi);
}

} // namespace cafe
