#include "viproom/lottery/Pop_VipGameLottery.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "viproom/lottery/VipGameLottery.h"

namespace cafe {

COMPONENT(Pop_VipGameLottery);

Pop_VipGameLottery* Pop_VipGameLottery::OpenPop() {
    return PopManager::Instance().Open<Pop_VipGameLottery>(PopName::Pop_VipGameLottery);
}

void Pop_VipGameLottery::GenerateItem(const std::string& gameID, int RemainFreeTimes) {
    constexpr int kPlaces = 8;
    std::vector<DefaultGoods> awards;
    for (const VipGameLotteryCfg& entry : VipGameLottery::Generate(gameID, kPlaces)) {
        if (const auto award = VipGameLottery::GenerateAward(entry)) {
            awards.push_back(*award);
        }
    }
    _Lottery->SetAwards(awards, RemainFreeTimes);
}

} // namespace cafe
