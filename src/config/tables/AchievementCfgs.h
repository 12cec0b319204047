/*
 * Ties achievement rows to their list message; PbCfgs does the work.
 */
#pragma once

#include "config/PbCfgs.h"
#include "cvgame/AchievementCfg.pb.h"

namespace cafe {

class AchievementCfgs final : public PbCfgs<PB_AchievementCfgs, AchievementCfg> {};

} // namespace cafe
