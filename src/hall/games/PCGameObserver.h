#pragma once

#include "core/GameBase.h"

class PcGameCfg;

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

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
