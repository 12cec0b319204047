#pragma once

#include "../GameWorld.h"

namespace cafe {

namespace fs = std::filesystem;

// Each test begins in the open hall.
struct HallPlayer : GameWorld {
    HallPlayer() { Do("enter"); }

    void Open() {
        Start();
        Do("enter");
    }
    // New guests introduce themselves now and then.
    void StepUntil(const std::string& what) const {
        for (int i = 0; i < 200 && (!Has(what) || Has("Pop_")); ++i) {
            Do(Has("Pop_") ? "tap Close" : "step 0.5");
        }
        ASSERT_TRUE(Has(what)) << what;
    }
    // A guest gets his game, and pays for it.
    void EarnSomething() const {
        StepUntil("PlayGameBubble");
        Do("tap PlayGameBubble");
        StepUntil("Drop_coins");
    }
    // What lies in the hall, as it would be found after a sudden end.
    int Lying(const std::string& type) const {
        const std::string record = Do("record SerializeSceneObjectUserData");
        int count = 0;
        for (std::size_t at = record.find(type); at != std::string::npos; at = record.find(type, at + 1)) {
            ++count;
        }
        return count;
    }
};

} // namespace cafe
