#pragma once

#include "core/GameBase.h"

namespace cafe {

// Places that each team has on a match's map: its base, and three towers on each lane, the first one next to the base.
enum class ESportsMobaMapPos {
    MainCity = 0,
    Tower_Top_1 = 1,
    Tower_Top_2 = 2,
    Tower_Top_3 = 3,
    Tower_Middle_1 = 4,
    Tower_Middle_2 = 5,
    Tower_Middle_3 = 6,
    Tower_Bottom_1 = 7,
    Tower_Bottom_2 = 8,
    Tower_Bottom_3 = 9,
};
BOOST_DESCRIBE_ENUM(ESportsMobaMapPos, MainCity, Tower_Top_1, Tower_Top_2, Tower_Top_3, Tower_Middle_1, Tower_Middle_2,
                    Tower_Middle_3, Tower_Bottom_1, Tower_Bottom_2, Tower_Bottom_3)

// Marks one of these places. Its node bears the place's name.
class MOBATower final : public GameBase {
    FIELDS(MOBATower, GameBase)
};

} // namespace cafe
