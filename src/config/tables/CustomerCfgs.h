#pragma once

#include "config/PbCfgs.h"

#include <span>

namespace cafe {

// Everyone who may come in: ordinary customers, then the special ones.
class CustomerCfgs final : public PbCfgs<PB_CustomerCfgs, CustomerCfg> {
public:
    std::span<const CustomerCfg> SimpleCustomers() const { return std::span(DesList()).first(simpleCount_); }
    std::span<const CustomerCfg> SpecialCustomers() const { return std::span(DesList()).subspan(simpleCount_); }

private:
    void DoAfterConfigLoaded() override;

    std::size_t simpleCount_ = 0;
};

} // namespace cafe
