#pragma once

#include "core/GameBase.h"

class HallDecorateCfg;

namespace cafe {

// Notices the decorations that have come into the shop, and tells the player of each once.
class HallDecObserver final : public BaseObserver {
public:
    HallDecObserver();
    void Clear() override;

    void CheckNewDecIfFinds();

private:
    static void OnDecIsFinded(const HallDecorateCfg& piece);
};

} // namespace cafe
