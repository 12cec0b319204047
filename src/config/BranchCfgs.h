#pragma once

#include "config/BaseCfgs.h"

namespace cafe {

// A table of the branch stores. Its file is a JSON text in bundle "gamedatas" with one list, named after the table:
// "subbranchCfgs". It may be enciphered like a save.
template <class TValue>
class BranchCfgs : public BaseCfgs<TValue>, public IPbInit {
public:
    void Init() override; // made for every table in BranchCfgs.cpp
    // There is a text, but nobody can read it.
    bool IsBroken() const { return isBroken_; }

private:
    bool isBroken_ = false;
};

} // namespace cafe
