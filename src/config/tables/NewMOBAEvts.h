#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// What happens on stage in a match.
class NewMOBAEvts final : public PbCfgs<PB_NewMOBAEvts, NewMOBAEvt> {};

} // namespace cafe
