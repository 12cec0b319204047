#pragma once

#include "config/PbCfgs.h"
#include "cvgame/CustomerCfg.pb.h"

namespace cafe {

// Thief, vagrant, rich man and so on. CustomerCfgs takes them over.
class SpecialCustomerCfgs final : public PbCfgs<PB_SpecialCustomerCfgs, CustomerCfg> {};

} // namespace cafe
