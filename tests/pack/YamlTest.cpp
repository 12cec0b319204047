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
        {"a: 1\nb: [1, 2\n", 3},      {"a: 1\na: 2\n", 2},         {"a: 1\n---\nb: 1\n", 3},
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

} // namespace
