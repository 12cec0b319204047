/*
 * Checks what the player sees in each language: texts looked up by id, then durations, numbers and
 * dates. The tests share the one LanguageManager::Instance(), so each sets the language or the
 * tables that it relies on. Texts writes its own small tables as resources before Open, while the
 * two format tests load the "global" bundle from the content folder.
 */
#include "ConfigWorld.h"
#include "Content.h"
#include "config/Dates.h"
#include "config/LanguageManager.h"
#include "config/LanguageTables.h"
#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"

namespace cafe {
namespace {

class LanguageTest : public ConfigWorld {
protected:
    template <class Texts>
    void Take() {
        // The table reads itself in first and is then moved into the manager, so texts is empty
        // after the last line.
        auto texts = std::make_unique<Texts>();
        texts->Init();
        LanguageManager::Instance().AddLanguage(std::move(texts));
    }
    template <class Row>
    static void Fill(Row& row, const char* id, const char* chinese, const char* english) {
        row.set_id(id);
        row.set_chinese(chinese);
        row.set_english(english);
    }
};

TEST_F(LanguageTest, Texts) {
    // GuideLanguages, taken further down, has no resource in this test.
    ExpectError("missing language");
    PB_OtherLanguages other;
    Fill(*other.add_otherlanguages(), "Both", "其他", "other");
    Fill(*other.add_otherlanguages(), "Hello", "你好，<username></n>再见", "Hi <username>");
    PB_ViewLanguage view;
    Fill(*view.add_viewlanguage(), "Both", "界面", "view");
    Fill(*view.add_viewlanguage(), "NoEnglish", "有", "");
    Resource(other);
    Resource(view);
    Open();

    LanguageManager& texts = LanguageManager::Instance();
    EXPECT_EQ(texts.GetText("Both"), "Both"); // before there are any
    texts.Init();
    Take<OtherLanguages>();
    // Drops what was logged so far, so that the exact comparison after the next table sees only
    // the message about the repeated id.
    TakeLog();
    Take<ViewLanguage>();
    EXPECT_EQ(TakeLog(), "[多语言] 发现重复多语言ID=Both,即将忽略已有内容:其他,希望替换为:界面\n");
    Take<GuideLanguages>(); // isn't there; the others go on
    EXPECT_NE(TakeLog().find("missing language "), std::string::npos);
    // The name holds a break of its own: "你好，<username></n>再见" has to become "你好，Li\nWei\n再见",
    // with the </n> from the name replaced as well.
    texts.SetUserName([] { return "Li</n>Wei"; });

    // White space around an id doesn't matter, and None gives the Chinese text here. A known id
    // without a text in that language gives an empty string, but an unknown id comes back exactly
    // as it was passed, spaces and </n> included.
    const std::tuple<const char*, MultiLanguageType, const char*> cases[] = {
        {"Both", MultiLanguageType::Chinese, "其他"},  {" Both\n", MultiLanguageType::None, "其他"},
        {"Both", MultiLanguageType::English, "other"}, {"Both", MultiLanguageType::Korean, ""},
        {"NoEnglish", MultiLanguageType::English, ""}, {"Hello", MultiLanguageType::Chinese, "你好，Li\nWei\n再见"},
        {"", MultiLanguageType::Chinese, ""},          {" no</n>body ", MultiLanguageType::Chinese, " no</n>body "},
    };
    for (const auto& [id, language, text] : cases) {
        EXPECT_EQ(texts.GetText(id, language), text);
    }

    std::string heard;
    // The listener asks without naming a language, so it hears "other" only if the manager has
    // switched before it sends the event.
    MEventCentre::AddListener(MEventType::OnLanguageChanged_NoArgs, [&] { heard = texts.GetText("Both"); });
    texts.ChangeLanguage(MultiLanguageType::English);
    EXPECT_EQ(heard, "other");
}

TEST_F(LanguageTest, DurationsInThePlayersLanguage) {
    engine::Bundles bundles(Content::Folder());
    bundles.LoadNow("global");
    // Only the two largest units are shown: 90061 seconds are 1 day, 1 hour, 1 minute and 1
    // second, and the last two are dropped. A zero in the second place stays, as in 60, and a
    // negative value is given in plain seconds.
    const std::tuple<std::int64_t, const char*, const char*> cases[] = {
        {5, "5秒", "5 с"},
        {59, "59秒", "59 с"},
        {60, "1分0秒", "1 мин 0 с"},
        {75, "1分15秒", "1 мин 15 с"},
        {3600, "1时0分", "1 ч 0 мин"},
        {6000, "1时40分", "1 ч 40 мин"},
        {86400, "1天0时", "1 д 0 ч"},
        {90061, "1天1时", "1 д 1 ч"},
        {-5, "-5秒", "-5 с"},
    };
    for (const auto& [seconds, chinese, russian] : cases) {
        // The row before has left the language at Russian, so both are set anew for each row.
        LanguageManager::Instance().ChangeLanguage(MultiLanguageType::Chinese);
        EXPECT_EQ(ExtendMethods::ToDayHourMin(seconds), chinese);
        LanguageManager::Instance().ChangeLanguage(MultiLanguageType::Russian);
        EXPECT_EQ(ExtendMethods::ToDayHourMin(seconds), russian);
    }
}

TEST_F(LanguageTest, NumbersAndDaysInThePlayersLanguage) {
    engine::Bundles bundles(Content::Folder());
    bundles.LoadNow("global");
    std::tm day{};
    // std::tm counts years from 1900 and months from 0, so 126, 11 and 27 mean 27 December 2026.
    day.tm_year = 126;
    day.tm_mon = 11;
    day.tm_mday = 27;
    using Language = MultiLanguageType;
    const std::tuple<Language, const char*, const char*, const char*> cases[] = {
        {Language::Chinese, "1.2K", "22.00", "2026-12-27"},
        {Language::Russian, "1,2K", "22,00", "27 дек. 2026"},
        {Language::English, "1.2K", "22.00", "27 Dec 2026"},
    };
    for (const auto& [language, amount, share, date] : cases) {
        LanguageManager::Instance().ChangeLanguage(language);
        // 1234 is shortened to one decimal, and the mark follows the language: a comma in Russian,
        // a point in the other two.
        EXPECT_EQ(ExtendMethods::ToBigNumStr(1234), amount);
        EXPECT_EQ(ExtendMethods::ToDecimal(22, 2), share);
        EXPECT_EQ(ExtendMethods::ToDate(day), date);
    }
}

} // namespace
} // namespace cafe
