#pragma once

#include "config/PbCfgs.h"
#include "cvgame/CustomerCfg.pb.h"

#include <algorithm>
#include <span>

namespace cafe {

// Everyone who may come in: ordinary customers, then the special ones.
class CustomerCfgs final : public PbCfgs<PB_CustomerCfgs, CustomerCfg> {
public:
    std::span<const CustomerCfg> SimpleCustomers() const { return std::span(DesList()).first(simpleCount_); }
    std::span<const CustomerCfg> SpecialCustomers() const { return std::span(DesList()).subspan(simpleCount_); }
    bool isSpecialCustomer(const CustomerCfg& customer) const {
        return std::ranges::find(SpecialCustomers(), customer.id(), &CustomerCfg::id) != SpecialCustomers().end();
    }
    // The head teacher has no clues to that one; the log says so.
    bool IsNullTag(std::string_view id) const;
    bool IsSpecialCustomer(std::string_view id) const; // has a story to tell

private:
    void DoAfterConfigLoaded() override;

    std::size_t simpleCount_ = 0;
};

} // namespace cafe
