/*
 * Feeds words and values to the text widgets of the kit and reads back what a player would see.
 * Each test makes its widget from a template through Make or Show, changes it, and compares the
 * words and the active flags of the nodes below it. Where a test walks a table, all its cases run
 * on one widget, so whatever an earlier case leaves behind would show up in the next one.
 */
#include "WidgetWorld.h"

#include "config/branch/ShopManagerRank.h"
#include "engine/templates/ComponentType.h"
#include "ui/widgets/DisplayTools.h"
#include "ui/widgets/DoubleEffects.h"
#include "ui/widgets/InputFieldHelp.h"
#include "ui/widgets/RankingItem.h"

namespace cafe {
namespace {

using engine::Doc;

class TextWidgetTest : public WidgetWorld {
protected:
    // What is on show: a sign for a line that isn't met, then its words.
    static std::string Lines(const UIDescriptionLines& lines) {
        std::string all;
        // Hidden lines are skipped, so a met "one", a hidden line and an unmet "two" read as
        // "one;!two;".
        for (const auto& line : lines.GetNode().Children()) {
            if (line->IsActive()) {
                const bool isMet = line->FindDeep("Style_Default")->IsActive();
                // For a shown line just one of the two style nodes may be active; that is why
                // Style_Default alone can decide about the sign.
                EXPECT_NE(line->FindDeep("Style_NotMeetCondition")->IsActive(), isMet);
                all += (isMet ? "" : "!") + line->GetBelow<engine::Text>()->GetText() + ";";
            }
        }
        return all;
    }
};

TEST_F(TextWidgetTest, WordsFollowTheLanguageAndOneChangeLaysOutOneText) {
    // The label is given a key under "words", not the words themselves, so its text can change
    // with the language.
    Add("Labelled", "GoButton", "LayoutItem", {}, {{"Label", Doc::MakeMap({{"words", Doc::MakeText("Gallery_Yes")}})}});
    engine::Node& seen = Make("Labelled");
    engine::Node& hidden = Make("Labelled");
    seen.SetActive(true);
    hidden.SetActive(true);
    // The label has been shown once and sleeps while the language changes, so it has to catch up
    // when it wakes.
    hidden.SetActive(false);
    LanguageManager::Instance().ChangeLanguage(MultiLanguageType::English);
    EXPECT_EQ(TextOf(seen, "Label"), "OK");
    hidden.SetActive(true);
    EXPECT_EQ(TextOf(hidden, "Label"), "OK");

    hidden.Find("Label")->Get<engine::Text>()->SetText("5 / 7"); // code knows better
    // No language change lies between hiding and showing, so waking up must not put the words of
    // the key back over a text set by code.
    hidden.SetActive(false);
    hidden.SetActive(true);
    EXPECT_EQ(TextOf(hidden, "Label"), "5 / 7");

    // The first picture settles the layouts that are still due. The count taken after it is the
    // base line, and the single layout on top of it belongs to the one changed text; the untouched
    // label adds none.
    engine::Engine::Get().TakePicture();
    const std::size_t before = engine::Text::LayoutCount();
    seen.Find("Label")->Get<engine::Text>()->SetText("<Sprite=cash_icon/> 120");
    Frames(1);
    engine::Engine::Get().TakePicture();
    EXPECT_EQ(engine::Text::LayoutCount(), before + 1);
}

TEST_F(TextWidgetTest, ManagersWearTheColourOfTheirRank) {
    Add("Named", "GoButton", "LayoutItem", {}, {{"Label", Doc::MakeMap({{"text", Doc::MakeText("?")}})}});
    engine::Node& node = Make("Named");
    node.SetActive(true);
    // Rank 7 is made from a bare number and has none of the four rank colours; it is expected to
    // come out black instead of failing.
    const std::pair<SubbranchShopManagerRankEnum, const char*> cases[] = {
        {SubbranchShopManagerRankEnum::Level0, "FFFFFF"}, {SubbranchShopManagerRankEnum::Level1, "4FA6FF"},
        {SubbranchShopManagerRankEnum::Level2, "F766A3"}, {SubbranchShopManagerRankEnum::Level3, "FF8C45"},
        {SubbranchShopManagerRankEnum{7}, "000000"},
    };
    for (const auto& [rank, color] : cases) {
        // The name goes in as a key and is translated before the colour is wrapped around it:
        // Level1 gives "<Color=#4FA6FF>好的</color>".
        ExtendMethods::SetShopManagerName(*node.Find("Label")->Get<engine::Text>(), "Gallery_Yes", rank);
        EXPECT_EQ(TextOf(node, "Label"), Format("<Color=#{}>好的</color>", color));
    }
}

TEST_F(TextWidgetTest, RankingsStandInColumns) {
    auto& row = Show<RankingItem>("VipRankingRow");
    // The same row takes rank 2 and then rank 4, so the medal of the first round has to go off
    // again when the plain number comes on.
    for (const int rank : {2, 4}) {                                  // medals end at the third place
        // The name has digits, a dot and colons of its own. All of it must stay in Line, and none
        // of it may be taken for the place or the score.
        row.SetItem(rank, "12. Dr. Byte: open 24 h: 0", 980, false); // players choose their names
        EXPECT_EQ(TextOf(row.GetNode(), "Line"), "12. Dr. Byte: open 24 h: 0");
        EXPECT_EQ(TextOf(row.GetNode(), "Score"), "980");
        EXPECT_EQ(row.GetNode().Find("Second")->IsActive(), rank == 2);
        EXPECT_EQ(row.GetNode().Find("Place")->IsActive(), rank == 4);
    }
    EXPECT_EQ(TextOf(row.GetNode(), "Place"), "4");
}

TEST_F(TextWidgetTest, LinesSayWhatIsMet) {
    auto& lines = Show<UIDescriptionLines>("DescriptionLines");
    // Four lines go in and three are shown, since one without words takes no place. A text that is
    // no key, like "one", stays as it is, while a key is translated.
    lines.SetText({UIDescriptionLines::Convert(true, "one"), UIDescriptionLines::Convert(false, "Gallery_Yes"),
                   UIDescriptionLines::Convert(false, ""), UIDescriptionLines::Convert(true, "three")});
    EXPECT_EQ(Lines(lines), "one;!好的;three;");
    // An empty list changes nothing here; taking the lines away needs SetClearTexts, as at the end
    // of this test.
    lines.SetText(std::vector<UIDescriptionLinesInfo>());
    EXPECT_EQ(Lines(lines), "one;!好的;three;");

    int taps = 0;
    lines.SetText({{"tap", UIDescriptionLineStyle::Style_Default, {}, [&taps] { ++taps; }}});
    Frames(2);
    const engine::Node& line = lines.GetNode().GetBelow<UIDescriptionLine>()->GetNode();
    Tap(line);
    EXPECT_EQ(taps, 1);
    // The node tapped before now carries a text without a callback. The old callback must be gone
    // with its text, so the count stays at 1.
    lines.SetText({UIDescriptionLinesInfo{"only told"}});
    Tap(line);
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(Lines(lines), "only told;");
    lines.SetClearTexts();
    EXPECT_EQ(Lines(lines), "");
}

TEST_F(TextWidgetTest, EffectsStandSideBySideOrAlone) {
    using Texts = std::vector<std::string>;
    struct Case {
        Texts now, next;
        std::string shown;
        bool areBoth;
    };
    // Only with texts on both sides is Next used. If one side is empty, the other stands alone
    // under Now, even when it was passed as the next one: {} and {"c"} show "c" there.
    const Case cases[] = {{{"a", "b"}, {"c"}, "ab", true}, {{}, {"c"}, "c", false}, {{"a"}, {}, "a", false}};
    auto& effects = Show<DoubleEffects>("DoubleEffects");
    for (const Case& each : cases) {
        effects.SetTexts(each.now, each.next, 2);
        std::string shown;
        // Joining every text found below Now also catches leftovers: after "ab" the second case
        // must read exactly "c".
        for (const auto* const text : effects.GetNode().Find("Now")->GetAllBelow<engine::Text>()) {
            shown += text->GetText();
        }
        EXPECT_EQ(shown, each.shown);
        EXPECT_EQ(effects.GetNode().Find("Next")->IsActive(), each.areBoth);
    }
}

TEST_F(TextWidgetTest, GroupsShareThings) {
    const auto group = [](const char* key, std::vector<Doc> nodes) {
        return Doc::MakeMap({{"Key", Doc::MakeText(key)}, {"Group", Doc::MakeList(std::move(nodes))}});
    };
    const Doc x = Doc::MakeText("X"), y = Doc::MakeText("Y"), none = Doc::MakeMap({});
    // Y belongs to both groups and X to A alone. Going from B to A must therefore turn X on
    // without turning Y off as a part of B.
    engine::Templates::Get().Add(
        "Looks",
        Doc::MakeMap({{"DisplayObjectGroup",
                       Doc::MakeMap({{"SettingsGroup", Doc::MakeList({group("A", {x, y}), group("B", {y})})}})},
                      {"children", Doc::MakeMap({{"X", none}, {"Y", none}})}}));
    engine::Node& pattern = Make("Looks");
    // A copy, like the rows of a list, has things of its own.
    engine::Node& copy = engine::Templates::Get().Copy(pattern, pattern.Parent());
    copy.Get<DisplayObjectGroup>()->Display("B"); // before it is shown for the first time
    copy.SetActive(true);
    // The cases build on each other: an unknown key leaves the last choice standing, so "nothing"
    // after A still shows X and Y.
    const std::pair<const char*, const char*> cases[] = {{"B", "Y"}, {"A", "XY"}, {"nothing", "XY"}, {"B", "Y"}};
    for (const auto& [key, shown] : cases) {
        copy.Get<DisplayObjectGroup>()->Display(key);
        std::string now;
        for (const auto& child : copy.Children()) {
            now += child->IsActive() ? child->Name() : "";
        }
        EXPECT_EQ(now, shown) << key;
    }
    // The last key shown hides X in the copy. Had the copy kept references into the pattern, the
    // pattern's X would be off now. The pattern itself was never shown, hence the question for the
    // node's own flag.
    EXPECT_TRUE(pattern.Find("X")->IsActiveSelf());
}

TEST_F(TextWidgetTest, NamesAreLookedAt) {
    Add("NameField", "TextField", "InputFieldHelp");
    engine::Node& node = Make("NameField");
    node.SetActive(true);
    const auto& help = *node.Get<InputFieldHelp>();
    struct Case {
        const char *name, *word, *letter;
    };
    // The columns are the name, the listed word found in it and the first sign that a name can't
    // have. "a-b!" reports only "-", though "!" comes later; accents, the underscore and emoji
    // pass.
    const Case cases[] = {
        {"", "", ""},           {"小明的网咖", "", ""},
        {"Café_24", "", ""},    {"傻瓜和管理员", "管理员", ""}, // by the list's order
        {"two words", "", " "}, {"猫🐱咖", "", ""},
        {"a-b!", "", "-"},      {"网吧。", "", "。"},
    };
    for (const Case& each : cases) {
        node.Get<engine::TextField>()->SetText(each.name);
        EXPECT_EQ(help.GetSensitiveWords(), each.word) << each.name;
        EXPECT_EQ(help.GetNotNameWords(), each.letter) << each.name;
    }
    // Signs that can't be seen are called by a word, since printing them would leave the refusal
    // with a blank end. The joiner U+200D between two emoji is one of them, although a single
    // emoji is allowed.
    const std::pair<const char*, const char*> refusals[] = {
        {"a-b", "名字里不能有：-"},
        {"two words", "名字里不能有：空格"},
        {"小　明", "名字里不能有：空格"},                             // a wide one
        {"\U0001F468\u200D\U0001F469", "名字里不能有：看不见的字符"}, // emoji, joined by one
    };
    for (const auto& [name, refusal] : refusals) {
        node.Get<engine::TextField>()->SetText(name);
        EXPECT_EQ(help.WhyNoName(), refusal) << name;
    }
}

} // namespace
} // namespace cafe
