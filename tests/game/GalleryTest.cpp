#include "../GameWorld.h"

namespace cafe {
namespace {

// The pattern book, as those who build screens open it.
class GalleryTest : public GameWorld {
protected:
    GalleryTest() {
        Do("enter gallery");
        Do("log");
    }
};

TEST_F(GalleryTest, EveryPageOpensWithoutAMistake) {
    for (const char* const page : {"Bars", "Texts", "Dots", "List", "Pages", "Notices", "Hall", "Buttons"}) {
        Do(std::string("tap ") + page + "Tab");
        Do("step 1");
        const std::string seen = Do(std::string("tree ") + page);
        EXPECT_GT(std::ranges::count(seen, '\n'), 8) << page;
    }
    EXPECT_EQ(Do("log"), "");
}

TEST_F(GalleryTest, SpeaksTheChosenLanguage) {
    Start(MultiLanguageType::English);
    Do("enter gallery");
    Do("tap ButtonsTab");
    EXPECT_TRUE(Has("\"Watch\""));
}

// Whatever was tapped before, what is closed is gone.
TEST_F(GalleryTest, RandomTapsLeaveNothingBehind) {
    Do("monkey 120 1");
    const auto isThere = [this](const char* name) {
        try {
            return !Do(std::string("tree ") + name).empty();
        } catch (const drive::Refusal&) {
            return false;
        }
    };
    while (isThere("Close")) {
        Do("tap Close");
        Do("step 0.5");
    }
    Do("step 60"); // notices, which wait behind a pop, have had their time
    for (const char* const layer :
         {"Pop_Test", "[ViewBase]", "[ViewMask]", "PopMask", "Banner", "Message", "UILoadRes"}) {
        EXPECT_FALSE(isThere(layer)) << layer;
    }
    Do("tap Open"); // nothing invisible lies over it
    Do("step 0.5");
    EXPECT_TRUE(isThere("Pop_Test"));
}

} // namespace
} // namespace cafe
