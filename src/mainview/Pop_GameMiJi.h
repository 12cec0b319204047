#pragma once

#include "ui/PopBase.h"

namespace cafe {

// The book of tips: everything a new owner would like to know.
class Pop_GameMiJi final : public PopBase {
public:
    static Pop_GameMiJi* Open();

    FIELDS(Pop_GameMiJi, PopBase)
};

} // namespace cafe
