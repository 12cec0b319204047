#pragma once

#include "config/ILanguageData.h"
#include "core/Singleton.h"
#include "engine/base/Log.h"

#include <functional>
#include <memory>
#include <unordered_map>

namespace cafe {

enum class MultiLanguageType {
    None = 0,
    Chinese = 1,
    English = 2,
    German = 3,
    Russian = 4,
    French = 5,
    Japanese = 6,
    Korean = 7,
};
BOOST_DESCRIBE_ENUM(MultiLanguageType, None, Chinese, English, German, Russian, French, Japanese, Korean)

// Turns text ids into words. Chinese unless another language is chosen.
class LanguageManager final : public Singleton<LanguageManager> {
public:
    static constexpr bool kOutlivesGame = true;

    void Init();
    // Keeps the table. Where two have the same id, the first one taken is right.
    void AddLanguage(std::unique_ptr<ILanguageData> textInfos);

    MultiLanguageType Language() const { return language_; }
    // Tells everyone who shows words (OnLanguageChanged_NoArgs).
    void ChangeLanguage(MultiLanguageType type);

    // An id that no table knows is its own text.
    std::string GetText(std::string_view lanID) const { return GetText(lanID, language_); }
    std::string GetText(std::string_view lanID, MultiLanguageType type) const;
    const Multi_Language_Text* Find(std::string_view lanID) const;
    static const std::string& Get(const Multi_Language_Text& languageText, MultiLanguageType type);

    // Puts values into the places {0}, {1} ... of a text. A place without a value stays as it is written.
    static std::string FillPlaces(std::string_view text, std::initializer_list<std::string> values);

    // Texts may speak to the player: "<username>".
    void SetUserName(std::function<std::string()> name) { userName_ = std::move(name); }
    std::string ReplaceHTMLMarks(std::string origin) const;

private:
    friend class Singleton<LanguageManager>;
    LanguageManager();
    ~LanguageManager() override;
    const Multi_Language_Text* FindEarly(std::string_view lanID) const;

    MultiLanguageType language_ = MultiLanguageType::None;
    std::vector<std::unique_ptr<ILanguageData>> tables_;
    std::unordered_map<std::string_view, const Multi_Language_Text*> languageData_;
    mutable std::unordered_map<std::string, std::unique_ptr<Multi_Language_Text>> early_; // until the tables are there
    std::function<std::string()> userName_;
};

namespace ExtendMethods {

inline std::string ToLanguage(std::string_view lanID) {
    return LanguageManager::Instance().GetText(lanID);
}
inline std::string ToLanguageChinese(std::string_view lanID) {
    return LanguageManager::Instance().GetText(lanID, MultiLanguageType::Chinese);
}
inline std::string ToLanguageEnglish(std::string_view lanID) {
    return LanguageManager::Instance().GetText(lanID, MultiLanguageType::English);
}
// With values for its places: `ToLanguage("UI_NeedGold_Format1", 600)`.
template <class... T>
std::string ToLanguage(std::string_view lanID, const T&... values) {
    return LanguageManager::FillPlaces(ToLanguage(lanID), {engine::Format("{}", values)...});
}

// A duration in its two largest units: "1天0时", "59 s".
std::string ToDayHourMin(std::int64_t second);

} // namespace ExtendMethods

} // namespace cafe
