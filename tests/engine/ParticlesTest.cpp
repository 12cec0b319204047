/*
 * Builds particle effects from written descriptions and checks how many pieces fly, where they are
 * and what is left afterwards. A test gives the fields, the fixture puts them into a template and
 * shows it, and the world then runs frame by frame. A second has 60 frames here, so lives and
 * rates turn into numbers of frames.
 */
#include "TestWorld.h"

#include "engine/anim/Particles.h"
#include "engine/files/Bundles.h"
#include "engine/files/Workers.h"
#include "engine/templates/Templates.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct ParticlesTest : testing::Test {
    TestWorld world;
    Workers workers;
    Bundles bundles{"nowhere"};
    Templates templates;

    static Doc Text(const char* text) { return Doc::MakeText(text); }
    static Doc Pair(const char* a, const char* b) { return Doc::MakeList({Text(a), Text(b)}); }
    Particles& Make(std::vector<Doc::Member> fields) {
        templates.Add("Effect", Doc::MakeMap({{"Particles", Doc::MakeMap(std::move(fields))}}));
        return *templates.Show("Effect").Get<Particles>();
    }
    // How many pieces are drawn, and in how many calls.
    static std::pair<std::size_t, std::size_t> Drawn(const Particles& particles) {
        // A piece is a quad of two triangles, hence six indices. Only the first batch is counted,
        // so read the pair together: the count is complete when there is one call.
        DrawList list;
        list.Begin({100, 0, 0, -100, 500, 500}, {1000, 1000});
        particles.Draw(list, 1);
        return {list.BatchCount() == 0 ? 0 : list.Batches()[0].indices.size() / 6, list.BatchCount()};
    }
};

TEST_F(ParticlesTest, ABurstFliesFadesAndTakesItsNodeAlong) {
    Particles& burst = Make({{"burst", Text("30")}, {"life", Pair("0.5", "0.5")}, {"endsNode", Text("yes")}});
    EXPECT_EQ(burst.Count(), 30U);
    world.Frames(10);
    EXPECT_EQ(Drawn(burst), std::make_pair(std::size_t{30}, std::size_t{1})) << "all in one call";
    EXPECT_NEAR(burst.Bounds().width, 0.4F, 0.2F) << "reference pixels also in the world";
    const Ref<Particles> ref = burst;
    // A life of 0.5 is 30 frames, and 40 have passed by now. The effect's node goes with it, so
    // burst must not be used after this.
    world.Frames(30);
    EXPECT_FALSE(ref);
    EXPECT_EQ(world.scene.NodeCount(), 1U);
}

TEST_F(ParticlesTest, AStreamHasItsRateAndLeavesTheGamesChanceAlone) {
    const auto next = static_cast<std::uint32_t>(std::mt19937(1)()); // as the world begins
    Particles& stream = Make({{"rate", Text("60")}, {"life", Pair("0.25", "0.25")}, {"duration", Text("2")}});
    world.Frames(60);
    // 60 a second, each with 0.25 seconds to live, makes 15 in the air.
    EXPECT_NEAR(static_cast<double>(stream.Count()), 15, 1);
    world.Frames(80);
    EXPECT_FALSE(stream.IsPlaying());
    const std::uint64_t look = world.scene.LookVersion();
    world.Frames(5);
    EXPECT_EQ(world.scene.LookVersion(), look) << "nothing flies, so the picture stays good";
    stream.Play();
    world.Frames(3);
    EXPECT_GT(stream.Count(), 0U);
    stream.GetNode().SetActive(false);
    EXPECT_EQ(stream.Count(), 0U);
    // The shared generator must still give its first number, so no piece may have drawn from it.
    EXPECT_EQ(Random::Get().Bits(), next);
}

TEST_F(ParticlesTest, SmokeStaysWhereItWas) {
    Particles& smoke = Make({{"burst", Text("1")}, {"speed", Pair("0", "0")}, {"stays", Text("yes")}});
    world.Frame();
    smoke.GetNode().SetPosition(Vec2{2, 0});
    world.Frame();
    // Bounds count from the node: it went 2 to the right and the piece stayed at 0, which is now
    // -2.
    EXPECT_NEAR(smoke.Bounds().Center().x, -2, 1e-4);
}

} // namespace
} // namespace engine
