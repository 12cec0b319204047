/*
 * Checks the search for layout misfits by showing small pops and comparing the kinds it reports
 * with the expected ones. KindsIn makes a pop from a line of YAML, lets it live for a moment,
 * collects the misfits of the whole screen and destroys the pop again, so that one case doesn't
 * disturb the next. Many cases differ from a harmless neighbour in one property only, which pins
 * down the limit between them. The last two tests do without KindsIn and give the misfits command
 * real screens or a node of their own.
 */
#include "../GameWorld.h"

#include "drive/Misfits.h"
#include "engine/draw/Image.h"
#include "engine/templates/Templates.h"
#include "engine/ui/SafeArea.h"
#include "pack/Yaml.h"
#include "platform/Settings.h"
#include "platform/consent/DefaultAuthentication.h"
#include "platform/consent/Pop_Authentication.h"
#include "platform/consent/Pop_NonageTip.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

class MisfitsTest : public GameWorld {
protected:
    // Shows a pop with these children for a moment. Answers the kinds of its misfits: "cut, bare id".
    std::string KindsIn(const std::string& children) {
        // The counter gives each template a name of its own: Pop_Misfit1, Pop_Misfit2 and so on.
        const std::string name = Format("Pop_Misfit{}", ++shown_);
        // The children are pasted into a YAML map behind Ground, so they must be pairs of a name
        // and a map; a comma at the end does no harm. Ground fills the pop with the dark #2d2440,
        // against which the cases below measure their contrast.
        engine::Templates::Get().Add(
            name,
            pack::ReadYamlText("{use: PopPanel, children: {Ground: {image: white, color: night, anchor: stretch}, " +
                                   children + "}}",
                               name));
        engine::Node& pop = engine::Templates::Get().Show(name, UIManager::PopParent());
        Do("step 0.1");
        std::string kinds;
        for (const std::string& misfit : drive::FindMisfits()) {
            // Keeps what stands before the first colon, so "placeholder: some/path" becomes
            // "placeholder". A misfit without a colon is kept whole. The order is that of the
            // search, and the expected strings depend on it.
            kinds += (kinds.empty() ? "" : ", ") + misfit.substr(0, misfit.find(':'));
        }
        // Has to go at once, or the next call would find the misfits of this pop too.
        pop.DestroyNow();
        return kinds;
    }

private:
    int shown_ = 0;
};

// Letters are judged by their size on the screen: font 14 passes and 13 is small, and font 24 at
// scale 0.5 counts as 12. Later children lie over earlier ones, so the coin covers the text only
// when it is listed after it.
TEST_F(MisfitsTest, EachKindIsFoundAndItsHarmlessNeighbourIsNot) {
    Start(MultiLanguageType::English);
    Do("enter");
    // Each case has the children of a pop and the kinds to be found, with an empty string for
    // none. The same #6f80b8 with its contrast of 3.8 is pale at font 20 and passes at 24.
    const std::pair<const char*, const char*> cases[] = {
        {"A: {text: Coffee all night, size: [300, 40]}", ""},
        {"A: {text: Coffee all night, size: [100, 40]}", "cut"},
        {"A: {text: Coffee all night, size: [100, 40], Text: {wrap: yes}}", "cut"},
        {"A: {text: Coffee all night, size: [100, 80], Text: {wrap: yes}}", ""},
        {"A: {text: Kaffeemaschine, size: [100, 200], Text: {wrap: yes}}", "cut"},
        {"A: {size: [60, 40], ClipArea: {}, children: {B: {text: Coffee all night}}}", "cut"},
        {"A: {size: [300, 99], ScrollArea: {}, children: {B: {size: [300, 2000], children: {C: {text: Later}}}}}", ""},
        {"A: {size: [300, 99], ScrollArea: {}, children: {B: {size: [300, 99], children: {C: {size: [300, 99], "
         "ScrollArea: {way: Right}, children: {D: {size: [2000, 99], children: {E: {text: Later}}}}}}}}}",
         ""}, // a list in a list
        {"A: {text: Coffee, font: 14}", ""},
        {"A: {text: Coffee, font: 13}", "small (13 px)"},
        {"A: {text: Coffee, font: 24, scale: 0.5}", "small (12 px)"},
        {"A: {text: Coffee all night, size: [20, 40], Text: {fit: 10}}", "cut, small (10 px)"},
        {"A: {text: Coffee all night, at: [300, 0]}", "off screen"},
        {"A: {text: Coffee all night, at: [900, 0]}", "off screen"},
        {"A: {text: Coffee all night}, B: {image: coin, size: [40, 40]}", "covered by B"},
        {"A: {text: Coffee all night}, B: {text: Tea all day}", "covered by B"},
        {"B: {image: coin, size: [40, 40]}, A: {text: Coffee all night}", ""},
        {"A: {text: Tea, at: [180, 180]}, B: {image: disc, size: [400, 400]}", ""}, // in its empty corner
        {"A: {text: Coffee, font: 20, color: '#8795c4'}", ""},
        {"A: {text: Coffee, font: 20, color: '#6f80b8'}", "pale (3.8, #6f80b8 on #2d2440)"},
        {"A: {text: Coffee, color: '#6f80b8', font: 24}", ""}, // large letters need less
        {"A: {text: Coffee, color: ink, Text: {outline: 2, outlineColor: white}}", ""},
        {"A: {text: 'Coffee <Color=#4a2f63>all</Color> night', size: [300, 40]}", "pale (1.3, #4a2f63 on #2d2440)"},
        {"B: {image: white, size: [200, 60]}, A: {text: Coffee, color: ink}", ""}, // on what lies right behind it
        {"A: {text: Name_desk_99}", "bare id"},
        {"A: {text: 'Costs {0} coins'}", "bare id"},
        {"A: {text: 'Open: 网咖'}", "Chinese"},
        {"A: {sprite: coin}", "speck"},
        {"A: {image: coin, size: [40, 40], scale: 0.01}", ""}, // it grows
    };
    for (const auto& [children, kinds] : cases) {
        EXPECT_EQ(KindsIn(children), kinds) << children;
    }
}

TEST_F(MisfitsTest, WhatANotchHidesIsFound) {
    Start(MultiLanguageType::English);
    Do("enter");
    // At 530 all three pops below reach into the covered strip. The text has to be read and the
    // button touched, so they are reported; the plain coin needs neither and isn't.
    engine::SafeArea::SetCovered({.top = 60});
    Do("step 0.1");
    EXPECT_EQ(KindsIn("A: {text: Coffee, at: [0, 530]}"), "under notch");
    EXPECT_EQ(KindsIn("A: {image: coin, size: [40, 40], at: [0, 530], Image: {touchable: yes}, Button: {}}"),
              "under notch");
    EXPECT_EQ(KindsIn("A: {image: coin, size: [40, 40], at: [0, 530]}"), "");
}

TEST_F(MisfitsTest, MessagesOverButtonsAreFound) {
    Start(MultiLanguageType::English);
    Do("enter");
    std::string buttons; // wherever messages are shown, there is one
    // The discs are 40 high and stand 50 apart, from A0 at -500 to A20 at 500. Adding 10 keeps the
    // minus sign out of the names.
    for (int i = -10; i <= 10; ++i) {
        buttons +=
            Format("A{0}: {{image: disc, size: [90, 40], at: [0, {1}], Image: {{touchable: yes}}, Button: {{}}}}, ",
                   i + 10, 50 * i);
    }
    // The same buttons pass without a message, so what is found afterwards comes from the message
    // alone.
    EXPECT_EQ(KindsIn(buttons), "");
    UIManager::ShowMessageCenter("Not now");
    Do("step 0.5");
    // Only the beginning is compared, because the number after A depends on where the message
    // appears.
    EXPECT_TRUE(KindsIn(buttons).starts_with("hides A"));
}

TEST_F(MisfitsTest, TooManyDrawingCallsAreFound) {
    Start(MultiLanguageType::English);
    Do("enter");
    std::string windows; // each cuts its picture elsewhere
    for (int i = 0; i < 21; ++i) {
        // The widths run from 20 to 100 in steps of 4, so no two windows clip alike.
        windows +=
            Format("A{0}: {{size: [{1}, 40], ClipArea: {{}}, children: {{B: {{image: disc, size: [200, 200]}}}}}}, ", i,
                   20 + 4 * i);
    }
    EXPECT_EQ(KindsIn(windows), "calls");
}

TEST_F(MisfitsTest, JapaneseIsToldFromChinese) {
    Start(MultiLanguageType::Japanese);
    Do("enter");
    // Characters alone can't decide this: 姓名 is written with characters that Japanese uses too and
    // must still be reported, while 設定 must pass.
    EXPECT_EQ(KindsIn("A: {text: 設定}"), "");
    EXPECT_EQ(KindsIn("A: {text: 设置}"), "Chinese");
    EXPECT_EQ(KindsIn("A: {text: 姓名}"), "Chinese") << "Japan knows the characters, but the tables another word";
}

// A tour is one run of the program with the delivered settings, so none of them comes to these.
TEST_F(MisfitsTest, ScreensThatNoTourReachesFitInEveryLanguage) {
    using enum MultiLanguageType;
    // Waits for the screen, gives it a second to settle and wants no misfit at all. A failure
    // names the screen but not the language.
    const auto look = [this](const std::string& what) {
        Do("await " + what);
        Do("step 1");
        EXPECT_EQ(Answer("misfits"), "ok") << what;
    };
    Do("enter");
    for (const MultiLanguageType language : {Chinese, English, German, Russian, French, Japanese, Korean}) {
        Start(language);
        look("Enter/Text");

        Settings::Instance().Set("AuthenticationAsset", R"({"checkHost": "http://localhost:1"})");
        Pop_Authentication::IfNeedOpen(std::make_shared<DefaultAuthentication>(), UIManager::StackPopParent(), {});
        look("Pop_Authentication");
        // Closed by hand, so that it doesn't lie over the next screen to be looked at.
        Pop_Authentication::instance()->GetNode().DestroyNow();

        // Whoever hasn't told his age counts as a minor. Of two hours in a row one is closed to him.
        for (int hour = 0; hour < 2; ++hour) {
            Do("clock +3600");
            // Which of the two calls opens the pop depends on the hour at which the round begins,
            // so only the look after both of them asks for it.
            Pop_NonageTip::IfNeedOpen(nullptr, std::make_shared<DefaultServerTime>(), UIManager::StackPopParent(), {});
        }
        look("Pop_NonageTip");
    }
}

TEST_F(MisfitsTest, AMissingPictureFailsTheCommand) {
    Do("enter");
    engine::Node& node = engine::Node::Make("Poster", UIManager::PopParent());
    node.SetSize({50, 50});
    ExpectError("no picture nothing");
    node.Add<engine::Image>().SetPicture("nothing");
    Answer("step 0"); // takes the error
    // The error about the picture has been taken already, so an error in this answer is the
    // command's own: a placeholder makes it fail.
    const std::string answer = Answer("misfits");
    // The line break after the path makes sure that the path ends there and isn't just the
    // beginning of a longer one.
    EXPECT_NE(answer.find("placeholder: " + node.Path() + "\n"), std::string::npos) << answer;
    EXPECT_NE(answer.find("\nerror: "), std::string::npos);
}

} // namespace
} // namespace cafe
