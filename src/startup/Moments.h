#pragma once

#include "core/Common.h"

#include <boost/preprocessor/cat.hpp>

namespace cafe {

// The turns of a game that concern many. A feature joins one in its own .cpp:
//
//     AT_MOMENT(Keep, [] { RubbishNode::SerializeAll(); });
enum class Moment {
    Launch,     // the program's first frame; once a run
    Prepare,    // tables, records and factories are there; the time may not be agreed yet
    Ready,      // the time is agreed and the observers watch: the hall is about to open
    EachSecond, // from then on
    Keep,       // the game ends, or begins anew: what lies about has to be saved now
    TearDown,   // it begins anew; scene and records are gone, the singletons go next
};

class Moments {
public:
    // Any number may join, and nobody may count on their order. An error ends only the listener that made it.
    static Listeners<>& Of(Moment moment);
    static void Tell(Moment moment) { Of(moment)(); }
};

#define AT_MOMENT(Name, ...)                                                                                           \
    [[maybe_unused]] static const bool BOOST_PP_CAT(kJoins##Name, __COUNTER__) =                                       \
        ::cafe::Moments::Of(::cafe::Moment::Name).Add(::cafe::Callback<>(__VA_ARGS__))

} // namespace cafe
