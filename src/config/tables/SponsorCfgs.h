/*
 * Ties sponsor rows to their list message; PbCfgs does the work.
 */
#pragma once

#include "config/PbCfgs.h"
#include "cvgame/SponsorCfg.pb.h"

namespace cafe {

class SponsorCfgs final : public PbCfgs<PB_SponsorCfgs, SponsorCfg> {};

} // namespace cafe
