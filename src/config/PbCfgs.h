#pragma once

#include "config/BaseCfgs.h"

namespace cafe {

// A table whose file is a protobuf message; `Container` is that message, PB_StaffCfgs.
template <class Container, class TValue>
class PbCfgs : public BaseCfgs<TValue>, public IPbInit {
public:
    void Init() override; // made for every table in PbCfgs.cpp
};

} // namespace cafe
