/*
 * Builds pops, tabs and lists from templates put together in code, drives them with taps and
 * clicks, and compares what the cells show. The cells write the index and value they were handed
 * into a text, and the sub pages supply the list data and note whether they are selected. One
 * fixture opens a pop with two tabbed pages, while the other tests show a single template. Lists
 * and pages settle over frames, so frames are run after building or reopening and before results
 * are read.
 */
#include "WidgetWorld.h"

#include "engine/templates/ComponentType.h"
#include "ui/names/PopName.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/pages/ScrollViewSelectablePage.h"

namespace cafe {
namespace {

using engine::Doc;

// An entry is a number; an empty place says so.
class TestCell final : public GameBase, public IScrollViewItem {
public:
    // any_cast on a pointer gives null for an empty or differently typed value instead of
    // throwing. A 7 at index 3 reads "3:7", an empty place "3:-".
    void UpdateItem(int index, const std::any& data) override {
        const int* const number = std::any_cast<int>(&data);
        shown = Format("{}:{}", index, number != nullptr ? std::to_string(*number) : "-");
        ++fills;
    }
    std::string shown;
    // Shared by the cells of every list and not reset by the fixture, so a test that counts must
    // zero it first.
    inline static int fills = 0;

    FIELDS(TestCell, GameBase)
};
COMPONENT(TestCell);

class TestSubPage final : public BaseSubPage {
public:
    // The round brackets matter: they make a thousand entries of value 7, where braces would make
    // two entries.
    ScrollViewDatas datas = ScrollViewDatas(1000, 7);
    bool isSelected = false;

private:
    // Hands out the field itself, so a test can change datas and then have the page update its
    // list.
    const ScrollViewDatas& ProvideDatas() override { return datas; }
    void OnPageSelected() override { isSelected = true; }
    void OnPageDeselecte() override { isSelected = false; }

    FIELDS(TestSubPage, BaseSubPage)
};
COMPONENT(TestSubPage);

class PageTest : public WidgetWorld {
protected:
    static Doc Text(const char* text) { return Doc::MakeText(text); }
    static Doc Numbers(const char* x, const char* y) { return Doc::MakeList({Text(x), Text(y)}); }
};

// Behind each of two tabs a list of a thousand rows.
class SubPageTest : public PageTest {
protected:
    // Puts the template together from the inside out: row, list, page, tabs, pop. The parts find
    // each other by name, so "Tab1", "List" and "Page1" must read the same where they are defined
    // and where they are referred to.
    SubPageTest() {
        const Doc row = Doc::MakeMap({{"size", Numbers("500", "100")}, {"TestCell", Doc::MakeMap({})}});
        // At 400 high the list has room for four rows of 100, or parts of five when it stands
        // between rows.
        const Doc list = Doc::MakeMap({{"size", Numbers("500", "400")},
                                       {"RecyclingList", Doc::MakeMap({})},
                                       {"children", Doc::MakeMap({{"Row", row}})}});
        // Both pages take the same list template under the same name, so a list has to be looked
        // up from its own page, not from the pop.
        const auto page = [&](const char* tab) {
            return Doc::MakeMap({{"TestSubPage", Doc::MakeMap({{"PageToggle", Text(tab)}, {"PageView", Text("List")}})},
                                 {"children", Doc::MakeMap({{"List", list}})}});
        };
        const Doc tab = Doc::MakeMap({{"use", Text("Tab")}});
        const Doc tabs = Doc::MakeMap({{"ToggleGroup", Doc::MakeMap({})},
                                       {"RowLayout", Doc::MakeMap({})},
                                       {"size", Numbers("500", "64")},
                                       {"at", Numbers("0", "300")},
                                       {"children", Doc::MakeMap({{"Tab1", tab}, {"Tab2", tab}})}});
        Add("Pop_Mission", "PopFrame", "TestPop", {{"SubPages", Doc::MakeList({Text("Page1"), Text("Page2")})}},
            {{"Tabs", tabs}, {"Page1", page("Tab1")}, {"Page2", page("Tab2")}});
        // The template must be added before this. The pointers taken here are used again after
        // Close and a second Open, so the tests count on the pop keeping its nodes in between.
        pop_ = PopManager::Instance().Open<TestPop>(PopName::Pop_Mission);
        first_ = pop_->GetNode().FindDeep("Page1")->Get<TestSubPage>();
        second_ = pop_->GetNode().FindDeep("Page2")->Get<TestSubPage>();
    }
    // The page in front.
    int Shown() {
        for (const TestSubPage* const page : {first_, second_}) {
            EXPECT_EQ(page->GetNode().Find("List")->IsActive(), page->isSelected);
        }
        // Read as two bits: 1 is the first page, 2 the second, 0 none and 3 both, so two pages
        // selected at once can't pass for one.
        return first_->isSelected + 2 * second_->isSelected;
    }
    int Reopen() {
        PopManager::Instance().Open(PopName::Pop_Mission);
        Frames(2);
        return Shown();
    }

    TestPop* pop_ = nullptr;
    TestSubPage *first_ = nullptr, *second_ = nullptr;
};

TEST_F(SubPageTest, AFocusLastsForOneOpening) {
    Frames(2);
    EXPECT_EQ(Shown(), 1);
    pop_->Close();
    // Focus is asked for while the pop is closed, and has to wait for the next opening.
    second_->Focus();
    EXPECT_EQ(Reopen(), 2);
    Tap(*pop_->GetNode().FindDeep("Tab1"));
    EXPECT_EQ(Shown(), 1);
    pop_->Close();
    // Would be 2 if the focus were still remembered after it had been used once.
    EXPECT_EQ(Reopen(), 1);
}

TEST_F(SubPageTest, AThousandRowsNeedNoMoreThanCanBeSeen) {
    Frames(2);
    auto& list = *first_->GetNode().Find("List")->Get<engine::RecyclingList>();
    // Counted after the list has filled its view, so what is added from here on comes from
    // scrolling.
    const std::size_t nodes = engine::Scene::Get().NodeCount();
    // Opening has filled cells already; the count below is to cover the jumps alone.
    TestCell::fills = 0;
    for (int row = 0; row < 1000; ++row) {
        list.JumpTo(row);
    }
    EXPECT_LE(engine::Scene::Get().NodeCount(), nodes + 1); // one more when both ends are cut
    EXPECT_LE(TestCell::fills, 1000);                       // and none is filled twice on the way
    EXPECT_EQ(list.Row(999)->Get<TestCell>()->shown, "999:7");

    // The list stands at row 999 when its data shrinks to two entries, so the update has to bring
    // it back to rows that still exist. Row 2 must then be gone, not left over with old text.
    first_->datas.resize(2);
    first_->TryUpdateScrollView();
    EXPECT_EQ(list.Row(1)->Get<TestCell>()->shown, "1:7");
    EXPECT_EQ(list.Row(2), nullptr);
}

TEST_F(PageTest, ARowSharesItsEntriesOut) {
    const Doc cell = Doc::MakeMap({{"TestCell", Doc::MakeMap({})}});
    engine::Templates::Get().Add("Four",
                                 Doc::MakeMap({{"ScrollViewSubGroup", Doc::MakeMap({})},
                                               {"children", Doc::MakeMap({{"A", cell}, {"B", cell}, {"C", cell}})}}));
    auto& row = Show<ScrollViewSubGroup>("Four");
    // Three cells get two entries, then four. With two, the third cell is handed an empty value
    // and shows "2:-"; with four, the last entry has no cell and is left out.
    const std::pair<ScrollViewDatas, const char*> cases[] = {{{5, 6}, "0:5 1:6 2:- "}, {{1, 2, 3, 4}, "0:1 1:2 2:3 "}};
    for (const auto& [datas, shown] : cases) {
        // The same row is filled twice, so the third cell also has to go from empty to a number.
        row.UpdateItem(0, datas);
        std::string all;
        for (const auto& child : row.GetNode().Children()) {
            all += child->Get<TestCell>()->shown + " ";
        }
        EXPECT_EQ(all, shown);
    }
}

TEST_F(PageTest, TurnsPages) {
    // A page is as wide as the list, so one page fills the view and a turn moves by a whole page.
    const Doc list =
        Doc::MakeMap({{"size", Numbers("300", "100")},
                      {"RecyclingList", Doc::MakeMap({{"way", Text("Right")}})},
                      {"children", Doc::MakeMap({{"Page", Doc::MakeMap({{"size", Numbers("300", "100")}})}})}});
    struct Case {
        const char* repeats;
        std::string turns, told;
        int shown;
    };
    // Without repeating, turns past an end are ignored: "LRRRR" starts at 0, drops the L, goes to
    // 1 and 2 and drops the rest. With repeating, the number told runs on past the ends while the
    // row shown wraps round: one L from 0 tells -1 and shows row 2, three R tell 3 and show row 0.
    const Case cases[] = {{"no", "LRRRR", "0 1 2 ", 2},
                          {"no", "RL", "0 1 0 ", 0},
                          {"yes", "L", "0 -1 ", 2},
                          {"yes", "RRR", "0 1 2 3 ", 0}};
    for (const Case& each : cases) {
        SCOPED_TRACE(each.turns);
        // Added again under the same name in each round, because the template carries that case's
        // Repeatable.
        engine::Templates::Get().Add(
            "Pages",
            Doc::MakeMap({{"ScrollViewSelectablePage", Doc::MakeMap({{"ScrollView", Text("List")},
                                                                     {"LeftButton", Text("Left")},
                                                                     {"RightButton", Text("Right")},
                                                                     {"TweenTime", Text("0.1")},
                                                                     {"Repeatable", Text(each.repeats)}})},
                          {"children", Doc::MakeMap({{"List", list},
                                                     {"Left", Doc::MakeMap({{"use", Text("LeftButton")}})},
                                                     {"Right", Doc::MakeMap({{"use", Text("RightButton")}})}})}}));
        auto& pages = Show<ScrollViewSelectablePage>("Pages");
        std::string told;
        // Added before the rows are set, as each expected text begins with the 0 of the first
        // page.
        pages.onSelectPage.Add(&pages, [&told](int page) { told += Format("{} ", page); });
        auto& rows = *pages.GetNode().Find("List")->Get<engine::RecyclingList>();
        rows.SetCount(3);
        Frames(1);
        for (const char turn : each.turns) {
            pages.GetNode().Find(turn == 'L' ? "Left" : "Right")->Get<engine::Button>()->Click();
            // Twice the TweenTime of 0.1, so one turn is over before the next click and the list
            // is at rest when its offset is compared.
            Wait(0.2);
        }
        EXPECT_EQ(told, each.told);
        EXPECT_EQ(rows.Offset(), rows.OffsetOf(each.shown));
        // The listener holds a reference to this round's text, so the page goes while that text
        // still exists.
        pages.GetNode().DestroyNow();
    }
}

} // namespace
} // namespace cafe
