#include "config/LanguageManager.h"

#include "core/LLog.h"
#include "core/MEventCentre.h"

namespace cafe {
namespace {

std::string_view Trim(std::string_view text) {
    constexpr std::string_view kBlanks = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(kBlanks);
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

void ReplaceAll(std::string& text, std::string_view mark, std::string_view with) {
    for (std::size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at + with.size())) {
        text.replace(at, mark.size(), with);
    }
}

} // namespace

void LanguageManager::Init() {
    if (language_ == MultiLanguageType::None) {
        language_ = MultiLanguageType::Chinese;
    }
}

void LanguageManager::AddLanguage(std::unique_ptr<ILanguageData> textInfos) {
    if (textInfos == nullptr) {
        return;
    }
    const std::vector<Multi_Language_Text>* texts = textInfos->GetLanguages();
    if (texts == nullptr) {
        engine::log::WriteLine(engine::log::Level::Error, "missing language ");
        return;
    }
    languageData_.reserve(languageData_.size() + texts->size());
    for (const Multi_Language_Text& text : *texts) {
        const auto [held, isNew] = languageData_.try_emplace(text.id(), &text);
        if (!isNew) {
            LLog::w("多语言", engine::Format("发现重复多语言ID={},即将忽略已有内容:{},希望替换为:{}", text.id(),
                                             held->second->chinese(), text.chinese()));
        }
    }
    tables_.push_back(std::move(textInfos));
}

void LanguageManager::ChangeLanguage(MultiLanguageType type) {
    language_ = type;
    MEventCentre::Broadcast(MEventType::OnLanguageChanged_NoArgs);
}

const Multi_Language_Text* LanguageManager::Find(std::string_view lanID) const {
    const auto found = languageData_.find(Trim(lanID));
    return found == languageData_.end() ? nullptr : found->second;
}

std::string LanguageManager::GetText(std::string_view lanID, MultiLanguageType type) const {
    const Multi_Language_Text* text = Find(lanID);
    return text == nullptr ? std::string(lanID) : ReplaceHTMLMarks(Get(*text, type));
}

const std::string& LanguageManager::Get(const Multi_Language_Text& languageText, MultiLanguageType type) {
    switch (type) {
    case MultiLanguageType::English:
        return languageText.english();
    case MultiLanguageType::German:
        return languageText.german();
    case MultiLanguageType::Russian:
        return languageText.russian();
    case MultiLanguageType::French:
        return languageText.french();
    case MultiLanguageType::Japanese:
        return languageText.japanese();
    case MultiLanguageType::Korean:
        return languageText.korean();
    default:
        return languageText.chinese();
    }
}

std::string LanguageManager::ReplaceHTMLMarks(std::string origin) const {
    constexpr std::string_view kUserName = "<username>";
    if (origin.find(kUserName) != std::string::npos) {
        ReplaceAll(origin, kUserName, userName_ ? userName_() : "");
    }
    ReplaceAll(origin, "</n>", "\n");
    return origin;
}

} // namespace cafe
