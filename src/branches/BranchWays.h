#pragma once

namespace cafe {

// Where missions and conditions lead in the branch stores, from wherever the player is. The hand shows what to do
// there. Who has no flagship store in that city yet is shown the city instead.
struct BranchWays {
    static void ToCity(int city); // on the map
    static void ToFloor(int city, int floor);
    static void ToRivals(int city, bool forDebris); // to the next store to get, or to the gathering
    static void ToManagers(int city);
    static void ToRecruiting(int city);
};

} // namespace cafe
