#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

class CustomerCfg;

namespace cafe {

// Tells guests who may come from those who may not yet. Nobody is ever locked out again.
class CustomConfigFilter {
public:
    explicit CustomConfigFilter(std::span<const CustomerCfg> customers);

    // Asks for everybody's conditions first. In the order in which they were let in.
    const std::vector<const CustomerCfg*>& GetUnlock();
    // The special customers who haven't used up their visits of today; `comeTimes` counts these.
    std::vector<const CustomerCfg*> GetSpCusRandList(const std::function<int(std::string_view id)>& comeTimes);

private:
    void CheckUnlock();

    std::vector<const CustomerCfg*> m_Locked, m_Unlocked;
};

} // namespace cafe
