#pragma once

#include "config/PbCfgs.h"
#include "cvgame/PopupEventCfg.pb.h"

namespace cafe {

// News that pop up when something happens for the first time.
class PopupEventCfgs final : public PbCfgs<PB_PopupEventCfgs, PopupEventCfg> {};

} // namespace cafe
