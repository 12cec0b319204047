#pragma once

#include "core/Common.h"
#include "engine/time/Routine.h"

namespace cafe {

// For what shows a running income: looks now, and then once a second.
inline engine::Routine EachSecond(Callback<> look) {
    while (true) {
        look();
        co_await engine::Seconds(1);
    }
}

} // namespace cafe
