#include "pack/Yaml.h"
#include "pack/ContentError.h"

#include <gtest/gtest.h>

namespace {

using engine::Doc;

// The tree in one line: texts in quotes, each value with its line.
std::string Show(const Doc& doc) {
    std::string text;
    switch (doc.GetKind()) {
    case Doc::Kind::Null:
        text = "~";
        break;
    case Doc::Kind::Text:
        text = "'" + doc.Text() + "'";
        break;
    case Doc::Kind::List:
        for (const Doc& item : doc.Items()) {
            text += (text.empty() ? "[" : " ") + Show(item);
        }
        text += text.empty() ? "[]" : "]";
        break;
    case Doc::Kind::Map:
        for (const auto& [name, value] : doc.Members()) {
            text += (text.empty() ? "{" : " ") + name + "=" + Show(value);
        }
        text += text.empty() ? "{}" : "}";
        break;
    }
    return text + std::to_string(doc.Line());
}

TEST(YamlTest, ValuesKeepOrderTextAndLineAlsoWhenPacked) {
    const std::pair<std::string, std::string> cases[] = {
        {"z: 1.50\na:\n  deep: [x, ~]\n\n  b: 'yes'\nc:\n", "{z='1.50'1 a={deep=['x'3 ~3]3 b='yes'5}2 c=~6}1"},
        {"a: &one {x: 1}\nb: *one\nc: |\n  two\n  lines\n", "{a={x='1'1}1 b={x='1'1}2 c='two\nlines\n'3}1"},
        {"# nothing\n", "~0"},
        {"- []\n- {}\n- \"\"\n- 网咖\n", "[[]1 {}2 ''3 '网咖'4]1"},
    };
    for (const auto& [yaml, expected] : cases) {
        const Doc doc = pack::ReadYamlText(yaml, "file.yaml");
        EXPECT_EQ(Show(doc), expected);
        const Doc again = Doc::Unpack(doc.Pack());
        EXPECT_EQ(Show(again), expected);
        EXPECT_EQ(again.Place(), doc.Place());
    }
    EXPECT_EQ(pack::ReadYamlText("\na: 1", "file.yaml").Find("a")->Place(), "file.yaml:2");
}

TEST(YamlTest, MistakesNameTheLine) {
    const std::pair<std::string, int> cases[] = {
        {"a: 1\nb: [1, 2\n", 2},      {"a: 1\na: 2\n", 2},         {"a: 1\n---\nb: 1\n", 3},
        {"x: 1\n? [a, b]\n: 1\n", 2}, {"a: &a [1, *a]\n", 1},      {"\n" + std::string(300, '['), 2},
        {"a: 1\n ~: 2\n", 2},         {"x: 1\n\nb: *nobody\n", 3},
    };
    for (const auto& [yaml, line] : cases) {
        try {
            pack::ReadYamlText(yaml, "file.yaml");
            ADD_FAILURE() << yaml;
        } catch (const pack::ContentError& e) {
            EXPECT_EQ(e.line, line) << yaml << e.what();
        }
    }
}

TEST(YamlTest, SlipsAreToldInPlainWords) {
    const std::string bracket = "what begins here with [ or { breaks off", colon = "a text with a colon needs quotes";
    const struct {
        std::string yaml;
        int line;
        std::string reason; // as it starts
    } cases[] = {
        {"a: 1\nb: [Really?, 1]\nc: 1\n", 2, bracket},
        {"a: 1\nb: [Is it ? Yes, 1]\nc: 1\n", 2, bracket},
        {"a: 1\nb: [%d, 1]\nc: 1\n", 2, bracket},
        {"a: 1\nb: [*new*, 1]\nc: 1\n", 2, bracket},
        {"a: 1\nb: [1, {0} coins]\nc: 1\n", 2, bracket},
        {"a: 1\nb: [1, number #1, 2]\nc: [1, 2]\nd: 1\n", 2, bracket},
        {"a: 1\nb: [1, 2\nc: [1, 2]\n", 2, bracket},
        {"a: 1\nb: {x: 1, y: 2\nc: {x: 1}\n", 2, bracket},
        {"a: 1\nb: yes: no\n", 2, colon},
        {"a: 1\nb:[1, 2]\nc: 1\n", 3, colon},
        {"a:\n\tb: 1\n", 2, "lines are indented with blanks"},
        {"a:\n  b: 1\n\tc: 1\n", 3, "lines are indented with blanks"},
        {"a:\n    b: 1\n  c: 1\n", 3, "this line begins further left or right"},
    };
    for (const auto& c : cases) {
        try {
            pack::ReadYamlText(c.yaml, "file.yaml");
            ADD_FAILURE() << c.yaml;
        } catch (const pack::ContentError& e) {
            EXPECT_EQ(e.line, c.line) << c.yaml << e.what();
            EXPECT_EQ(e.reason.substr(0, c.reason.size()), c.reason) << c.yaml;
        }
    }
}

} // namespace
