/*
 * Opens the pop through PopManager; the wheel inside gets its prizes afterwards, through SetWheel.
 */
#include "viproom/lottery/Pop_VipGameLottery.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_VipGameLottery);

Pop_VipGameLottery* Pop_VipGameLottery::OpenPop() {
    return PopManager::Instance().Open<Pop_VipGameLottery>(PopName::Pop_VipGameLottery);
}

} // namespace cafe
