#pragma once

#include "config/PbCfgs.h"
#include "cvgame/HallDecorateCfg.pb.h"

#include <span>

namespace cafe {

// All decorations, of the hall and of the VIP room: one table, since their ids are goods in the same bag.
class HallDecoratCfgs final : public PbCfgs<PB_HallDecoratCfgs, HallDecorateCfg> {
public:
    // The VIP room's decorations follow those of the hall.
    void Append(std::span<const HallDecorateCfg> appendConfigs);

    std::span<const HallDecorateCfg> HallDecorates() const { return std::span(DesList()).first(hallCount_); }
    std::span<const HallDecorateCfg> VipDecorates() const { return std::span(DesList()).subspan(hallCount_); }

private:
    void DoAfterConfigLoaded() override { hallCount_ = DesList().size(); }

    std::size_t hallCount_ = 0;
};

} // namespace cafe
