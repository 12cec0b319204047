#pragma once

#include "startup/GameFactoryManager.h"

namespace cafe {

class OtherFactory final : public GameFactory {
public:
    // The daily welcome, over `parent`. Calls back when it is over, also when there is none.
    void CreateWelCome(engine::Node* parent, int order, Callback<> onShowComplete);
};

} // namespace cafe
