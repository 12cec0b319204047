#include "PlatformWorld.h"

#include "engine/files/Bundles.h"
#include "platform/assets/Asset.h"

namespace cafe {
namespace {

struct AssetTest : PlatformWorld {
    Callback<> Hear(const char* what) {
        return {&owner, [this, what] { heard += what; }};
    }
    std::string Heard() {
        Until([] { return !Asset::Loader().IsAnyLoading(); });
        return std::exchange(heard, "");
    }

    std::string heard;
};

TEST_F(AssetTest, EachWhoWaitsForABundleHearsHowItWent) {
    ExpectError("no_such_bundle");
    IAssetInterface& loader = Asset::Loader();
    loader.LoadABAsync("global", Hear("a"), Hear("x"));
    loader.LoadABAsync("global", Hear("b"), Hear("x"));
    loader.LoadAB("global", Hear("x"), Hear("busy "));
    EXPECT_TRUE(loader.IsLoading("global"));
    EXPECT_EQ(Heard(), "busy ab");
    loader.LoadABAsync("global", Hear("at once"), {});
    EXPECT_EQ(std::exchange(heard, ""), "at once");

    loader.LoadABAsync("no_such_bundle", Hear("x"), Hear("missing"));
    EXPECT_EQ(Heard(), "missing");
    EXPECT_FALSE(loader.HasAb("no_such_bundle"));

    Asset::LoadABAsync({"global", "", "kit", "kit"}, Hear("all"), Hear("x"));
    EXPECT_EQ(Heard(), "all");
    Asset::LoadABAsync({"no_such_bundle", "kit", "no_such_bundle"}, Hear("x"), Hear("not all"));
    EXPECT_EQ(Heard(), "not all");
    EXPECT_EQ(loader.GetLoadedABNames(), (std::vector<std::string>{"global", "kit"}));
}

TEST_F(AssetTest, AssetsAreFoundWhereverTheyLie) {
    ExpectError("]  失败");
    ExpectError("加载的资源名称为[空]");
    const auto load = [&](const char* bundle, const char* name) {
        const AssetAsyncYieid asset(bundle, name, "Sprite");
        EXPECT_TRUE(Until([&] { return !asset.keepWaiting(); }));
        return asset.assetObj().picture != nullptr ? asset.assetObj().picture->name : "nothing";
    };
    EXPECT_EQ(load("global", "coin"), "coin");
    EXPECT_EQ(load("kit", "coin"), "coin"); // it lies in the other one
    EXPECT_EQ(load("kit", "no_picture"), "TolvexMask_a");
    EXPECT_EQ(load("kit", ""), "TolvexMask_a");
    EXPECT_TRUE(Asset::LoadAsset("KIT", "PopPanel", "screen"));

    Asset::Loader().RegisterAB("mine", "global");
    Asset::Loader().Unload("global", true);
    EXPECT_FALSE(Asset::Loader().HasAb("global"));
    EXPECT_TRUE(Asset::LoadAsset("mine", "coin", "Sprite"));
}

} // namespace
} // namespace cafe
