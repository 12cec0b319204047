#pragma once

#include "core/Singleton.h"
#include "moba/results/MOBAPKAnimView.h"

namespace cafe {

struct MOBAPKAnimModel {
    MOBALadderPersonModel player, enemy;
    MOBARuneEnum currentType = MOBARuneEnum::operation; // what they are compared by
};

// Shows the contest that opens a ladder match.
class MOBAPKAnimController final : public Singleton<MOBAPKAnimController> {
public:
    void OpenView(engine::Node* parent); // with what the model says now
    void CloseView();

    Ref<MOBAPKAnimView> View;
    MOBAPKAnimModel model;
};

} // namespace cafe
