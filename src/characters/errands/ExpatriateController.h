#pragma once

#include <string>
#include <vector>

namespace cafe {

class ExpatriatesNode;

// Which errands may be offered.
struct ExpatriateController {
    // In the table's order. Also those that run or were run: only their conditions count.
    static std::vector<std::string> GetAllMeetConditionExpatriate();
    // Somebody comes in with any of them; null when there is none.
    static ExpatriatesNode* CreateExpatriateNode();
};

} // namespace cafe
