#pragma once

#include "config/PbCfgs.h"
#include "core/ExtendLists.h"
#include "cvgame/ESportsBoardTextsCfg.pb.h"

namespace cafe {

// What stands on the tactics board.
class ESportsBoardTextsCfgs final : public PbCfgs<PB_ESportsBoardTextsCfgs, ESportsBoardTextsCfg> {
public:
    // Any of those for that turn, from 1; null when there is none.
    const ESportsBoardTextsCfg* GetRand(int step) const {
        return ExtendMethods::GetRandElement(ExtendMethods::Where(
            GetListCopy(), [step](const ESportsBoardTextsCfg* text) { return text->step() == step; }));
    }
};

} // namespace cafe
