#pragma once

#include "core/Singleton.h"

namespace cafe {

class ExtraCoinsController final : public Singleton<ExtraCoinsController> {
public:
    bool GetIfBuff() const; // guests pay double right now

private:
    friend class Singleton<ExtraCoinsController>;
    ExtraCoinsController() = default;
};

} // namespace cafe
