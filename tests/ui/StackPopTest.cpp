/*
 * Stacks pops on each other and checks the order they are seen in, where the mask lies and which
 * pop a tap beside them closes. The tests open pops through the stack manager, or load one first
 * when its script must be ready before it opens. What is seen is read as a short text from the
 * children of the stack's parent node, after a frame in which pending closes take effect. The last
 * test ties a stack pop to an ordinary pop beneath it.
 */
#include "ScreensWorld.h"

#include "engine/draw/SortingGroup.h"
#include "engine/templates/ComponentType.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {
namespace {

class TestStackPop final : public Scripted<StackPopBase> {
public:
    PopName ParentPop() const override { return parent; }

private:
    // With Any the pop opens without an ordinary pop beneath it. A template can set another value,
    // as the field is listed in FIELDS.
    PopName parent = PopName::Any;

    FIELDS(TestStackPop, StackPopBase, parent)
};
COMPONENT(TestStackPop);

constexpr StackPopEnum kA = StackPopEnum::StackPop_BuyGame, kB = StackPopEnum::StackPop_StaffInfo,
                       kC = StackPopEnum::StackPop_InBagItem;

class StackPopTest : public ScreensWorld {
protected:
    StackPopTest() {
        for (const StackPopEnum name : {kA, kB, kC}) {
            // The templates must carry the enum names, because the manager is asked by enum value.
            Add(std::string(engine::EnumName(name)), "StackPopFrame", "TestStackPop");
        }
    }
    static TestStackPop& Open(StackPopEnum name) { return *Stack().Open<TestStackPop>(name); }
    static StackPopManager& Stack() { return StackPopManager::Instance(); }

    // What is seen, from back to front: "A mask B".
    std::string Seen() {
        Frames(1);
        std::string seen;
        for (const auto& child : UIManager::StackPopParent()->Children()) {
            const std::string& name = child->Name();
            if (child->IsActive()) {
                // A child that is neither the mask, A nor B reads as C. Each word ends in a space,
                // which is counted further down.
                seen += name == "Mask"                 ? "mask "
                        : name == engine::EnumName(kA) ? "A "
                        : name == engine::EnumName(kB) ? "B "
                                                       : "C ";
            }
        }
        return seen;
    }
    // 500 above the middle is 69 below the upper edge of the window, clear of the pops used here.
    void TapBeside() { Tap({0, 500}); }
};

TEST_F(StackPopTest, OneLiesOnTheOtherAndTapsBesideThemTakeThemOff) {
    int closes = 0;
    Open(kA);
    EXPECT_EQ(Seen(), "mask A ");
    // The second round opens B after it was closed once, so it must come back with no callbacks
    // left over.
    for (int i = 0; i < 2; ++i) {
        Open(kB).SetOnCloseCallback([&closes] { ++closes; });
        // Stack pops keep both callbacks: each close adds 1 and 10, so the count is 11 and then
        // 22. On ordinary pops the second would replace the first.
        Stack().GetInstance(kB)->SetOnCloseCallback([&closes] { closes += 10; });
        EXPECT_EQ(Seen(), "A mask B ");
        TapBeside();
        EXPECT_EQ(Seen(), "mask A ");
        EXPECT_EQ(closes, 11 * (i + 1));
    }
    EXPECT_EQ(Stack().GetInstance(kB), nullptr);
    EXPECT_NE(Stack().GetInstance(kA), nullptr);
    TapBeside();
    EXPECT_EQ(Seen(), "");
    EXPECT_TRUE(Stack().IsCloseAll());
    EXPECT_TRUE(IsHallFree());
}

TEST_F(StackPopTest, OnlyTheTopmostShowsItsRibbonAndCross) {
    Add("Pop_PCLevelUp", "PopFrame", "TestPop");
    PopManager::Instance().Open(PopName::Pop_PCLevelUp);
    Frames(2);
    // Gives two digits for each pop, ribbon then cross, in the order ordinary pop, A, B. "001100"
    // means that A alone shows both.
    const auto seen = [this] {
        Frames(2);
        std::string all;
        for (const engine::Node* const pop :
             {&PopManager::Instance().GetActive(PopName::Pop_PCLevelUp)->GetNode(),
              &Stack().LoadAndInitIfNeed(kA)->GetNode(), &Stack().LoadAndInitIfNeed(kB)->GetNode()}) {
            for (const char* const part : {"Panel/Ribbon", "Panel/Close"}) {
                const engine::Node& node = *pop->Find(part);
                // An inactive part counts as unseen, whatever its alpha is.
                const auto* const group = node.IsActive() ? node.Get<engine::AlphaGroup>() : nullptr;
                const bool isSeen = group != nullptr && group->Alpha() == 1;
                // A part that is faded out must not take taps either.
                EXPECT_TRUE(group == nullptr || group->TakesTaps() == isSeen);
                all += isSeen ? '1' : '0';
            }
        }
        return all;
    };
    EXPECT_EQ(seen(), "110000");
    Open(kA);
    EXPECT_EQ(seen(), "001100");
    Open(kB);
    EXPECT_EQ(seen(), "000011");
    Stack().GetInstance(kB)->Close();
    EXPECT_EQ(seen(), "001100");
    Stack().GetInstance(kA)->Close();
    EXPECT_EQ(seen(), "110000");
}

// Whatever happens to them, a mask lies only where a pop can be seen, and taps beside them end all.
TEST_F(StackPopTest, NeverBlocksTheScreen) {
    ExpectError("多级弹窗在关闭、出栈 时遇到错误");
    TestStackPop* pop = nullptr;
    struct Case {
        const char* what;
        std::function<void()> happens;
        std::string seen;
    };
    // The mask belongs directly under the topmost pop that is left. With A, B and C open and B
    // closed it stays under C: "A mask C".
    const Case cases[] = {
        {"closed below another", [&] { Open(kA), Open(kB), Stack().GetInstance(kA)->Close(); }, "mask B "},
        {"closed between two", [&] { Open(kA), Open(kB), Open(kC), Stack().GetInstance(kB)->Close(); }, "A mask C "},
        {"opened twice", [&] { Open(kA), Open(kA); }, "mask A "},
        {"opened twice, closed once", [&] { Open(kA), Open(kA).Close(); }, ""},
        {"destroyed below another", [&] { Open(kA).GetNode().DestroyNow(), Open(kB); }, "mask B "},
        {"destroyed on top", [&] { Open(kA), Open(kB).GetNode().Destroy(); }, "mask A "},
        {"closes itself while it opens",
         [&] {
             Open(kA);
             // Loaded first and opened by hand, because the script for opening must be in place
             // before Open runs it.
             pop = static_cast<TestStackPop*>(Stack().LoadAndInitIfNeed(kB));
             pop->opened = [&] { pop->Close(); };
             pop->Open();
         },
         "mask A "},
        {"ends itself while it closes",
         [&] {
             pop = &Open(kC);
             pop->closed = [&] { pop->GetNode().DestroyNow(); };
             pop->Close();
         },
         ""},
        {"opens another while it opens",
         [&] {
             pop = static_cast<TestStackPop*>(Stack().LoadAndInitIfNeed(kA));
             // B is opened from inside the opening of A and must still end up above it.
             pop->opened = [] { Open(kB); };
             pop->Open();
         },
         "A mask B "},
        {"a new start of the game", [&] { Open(kA), Open(kB), Stack().CloseAll(); }, ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        each.happens();
        EXPECT_EQ(Seen(), each.seen);
        // Counts the words. One of them is the mask, so "A mask C " has three and takes two taps;
        // an empty text takes none.
        const auto open = std::count(each.seen.begin(), each.seen.end(), ' ');
        for (std::ptrdiff_t i = 1; i < open; ++i) {
            // This taps near the middle, on the pop, and so closes nothing. The tap beside it then
            // takes off one pop.
            EXPECT_FALSE(IsHallFree());
            TapBeside();
        }
        EXPECT_EQ(Seen(), "");
        EXPECT_TRUE(IsHallFree());
        // Clears what a failed case may have left, so that the next one starts with an empty
        // stack.
        Stack().CloseAll();
        Frames(1);
    }
}

TEST_F(StackPopTest, OpensOnlyOverThePopItBelongsTo) {
    Add("Pop_PCLevelUp", "PopFrame", "TestPop");
    Add("StackPop_RunScore", "SmallPopFrame", "TestStackPop", {{"parent", engine::Doc::MakeText("Pop_PCLevelUp")}});
    // The pop it belongs to isn't open yet, so the request gives null and leaves no mask behind.
    EXPECT_EQ(Stack().Open(StackPopEnum::StackPop_RunScore), nullptr);
    EXPECT_EQ(Seen(), "");
    PopManager::Instance().Open(PopName::Pop_PCLevelUp);
    Frames(1);
    TestStackPop& pop = Open(StackPopEnum::StackPop_RunScore);
    EXPECT_EQ(pop.GetParentPop(), PopManager::Instance().GetActive(PopName::Pop_PCLevelUp));
    Frames(10);
    Tap(*pop.GetNode().FindDeep("Close")); // the other way
    EXPECT_FALSE(pop.IsOpen());
    // Closing the upper pop must leave the one it belongs to open.
    EXPECT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_PCLevelUp));
}

} // namespace
} // namespace cafe
