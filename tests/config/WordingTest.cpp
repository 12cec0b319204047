/*
 * Checks the game's texts in seven languages against the tables kept here. Each test reads rows
 * from Content::Get(), takes one language at a time with Text(), and adds what breaks a rule to
 * its own Findings, so that one bad text doesn't hide the next. The tests share only constant
 * tables and can run in any order. Letters and ShareAWord serve the hint test: the first evens out
 * the case, the second looks for a common piece.
 */
#include "Content.h"

#include "core/Common.h"
#include "engine/text/Utf.h"

#include <gtest/gtest.h>
#include <regex>

// What a program can tell of good wording. docs/content.md says how a text reads ("What a good row follows").
namespace cafe {
namespace {

// A pattern that must not turn up in the languages named. These stand in one string with blanks
// between and are searched for as parts of it, so they must be spelled as in kLanguages.
struct Rule {
    std::string_view languages;
    // In UTF-8 Д and д take two bytes each, and a set would match just one byte of them. So the
    // table writes (Д|д).
    const char* never; // a regular expression of bytes: letters beyond ASCII stand in no [set]
    const char* better;
};

// Patterns match anywhere in a text, so each must spare the right form itself: "до 8 уровня" is
// found, "до 8-го уровня" is not, as no blank follows the 8. In [0-9}] the brace ends a
// placeholder such as {0}. The French rule for marks knows a no-break space (bytes C2 A0) by its
// last byte; à (C3 A0) ends in the same one and needs an alternative of its own.
constexpr Rule kRules[] = {
    // One word for one thing
    {"Chinese", "顾客", "客人"},
    {"Chinese", "皮肤", "主题"},
    {"Chinese", "战斗力", "战力"},
    {"Chinese", "寻宝", "淘硬件"},
    {"Chinese", "踢馆", "挑战"},
    {"Chinese", "招募", "招聘"},
    {"Chinese", "差事|跑腿", "外派"},
    {"Chinese", "贵宾室|VIP ?室", "贵宾包间"},
    {"English", "\\b[Dd]ecor", "furniture"},
    {"English", "\\bClaim", "Collect"},
    {"English", "\\b[Bb]ranch(es)?\\b(?! store)", "branch store"},
    {"English", "([Gg]round|[Ff]irst) floor", "floor 1"},
    {"English", "\\b[Ee]nrol", "sign up"},
    {"English", "[Tt]urns? of the wheel|[Ff]ree turn", "spin"},
    {"German", "\\bDeko", "Möbel"},
    {"German", "Einkommen", "Einnahmen"},
    {"German", "Ladenfront", "Fassade"},
    {"German", "Putzfrau", "Reinigungskraft"},
    {"German", "Mechaniker", "Techniker"},
    {"German", "Saal-Thema", "Saal-Design"},
    {"German", "Erdgeschoss", "Etage 1"},
    {"Russian", "(Д|д)екор", "мебель"},
    {"Russian", "илиал[^ ]* соперник", "кафе соперников"},
    {"Russian", "до [0-9]+ уровня", "до 8-го уровня"},
    {"French", "\\b[Dd]éco(r|\\b)", "meubles"},
    {"French", "\\b[Rr]écolt", "récupérer"},
    {"French", "\\b[Rr]ecettes", "revenus"},
    {"French", "rez-de-chaussée", "étage 1"},
    {"Japanese", "内装", "家具"},
    {"Japanese", "店先", "店構え"},
    {"Japanese", "協賛", "スポンサー"},
    {"Japanese", "開放", "解放"},
    {"Japanese", "申し込|エントリー", "参加"},
    {"Japanese", "(省|郡)大会", "県大会, 町内大会"},
    {"Korean", "다이아몬드", "다이아"},
    {"Korean", "장식", "가구"},
    {"Korean", "가게 앞|정면", "외관"},
    {"Korean", "계산대", "돈통"},
    {"Korean", "청소 아주머니", "청소부"},
    {"Korean", "경쟁 매장", "경쟁점"},
    {"Korean", "(성|군) (대회|챔피언)", "도 대회, 동네 대회"},
    {"Korean", "영업사원", "판매원"},
    {"Korean", "당신", "사장님"},

    // Numbers
    {"English", "\\{[0-9]\\} (?!is|was|needs)[a-z]+s\\b", "the value behind a colon: it may be 1"},
    {"English French", "[0-9}](s|min|h|d|j)\\b", "a space before the unit"},
    {"Russian", "[0-9}](с|мин|ч|д)([ .,]|$)", "a space before the unit"},
    {"German", "[0-9}](Sek|Min|Std)|(Sek|Min|Std)\\b(?!\\.)|[0-9}]( |\u00a0)(s|min|h|d)\\b", "5 Sek., Min., Std."},
    {"German French", "[0-9}]%", "a space before %"},
    {"Chinese English Russian Japanese Korean", "[0-9}]( |\u00a0)%", "no space before %"},

    // Marks
    {"Chinese English German Russian French Japanese Korean", "\"", "the language's own quotes"},
    {"French", "([^\xa0!?]|à)([!?;]|»|:( |<|$))|«(?!\u00a0)", "a no-break space (U+00A0) there"},
};

constexpr const char* kLanguages[] = {"Chinese", "English", "German", "Russian", "French", "Japanese", "Korean"};

TEST(WordingTest, TermsNumbersAndMarksFollowTheRules) {
    Findings findings;
    for (const Rule& rule : kRules) {
        // Building a std::regex is slow, so it is done once for each rule, outside the loops over
        // languages and texts.
        const std::regex never(rule.never);
        for (const char* language : kLanguages) {
            if (rule.languages.find(language) == std::string_view::npos) {
                continue;
            }
            for (const auto& [id, text] : Content::Get().texts) {
                const std::string words = Text(text, language);
                // No rule applies to code: words that are the id itself, or a text that is the
                // same in Chinese and French.
                const bool isCode = words == id || Text(text, "Chinese") == Text(text, "French"); // for all languages
                if (!isCode && std::regex_search(words, never)) {
                    findings.Add(id, std::string(language) + ": \"" + words + "\" needs " + rule.better);
                }
            }
        }
    }
}

// ---- texts that the code names by themselves

// Chinese players read these ids, so that the words in the code are the ones on the screen.
constexpr std::pair<std::string_view, const char*> kOtherThanTheirId[] = {
    {"获得", "a blank parts it from what was won"},
    {"您取的名字、存档和设置都只保存在这台设备上。", "it has a line break of its own"},
};

TEST(WordingTest, ATextWithAChineseIdIsThatId) {
    Findings findings;
    for (const auto& [id, text] : Content::Get().texts) {
        bool isChinese = false;
        // Next moves `at` on, so the loop has no step of its own. One code point from 0x2E80 up
        // makes the whole id Chinese, even among Latin letters.
        for (std::size_t at = 0; at < id.size();) {
            isChinese |= engine::utf::Next(id, at) >= 0x2E80;
        }
        const bool isOther = Text(text, "Chinese") != id;
        const bool mayBeOther =
            std::ranges::count(kOtherThanTheirId, id, [](const auto& each) { return each.first; }) > 0;
        // This works both ways: an unlisted id is reported if its text differs, and a listed one
        // if its text has become the same, so the list of exceptions can't go stale.
        if (isChinese && isOther != mayBeOther) {
            findings.Add(id, "reads \"" + Text(text, "Chinese") + '"');
        }
    }
}

// ---- hints

// A hint beside the pointing hand, and the words on the button below. Where both are the same, FreshGuideCfgs names the
// button's text.
constexpr std::pair<const char*, const char*> kHints[] = {
    {"Guide_1003_Hint1", "UI_Menu_Title"},
    {"Guide_1003_Hint3", "购买"},
    {"Guide_1004_Hint2", "购买"},
    {"Guide_1010_Hint1", "UI_Street"},
    {"Guide_1013_Hint1", "UI_Hall"},
    {"Guide_1102_Hint1", "UI_Button_Free"},
    {"Guide_1103_Hint1", "UI_PopBuyFitment_Button_Use"},
    {"Guide_1201_Hint1", "UI_Computers"},
    {"Guide_1204_Hint1", "UI_PopPCLevelUp_FindNewComponent_Button_Format2"},
    {"Guide_1205_Hint1", "UI_Computers"},
    {"Guide_1206_Hint1", "UI_PCComp_New"},
    {"Guide_1207_Hint1", "UI_PCComp_New"},
    {"Guide_1302_Hint1", "UI_ESportsArea_PurchaseFirst_Button"},
    {"Guide_1304_1_Hint1", "UI_Train_Send"},
    {"Guide_1308_Hint1", "UI_Club_Team"},
    {"Guide_1501_Hint1", "UI_Street"},
    {"Guide_1502_Hint1", "UI_Upgrade"},
    {"Guide_1601_Hint1", "UI_ExtraCoins"},
    {"Guide_1602_Hint1", "UI_PopExtraCoins_AdsButton_Free"},
    {"Guide_1801_Hint1", "UI_FuncBtn_Sponsor"},
    {"Guide_1802_Hint1", "UI_Pop_NewSponsor_ItemNormal_Button_Format2"},
    {"Guide_1911_Hint1", "UI_Menu_Title"},
    {"Guide_1921_Hint1", "UI_VipGames"},
    {"Guide_2201_Hint1", "UI_Ladder"},
    {"Guide_2202_Hint1", "UI_MOBALadder_RectMatchButton"},
    {"Guide_2301_Hint1", "UI_Ladder"},
    {"Guide_2302_Hint1", "UI_Ladder_Strengths"},
    {"Guide_2303_Hint1", "operation"},
    {"Guide_2501_Hint1", "UI_Flagship_Build"},
    {"Guide_2503_Hint1", "UI_Flagship_LevelUp"},
    {"Guide_2504_Hint1", "UI_Recruit_Tab"},
    {"Guide_2507_Hint1", "UI_Double_Short"},
};

// In small letters, with a blank at both ends.
std::u32string Letters(const std::string& words) {
    // ShareAWord counts the blanks as letters: "Use" becomes " use ", which has two runs of four,
    // while the bare word would have none.
    std::u32string letters = U" ";
    for (std::size_t at = 0; at < words.size();) {
        const char32_t code = engine::utf::Next(words, at);
        const bool isCapital = (code >= U'A' && code <= U'Z') || (code >= U'À' && code <= U'Þ') ||
                               (code >= U'А' && code <= U'Я'); // Latin and Cyrillic
        // In these ranges a small letter lies 32 above its capital, as a (97) above A (65).
        // Letters outside them stay as they are.
        letters += isCapital ? code + 32 : code;
    }
    return letters + U" ";
}

// Words bend at their ends, so four letters in a row are enough, or two characters.
bool ShareAWord(const std::u32string& hint, const std::u32string& button) {
    // The button alone decides: a single character from 0x2E80 up, as in Chinese, Japanese or
    // Korean, makes two enough.
    const std::size_t run = std::ranges::any_of(button, [](char32_t code) { return code >= 0x2E80; }) ? 2 : 4;
    // With size() - run the unsigned result would wrap round for a button shorter than the run.
    // This way the loop is skipped and the answer is false.
    for (std::size_t i = 0; i + run <= button.size(); ++i) {
        if (hint.find(button.substr(i, run)) != std::u32string::npos) {
            return true;
        }
    }
    return false;
}

TEST(WordingTest, HintsSayTheButtonsOwnWord) {
    const auto& texts = Content::Get().texts;
    Findings findings;
    for (const auto& [hint, button] : kHints) {
        // What find() returns is dereferenced unchecked below, so a missing id has to end the test
        // here.
        ASSERT_TRUE(texts.contains(hint) && texts.contains(button)) << hint << ", " << button;
        for (const char* language : kLanguages) {
            const std::string says = Text(texts.find(hint)->second, language);
            const std::string word = Text(texts.find(button)->second, language);
            if (!ShareAWord(Letters(says), Letters(word))) {
                findings.Add(hint, std::string(language) + ": \"" + says + "\" points at \"" + word + '"');
            }
        }
    }
}

// Levels stand there as figures, and in Japanese everything that is counted.
TEST(WordingTest, AMissionNamesTheNumberThatItAsksFor) {
    Findings findings;
    for (const Content::Json& mission : Content::Get().Table("TutorialMissionCfgs")) {
        const std::string kind = Text(mission, "ActionType"), asked = Text(mission, "Value2");
        if (asked == "1" || kind == "PurchaseESportsArea") { // their corners have names, not levels
            continue;
        }
        // No digit may stand beside the number: for 5, "Level 5" matches, "Level 15" and "50"
        // don't.
        const std::regex number("(^|[^0-9])" + asked + "([^0-9]|$)");
        const Content::Json& words = Content::Get().TextRow(Text(mission, "DescriptionID"));
        for (const char* language : kLanguages) {
            const std::string says = Text(words, language);
            // A text without figures passes, whatever the mission asks for. Outside Japanese only
            // the kinds that begin with Purchase are looked at. The std::string makes == compare
            // letters, not addresses.
            const bool hasFigures = says.find_first_of("0123456789") != says.npos &&
                                    (kind.starts_with("Purchase") || language == std::string("Japanese"));
            if (hasFigures && !std::regex_search(says, number)) {
                findings.Add(Text(mission, "ID"), Format("{} asks for {}: {}", language, asked, says));
            }
        }
    }
}

} // namespace
} // namespace cafe
