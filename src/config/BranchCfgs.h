#pragma once

#include "config/BaseCfgs.h"

namespace cafe {

// A table of the branch stores. Its file is a JSON text in bundle "gamedatas" with one list, named after the table:
// "subbranchCfgs".
template <class TValue>
class BranchCfgs : public BaseCfgs<TValue>, public IPbInit {
public:
    void Init() override; // made for every table in BranchCfgs.cpp
};

} // namespace cafe
