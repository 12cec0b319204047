#pragma once

#include "characters/errands/ExpatriatesNode.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

// Brings those with an errand into the hall, and knows who of them is there.
class ExpatriatesFactory final : public GameFactory {
public:
    // Puts somebody with the errand of that id at the door; null when there is no such errand.
    ExpatriatesNode* SpawnExpatriates(const std::string& targetID);
    void RemoveNode(const ExpatriatesNode& node);

    int SpawnCusAmount() const;
    ExpatriatesNode* First() const; // null when nobody is there

private:
    std::vector<Ref<ExpatriatesNode>> expatriates_;
};

} // namespace cafe
