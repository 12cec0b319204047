/*
 * Drives text fields as a player would, with keys, an input method and taps, and compares the text
 * they hold, the text their label shows and the events they send. Type turns a short string into
 * key events, and Make builds a field whose events are all written into one string, heard. Text
 * that an input method still works on is shown at once but belongs to the field's text only when
 * it is handed in or the field is left.
 */
#include "ScreenWorld.h"

#include "engine/templates/ComponentType.h"
#include "engine/text/TextField.h"

#include <gtest/gtest.h>

#include <map>

namespace engine {
namespace {

struct TextFieldTest : testing::Test {
    ScreenWorld world;
    std::string heard;

    // The node stays inactive until the label and the listeners are in place, so that the field
    // finds them when it wakes. In heard a comma marks a change, an exclamation mark Enter and a
    // full stop the end of typing.
    TextField& Make(std::string name, Vec2 at) {
        Node& node = world.Make(std::move(name), at, {300, 50});
        node.SetActive(false);
        world.Make("Label", {}, {280, 50}, &node).Add<Text>();
        auto& field = node.Add<TextField>();
        field.onChanged.Add(&field, [this](const std::string& text) { heard += text + ","; });
        field.onSubmitted.Add(&field, [this](const std::string& text) { heard += text + "!"; });
        field.onEnded.Add(&field, [this](const std::string& text) { heard += text + "."; });
        node.SetActive(true);
        return field;
    }
    static const std::string& Shown(const TextField& field) { return field.GetNode().GetBelow<Text>()->GetText(); }

    // What keys send: letters, [..] for what an input method still works on, and those that have a sign here.
    void Type(std::string_view keys) {
        using enum Input::Key::Kind;
        const std::map<char, Input::Key::Kind> signs{{'\b', Erase}, {'\r', Enter}, {'#', Delete}, {'(', Left},
                                                     {')', Right},  {'^', Home},   {'$', End},    {'*', All}};
        for (std::size_t at = 0; at < keys.size(); ++at) {
            if (const auto sign = signs.find(keys[at]); sign != signs.end()) {
                world.input.PutKey(sign->second);
            } else if (keys[at] == '[') {
                // An opening bracket needs its closing one. Empty brackets send an empty text, as
                // an input method does when it has nothing left in work.
                const std::size_t end = keys.find(']', at);
                world.input.PutComposing(std::string(keys.substr(at + 1, end - at - 1)));
                at = end;
            } else {
                const std::size_t end = std::min(keys.find_first_of("\b\r#()^$*[", at), keys.size());
                world.input.PutText(std::string(keys.substr(at, end - at)));
                // Plain letters go out as one piece up to the next sign. The loop adds one itself,
                // so at stops on the last letter sent: with "ab(" it becomes 1, and the next round
                // sees the bracket.
                at = end - 1;
            }
        }
        // One frame for the whole string, so the field gets all of these keys at once and must
        // take them in order.
        world.Frame();
    }
};

TEST_F(TextFieldTest, TakesWhatIsTyped) {
    struct Case {
        std::string_view keys, text, shown;
        // A limit of 0 means none.
        int limit = 0;
    };
    // With "ab((#)c" the caret goes to the front, Delete takes the a, one step right passes the b,
    // and c lands behind it: "bc". Erasing, moving and the limit count letters as a reader sees
    // them, not bytes. Control characters and a cut-off byte sequence are dropped. Marked text
    // gives way to what is typed, and already to what an input method begins.
    const Case cases[] = {
        {"Ann", "Ann", "Ann"},
        {"网咖\b吧", "网吧", "网吧"},
        {"\b\b", "", "Your name"},
        {"[ni][nihao]", "", "nihao"},
        {"a[ni][]你", "a你", "a你"},
        {"a[ni]\b", "a", "ani"}, // the input method erases its own letters
        {"a[ni]\r", "a", "ani"},
        {"cafe\u0301\b", "caf", "caf"}, // a letter goes with its accent
        {"123456", "1234", "1234", 4},
        {"123😀", "123", "123", 4}, // it would count as two
        {"1\n2\t3\xE7", "123", "123"},
        {"<b>x", "<b>x", "<b>x"},
        {"bc^a$d", "abcd", "abcd"},
        {"1234^5", "1234", "1234", 4},
        {"ab(\bc", "cb", "cb"},
        {"ab((#)c", "bc", "bc"},
        {"cafe\u0301(x", "cafxe\u0301", "cafxe\u0301"},
        {"ab^[ni]", "ab", "niab"},
        {"ab^[ni]你", "你ab", "你ab"},
        {"ab*c", "c", "c"},
        {"ab*\b", "", "Your name"},
        {"ab*(c", "cab", "cab"},
        {"ab*$c", "abc", "abc"},
        {"ab*[ni]", "", "ni"},
        {"ab*[]c", "c", "c"},
    };
    TextField& field = Make("Name", {0, 0});
    field.SetPlaceholder("Your name");
    for (const Case& c : cases) {
        field.SetText("");
        field.SetLimit(c.limit);
        field.Focus();
        Type(c.keys);
        EXPECT_EQ(field.GetText(), c.text) << c.keys;
        EXPECT_EQ(Shown(field), c.shown) << c.keys;
        field.Leave();
    }
}

TEST_F(TextFieldTest, ATapBeginsAndATapElsewhereEndsTyping) {
    TextField& name = Make("Name", {0, 100});
    TextField& number = Make("Number", {0, -100});
    Type("nobody listens");
    world.Tap(name.GetNode());
    Type("Ann");
    world.Tap(name.GetNode());
    EXPECT_EQ(std::exchange(heard, ""), "Ann,") << "a second tap changes nothing";
    world.Tap(number.GetNode());
    EXPECT_TRUE(number.IsFocused());
    Type("12[3]");
    world.Tap({0, 400});
    EXPECT_FALSE(number.IsFocused());
    // Tapping the second field ends the first, "Ann."; typing changes it to 12; the tap on empty
    // ground takes in the 3, which is one more change, and then ends it with 123.
    EXPECT_EQ(std::exchange(heard, ""), "Ann.12,123,123.") << "what the input method had counts";
    number.Focus();
    Type("4\r5");
    EXPECT_EQ(std::exchange(heard, ""), "1234,1234!1234.") << "nothing is typed after Enter";
    name.Focus();
    // A field that is hidden while it has the focus ends its typing like one that is left.
    name.GetNode().SetActive(false);
    EXPECT_EQ(heard, "Ann.");
}

TEST_F(TextFieldTest, ASyllableThatTheInputMethodHandsInLateIsThereOnce) {
    TextField& name = Make("Name", {0, 100});
    TextField& city = Make("City", {0, -100});
    // First the same field gets the focus again, then another one.
    for (TextField* const next : {&name, &city}) {
        name.Focus();
        name.SetText("");
        Type("한[글]");
        // Leaving takes in the unfinished syllable, so the text is already complete when the input
        // method hands in the same syllable a moment later. That late one must be swallowed, but
        // only once.
        name.Leave();
        next->Focus();
        const std::string before = next->GetText();
        Type("[]글");
        EXPECT_EQ(next->GetText(), before);
        Type("[글]글");
        EXPECT_EQ(next->GetText(), before + "글") << "he has typed it again";
        next->Leave();
    }
}

TEST_F(TextFieldTest, ASuggestedTextIsReplacedAlsoByWhoTapsItFirst) {
    TextField& field = Make("Name", {});
    // No tap or one tap leaves the suggestion marked, so b replaces it. A second tap lifts the
    // mark and puts the caret behind the a, hence "ab".
    for (const auto& [taps, typed] : {std::pair{0, "b"}, {1, "b"}, {2, "ab"}}) {
        field.SetText("a");
        field.Focus();
        field.MarkAll();
        for (int i = 0; i < taps; ++i) {
            world.Tap(field.GetNode());
        }
        Type("b");
        EXPECT_EQ(field.GetText(), typed) << taps << " taps";
    }
    // Marked by key instead of MarkAll, the text loses its mark at the first tap already, and c is
    // added to the "ab" of the last round.
    Type("*");
    world.Tap(field.GetNode());
    Type("c");
    EXPECT_EQ(field.GetText(), "abc") << "what he has marked himself is no suggestion";
}

TEST_F(TextFieldTest, AHintBeforeItIsShownLeavesTheTextItsColour) {
    Node& node = world.Make("Name", {0, 0}, {300, 50});
    node.SetActive(false);
    Text& label = world.Make("Label", {}, {280, 50}, &node).Add<Text>();
    const Color ink = Color::Hex(0x4a2f27);
    label.SetColor(ink);
    auto& field = node.Add<TextField>();
    // Runs while the node is still inactive. The label's own colour has to be remembered before
    // the hint recolours it, or the text would later appear in the hint's colour.
    field.Validate(); // as in a template
    field.SetPlaceholder("Your name");
    EXPECT_NE(label.GetColor(), ink);
    node.SetActive(true);
    field.SetText("Ann");
    EXPECT_EQ(label.GetColor(), ink);
}

TEST_F(TextFieldTest, APasswordIsDots) {
    TextField& field = Make("Password", {});
    const Filling filling{field.GetNode(), field.GetNode()};
    // Sets the field by its name, through the same reading that a template's value goes through.
    ComponentType::Of(field)->FindField("password")->read(field, Doc::MakeText("true"), filling);
    field.SetText("网咖é");
    // One dot for each letter, not for each byte.
    EXPECT_EQ(Shown(field), "•••");
    EXPECT_EQ(field.GetText(), "网咖é");
}

TEST_F(TextFieldTest, ALongTextShowsItsEndWhileItIsTyped) {
    TextField& field = Make("Name", {});
    field.Focus();
    Type("一二三四五六七八九十甲乙丙丁");
    // Eleven of the fourteen letters fit the label: the last eleven while typing, where the caret
    // is, and the first eleven once the field is left. The text itself isn't cut.
    EXPECT_EQ(Shown(field), "四五六七八九十甲乙丙丁");
    field.Leave();
    EXPECT_EQ(Shown(field), "一二三四五六七八九十甲");
}

} // namespace
} // namespace engine
