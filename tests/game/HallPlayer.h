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
            Do(Has("Pop_") ? "enter" : "step 0.5");
        }
        ASSERT_TRUE(Has(what)) << what;
    }
    // A guest gets his game, and pays for it.
    void EarnSomething() const {
        StepUntil("PlayGameBubble");
        Do("tap PlayGameBubble");
        StepUntil("Drop_coins");
    }
    // In the open shop: scrolls down to a decoration or a game, and opens its pop.
    void OpenCard(const std::string& id) const {
        for (int i = 0; i < 40 && !Has("StackPop_Buy"); ++i) {
            if (!Tap("Card_" + id)) { // a tap on a list that glides only stops it
                Do("drag 320 900 320 600 0.6");
            }
            Do("step 0.4");
        }
        ASSERT_TRUE(Has("StackPop_Buy")) << id;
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
