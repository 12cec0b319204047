#pragma once

#include "core/GameBase.h"
#include "core/events/HallEvents.h"

class PcGameCfg;

namespace cafe {

// Notices the games that have come into the shop, and tells the player of each once.
class PCGameObserver final : public BaseObserver {
public:
    PCGameObserver();
    void Clear() override;

    void CheckFinds();

private:
    void ItemChanged(const OnBagGoodsItemCountChangedArgs& args);
    static void OnFindGame(const PcGameCfg& game);
};

} // namespace cafe
