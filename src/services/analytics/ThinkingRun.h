#pragma once

namespace cafe {

// The first step of the analytics, in the program's first frame: their client starts, and they begin to hear the rooms
// below them.
struct ThinkingRun {
    static void Init();
};

} // namespace cafe
