#pragma once

#include "config/PbCfgs.h"
#include "cvgame/LocalNotificationCfg.pb.h"

namespace cafe {

// What calls a player back.
class LocalNotificationCfgs final : public PbCfgs<PB_LocalNotificationCfgs, LocalNotificationCfg> {};

} // namespace cafe
