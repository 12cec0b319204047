#include "../GameWorld.h"

#include "engine/files/Bundles.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Templates.h"
#include "game/FirstPlotPlayer.h"

namespace cafe {
namespace {

struct ComicTest : GameWorld {
    ComicTest() {
        Do("await Pop_PermissionsRequest");
        Do("step 1");
        Do("tap Btn_Permissions");
        Do("await Top/Skip");
    }
    void SkipToCard() const {
        Do("tap Top/Skip");
        Do("step 0.6");
    }
    bool ShowsHint() const { return Do("tree FirstPlotPlayer").find("pointer") != std::string::npos; }
    static engine::Scene& Scene() { return engine::Scene::Get(); }
};

TEST_F(ComicTest, FramesWaitForTheirTapsAndLeadToTheCard) {
    for (const char* const next : {"comic_morning", "comic_street", "comic_card"}) {
        Do("step 10");
        EXPECT_FALSE(Has(next));
        EXPECT_TRUE(ShowsHint());
        Do("tap NextFrame");
        Do("step 0.5");
        EXPECT_TRUE(Has(next));
    }
    EXPECT_FALSE(Has("Skip"));
}

TEST_F(ComicTest, ItComesAgainUntilTheCardWasOpenedAndThenIsNotEvenLoaded) {
    SkipToCard();
    Do("step 30");
    Start();
    Do("await Skip");
    Do("step 1");
    const std::weak_ptr<engine::Texture> page = engine::Bundles::Get().GetPicture("comic_card").page;
    PassComic();
    EXPECT_FALSE(Has("FirstPlotPlayer"));
    EXPECT_TRUE(page.expired());
    Start();
    Do("enter");
    EXPECT_FALSE(engine::Bundles::Get().IsLoaded("startplot"));
}

TEST_F(ComicTest, SkippingReportsEachStepOnce) {
    Do("events");
    PassComic();
    const std::string events = Do("events");
    for (const auto& [word, times] : {std::pair("漫画", 1), {"刮刮卡", 2}, {"新手引导", 1}, {"level ", 2}}) {
        int count = 0;
        std::istringstream lines(events);
        for (std::string line; std::getline(lines, line);) {
            count += line.find(word) != std::string::npos ? 1 : 0;
        }
        EXPECT_EQ(count, times) << word << " in\n" << events;
    }
}

TEST_F(ComicTest, TheHandShowsHowUntilATenthIsRubbedOff) {
    SkipToCard();
    const UIDETB& eraser = *Scene().FindFirst<UIDETB>();
    EXPECT_EQ(eraser.GetAlphaPercent(), -1);
    EXPECT_FALSE(ShowsHint());
    Do("tap 320 669");
    EXPECT_NEAR(eraser.GetAlphaPercent(), 1 - 129.0 * 129 / (760 * 600), 0.001);
    Do("step 2.6");
    EXPECT_TRUE(ShowsHint());
    Do("drag 150 530 700 530 0.1"); // along the edge, and off the card
    Do("step 7");
    EXPECT_FALSE(ShowsHint());
    EXPECT_TRUE(Has("comic_cover"));
}

TEST_F(ComicTest, AStrokeAloneMakesAStillWindowDrawAgain) {
    SkipToCard();
    for (engine::Animator* const animator : Scene().Root().GetAllBelow<engine::Animator>()) {
        animator->SetSpeed(0);
    }
    UIDETB& eraser = *Scene().FindFirst<UIDETB>();
    engine::Input::Get().PutMove({320, 669});
    Do("step 0.02");
    const std::uint64_t before = Scene().LookVersion();
    eraser.Pressed();
    const std::uint64_t after = Scene().LookVersion();
    EXPECT_GT(after, before);
    eraser.Pressed();
    EXPECT_EQ(Scene().LookVersion(), after) << "nothing was left to rub there";
}

TEST_F(ComicTest, APictureThatIsPaintedInBeginsHiddenAndEndsWhenEnoughIsThere) {
    using engine::Doc;
    SkipToCard();
    const Doc brush = Doc::MakeMap({{"m_DrawType", Doc::MakeText("Draw")},
                                    {"m_BrushScale", Doc::MakeText("400")},
                                    {"m_CompleteRate", Doc::MakeText("0.5")}});
    engine::Templates::Get().Add("Painting",
                                 Doc::MakeMap({{"image", Doc::MakeText("comic_cover")}, {"UIDETB", brush}}));
    engine::Node& picture = engine::Templates::Get().Make("Painting", &Scene().FindFirst<FirstPlotPlayer>()->GetNode());
    picture.SetActive(true);
    UIDETB& painter = *picture.Get<UIDETB>();
    int completed = 0;
    painter.m_CompleteCall.Add(&picture, [&completed] { ++completed; });
    Do("step 2.1");
    EXPECT_EQ(painter.GetAlphaPercent(), 0);
    // The second square overlaps the first; the third hangs over the picture's edge.
    for (const auto& [x, columns, completions] : {std::tuple(320.0F, 401, 0), {370.0F, 501, 0}, {160.0F, 681, 1}}) {
        engine::Input::Get().PutMove({x, 569});
        Do("step 0.02");
        painter.Pressed();
        painter.Released();
        EXPECT_NEAR(painter.GetAlphaPercent(), columns * 401.0 / (760 * 600), 0.005) << x;
        EXPECT_EQ(completed, completions) << x;
    }
}

TEST_F(ComicTest, ACardWithNothingToRubOpensByItself) {
    using engine::Doc;
    engine::Templates::Get().Add("BareCard", Doc::MakeMap({{"UIDETB", Doc::MakeMap({})}}));
    engine::Node& card = engine::Templates::Get().Make("BareCard", nullptr);
    card.SetActive(true);
    int completed = 0;
    card.Get<UIDETB>()->m_CompleteCall.Add(&card, [&completed] { ++completed; });
    Do("step 4.1");
    EXPECT_EQ(completed, 2);
}

} // namespace
} // namespace cafe
