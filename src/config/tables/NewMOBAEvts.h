#pragma once

#include "config/PbCfgs.h"
#include "cvgame/NewMOBAEvt.pb.h"

namespace cafe {

// What happens on stage in a match.
class NewMOBAEvts final : public PbCfgs<PB_NewMOBAEvts, NewMOBAEvt> {};

} // namespace cafe
