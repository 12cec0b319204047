/*
 * Finds an event's name by testing CAFE_EVENTS from the top: 20090 gives OnLevelUpSuc, which
 * stands before OnReceivingCustomer, and an unlisted number gives empty text.
 */
#include "core/MEventType.h"

namespace cafe {

std::string_view EventName(MEventType type) {
// A chain of ifs, because a switch may not have two labels with one value.
#define CAFE_EVENT(name, id, ...)                                                                                      \
    if (type == MEventType::name) {                                                                                    \
        return #name;                                                                                                  \
    }
    CAFE_EVENTS(CAFE_EVENT, CAFE_EVENT)
#undef CAFE_EVENT
    return "";
}

} // namespace cafe
