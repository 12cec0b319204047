/*
 * Changes the screen size and checks how camera, canvas and safe area follow, then loads bundles
 * and checks who is told. Sizes are taken up over the next frames, not at once, so each change is
 * followed by a few frames before anything is read.
 */
#include "ScreensWorld.h"

#include "engine/ui/SafeArea.h"
#include "startup/AssetBundleManager.h"

namespace cafe {
namespace {

using RootTest = ScreensWorld;

TEST_F(RootTest, FitsEveryScreen) {
    struct Case {
        Vec2 pixels;
        bool isPad;
        float notch;      // pixels at the upper edge
        float halfHeight; // of what the camera sees
    };
    // Taller screens keep a width of 640 and see more in height: 640 * 2436 / 1125 is about
    // 1385.8, and half of that over 100 gives 6.929. Screens that aren't taller stay at 5.69, half
    // of 1138 over 100, and pads at 5.6.
    const Case cases[] = {
        {{1080, 1920}, false, 0, 5.69F},  {{1536, 2048}, true, 0, 5.6F}, {{1125, 2436}, false, 132, 6.929F},
        {{1242, 2484}, false, 146, 6.4F}, {{1000, 1700}, true, 0, 5.6F}, {{1920, 1080}, false, 0, 5.69F},
    };
    engine::Node* const canvas = &UIManager::Instance()->GetNode();
    for (const Case& each : cases) {
        SCOPED_TRACE(Format("{} x {}", each.pixels.x, each.pixels.y));
        engine::Camera::SetScreenSize(each.pixels); // the player pulls at the window
        Frames(2);
        EXPECT_EQ(UIManager::IsPad(), each.isPad);
        EXPECT_EQ(UIManager::IsNotch(), each.notch > 0);
        EXPECT_NEAR(engine::SafeArea::Covered().top, each.notch, 0.5F);
        EXPECT_NEAR(UIManager::UiCamera().HalfHeight(), each.halfHeight, 0.001F);
        // The canvas may grow but not fall below 640 by 1138; the tenth allows for rounding.
        EXPECT_GE(canvas->Size().x, 639.9F);
        EXPECT_GE(canvas->Size().y, 1137.9F);
    }
}

TEST_F(RootTest, APadShowsMoreOfTheOpenCafe) {
    const auto halfHeight = [this](Vec2 pixels) {
        engine::Camera::SetScreenSize(pixels);
        Frames(3);
        return UIManager::UiCamera().HalfHeight();
    };
    const Vec2 pad{1536, 2048}, phone{640, 1138};
    EXPECT_EQ(halfHeight(pad), 5.6F);
    MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);
    EXPECT_EQ(halfHeight(pad), 6);
    EXPECT_NEAR(halfHeight(phone), 5.69F, 0.001F);
    // Back from the phone size, the pad must still know that the cafe is open.
    EXPECT_EQ(halfHeight(pad), 6);
}

TEST_F(RootTest, BundlesTellEverybodyWhoWaits) {
    ExpectError("no picture nosuchpicture");
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    std::string came;
    bundles.onLoadAssetbundleComplete.Add(&bundles, [&](const std::string& name) { came += name + " "; });
    // The second name has no file. Its callers must be told all the same, or they would wait for
    // ever.
    for (const char* const name : {"people", "nosuchbundle"}) {
        int calls = 0;
        const auto count = [&calls] { ++calls; };
        bundles.LoadAssetbundleAsync(name, count);
        // Asked twice while loading: both callbacks are due, and neither before loading ends.
        bundles.LoadAssetbundleAsync(name, count);
        while (bundles.IsLoading(name)) {
            EXPECT_EQ(calls, 0);
            Frames(1);
        }
        EXPECT_EQ(calls, 2);
        // A bundle without a file also counts as there once its loading is over.
        EXPECT_TRUE(bundles.HasAb(name));
        bundles.LoadAssetbundleAsync(name, count);
        EXPECT_EQ(calls, 3); // at once
    }
    EXPECT_EQ(came, "people "); // the other one has no file
    EXPECT_NE(bundles.LoadPicture("textures", "coin"), nullptr);
    EXPECT_EQ(bundles.LoadPicture("textures", "nosuchpicture"), nullptr);
    EXPECT_TRUE(Logged("加载  nosuchpicture in [textures] 失败"));
}

} // namespace
} // namespace cafe
