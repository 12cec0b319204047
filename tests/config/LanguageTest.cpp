#include "ConfigWorld.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"

namespace cafe {
namespace {

class LanguageTest : public ConfigWorld {
protected:
    template <class Texts>
    void Take() {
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
    TakeLog();
    Take<ViewLanguage>();
    EXPECT_EQ(TakeLog(), "[多语言] 发现重复多语言ID=Both,即将忽略已有内容:其他,希望替换为:界面\n");
    Take<GuideLanguages>(); // isn't there; the others go on
    EXPECT_NE(TakeLog().find("missing language "), std::string::npos);
    texts.SetUserName([] { return "Li</n>Wei"; });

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
    MEventCentre::AddListener(MEventType::OnLanguageChanged_NoArgs, [&] { heard = texts.GetText("Both"); });
    texts.ChangeLanguage(MultiLanguageType::English);
    EXPECT_EQ(heard, "other");
}

} // namespace
} // namespace cafe
