#pragma once

#include "config/PbCfgs.h"

namespace cafe {

class AchievementCfgs final : public PbCfgs<PB_AchievementCfgs, AchievementCfg> {};

} // namespace cafe
