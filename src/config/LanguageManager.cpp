/*
 * Keeps texts by id and gives them out in the language asked for. AddLanguage takes over whole
 * tables and indexes their texts; as long as the index is empty, a search goes to the single texts
 * in the global bundle instead. GetText fills in the marks of what was found, and gives back an
 * unknown id as it is. A change of language also sets the decimal mark and is then broadcast.
 */
#include "config/LanguageManager.h"

#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "cvgame/Multi_Language_Text.pb.h"
#include "engine/base/Doc.h"
#include "engine/files/Bundles.h"

namespace cafe {
namespace {

void ReplaceAll(std::string& text, std::string_view mark, std::string_view with) {
    // The search goes on behind what was put in; a replacement that contains the mark itself would
    // otherwise be replaced without end.
    for (std::size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at + with.size())) {
        text.replace(at, mark.size(), with);
    }
}

} // namespace

LanguageManager::LanguageManager() = default;
LanguageManager::~LanguageManager() {
    // The decimal mark isn't part of this object, so a comma would outlast it.
    ExtendMethods::SetDecimalMark('.');
}

void LanguageManager::Init() {
    // A language chosen before Init stays.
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
        // The first text of an id stays; a later one only causes the warning.
        const auto [held, isNew] = languageData_.try_emplace(text.id(), &text);
        if (!isNew) {
            LLog::w("多语言", engine::Format("发现重复多语言ID={},即将忽略已有内容:{},希望替换为:{}", text.id(),
                                             held->second->chinese(), text.chinese()));
        }
    }
    // The index points to texts that belong to this table, so it has to be kept as long as the
    // index is.
    tables_.push_back(std::move(textInfos));
}

void LanguageManager::ChangeLanguage(MultiLanguageType type) {
    language_ = type;
    const bool hasComma =
        type == MultiLanguageType::German || type == MultiLanguageType::Russian || type == MultiLanguageType::French;
    // Set before the broadcast, so that listeners who write their numbers anew already get the new
    // mark.
    ExtendMethods::SetDecimalMark(hasComma ? ',' : '.');
    MEventCentre::Broadcast(MEventType::OnLanguageChanged_NoArgs);
}

const Multi_Language_Text* LanguageManager::Find(std::string_view lanID) const {
    if (languageData_.empty()) {
        return FindEarly(ExtendMethods::Trim(lanID));
    }
    const auto found = languageData_.find(ExtendMethods::Trim(lanID));
    return found == languageData_.end() ? nullptr : found->second;
}

// The start screen speaks before the tables are read. The bundle that it comes with has each text by itself, too.
const Multi_Language_Text* LanguageManager::FindEarly(std::string_view lanID) const {
    // Only hits are kept; an id that the bundle doesn't have is looked for there each time.
    const auto found = early_.find(std::string(lanID));
    if (found != early_.end()) {
        return found->second.get();
    }
    const auto bytes = engine::Bundles::Get().Find("global", "text", lanID);
    if (!bytes) {
        return nullptr;
    }
    const engine::Doc texts = engine::Doc::Unpack(*bytes);
    auto& early = early_[std::string(lanID)];
    early = std::make_unique<Multi_Language_Text>();
    Multi_Language_Text& text = *early;
    text.set_id(std::string(lanID));
    const int languages = text.GetDescriptor()->field_count();
    for (int field = 1; field < languages && !texts.Items().empty(); ++field) { // in the order of MultiLanguageType
        // Field 0 is the id, so field 1 takes the first item. Languages beyond the last item share
        // that one: with 3 items, field 5 gets min(3, 5) - 1 = 2. No items at all would wrap below
        // zero, hence the check in the loop.
        const std::size_t place = std::min(texts.Items().size(), static_cast<std::size_t>(field)) - 1;
        text.GetReflection()->SetString(&text, text.GetDescriptor()->field(field), texts.Items()[place].Text());
    }
    return &text;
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
    // Chinese also stands in for None.
    default:
        return languageText.chinese();
    }
}

std::string LanguageManager::FillPlaces(std::string_view text, std::initializer_list<std::string> values) {
    std::string filled;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isPlace = i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}';
        // "{0}天{1}时" with 2 and 5 becomes "2天5时". With two values "{2}" stays as written, and so
        // does a character below '0', whose difference wraps to a huge number. Values that are put
        // in aren't searched for places themselves.
        const std::size_t place = isPlace ? static_cast<std::size_t>(text[i + 1] - '0') : values.size();
        if (place < values.size()) {
            filled += values.begin()[place];
            i += 2;
        } else {
            filled += text[i];
        }
    }
    return filled;
}

std::string LanguageManager::ReplaceHTMLMarks(std::string origin) const {
    constexpr std::string_view kUserName = "<username>";
    // Asks for the name only when the text has a place for it.
    if (origin.find(kUserName) != std::string::npos) {
        ReplaceAll(origin, kUserName, userName_ ? userName_() : "");
    }
    ReplaceAll(origin, "</n>", "\n");
    return origin;
}

std::string ExtendMethods::ToDayHourMin(std::int64_t second) {
    // At most the two largest units are shown and the rest is cut off, not rounded: 93784 seconds
    // are 1 day, 2 hours and 3 minutes, and give "1天2时".
    const std::int64_t days = second / 86400, hours = second / 3600 % 24, minutes = second / 60 % 60;
    if (days >= 1) {
        return ToLanguage("{0}天{1}时", days, hours);
    }
    if (hours >= 1) {
        return ToLanguage("{0}时{1}分", hours, minutes);
    }
    return minutes >= 1 ? ToLanguage("{0}分{1}秒", minutes, second % 60) : ToLanguage("{0}秒", second);
}

} // namespace cafe
