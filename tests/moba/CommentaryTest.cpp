/*
 * Checks how the casters' box joins its lines and scrolls, and how MixAnswers spreads three
 * answers over their places. The fixture builds the casters' desk from its bundle and takes the
 * box, its scroll area and its text from there; the second test needs none of them and only
 * counts.
 */
#include "MatchWorld.h"

#include "engine/files/Bundles.h"
#include "moba/match/MOBADialogueBox.h"
#include "startup/AssetBundleManager.h"

#include <map>

// What is written during a match: by the commentator, and on the tactics board.
namespace cafe {
namespace {

struct CommentaryTest : MatchWorld {
    CommentaryTest() {
        engine::Bundles::Get().LoadNow("newmoba");
        engine::Node& desk = *AssetBundleManager::Instance().MakeNode("newmoba", "MOBACasters", UIManager::PopParent());
        desk.SetActive(true);
        Do("step 0.1");
        box = desk.GetBelow<MOBADialogueBox>();
        window = desk.GetBelow<engine::ScrollArea>();
        text = window->Content().Get<engine::Text>();
        Do("step 0.1");
    }
    // What is left to scroll: 0 means that the last line is in sight.
    float FromBottom() const { return window->MaxOffset().y - window->Offset().y; }

    MOBADialogueBox* box;
    engine::ScrollArea* window;
    engine::Text* text;
};

TEST_F(CommentaryTest, TheLatestLineIsSeenUnlessThePlayerReadsOlderOnes) {
    // Breaks around a line are dropped, and a line of nothing but a break adds none, so three
    // calls leave two lines.
    box->AddText("\r\nThey are off!\n");
    box->AddText("\n");
    box->AddText("Still going.");
    EXPECT_EQ(text->GetText(), "They are off!\nStill going.");
    for (int i = 0; i < 30; ++i) {
        box->AddText("More.");
        EXPECT_EQ(FromBottom(), 0);
    }
    Do("step 0.1");
    EXPECT_EQ(FromBottom(), 0);

    window->SetOffset({0, 40});
    box->AddText("Who saw that?");
    Do("step 0.1");
    EXPECT_EQ(window->Offset().y, 40);

    box->ClearTexts();
    EXPECT_EQ(text->GetText(), "");
    box->AddText("Once more.");
    EXPECT_EQ(window->Offset().y, 0);
}

TEST_F(CommentaryTest, TheRightAnswerIsAtAnyPlaceAndALittleMoreOftenAtTheFirst) {
    constexpr int kScenes = 4000;
    std::map<std::string, int> first, last;
    for (int i = 0; i < kScenes; ++i) {
        std::vector<std::string> answers{"right", "so so", "wrong"};
        MOBAController::MixAnswers(answers);
        ++first[answers.front()];
        ++last[answers.back()];
    }
    // An even shuffle would put it first about 1333 times; 1760 are expected here, give or take
    // 120.
    EXPECT_NEAR(first["right"], kScenes * 0.44, kScenes * 0.03);
    EXPECT_GT(first["wrong"], kScenes / 6);
    EXPECT_GT(last["right"], kScenes / 20);
}

} // namespace
} // namespace cafe
