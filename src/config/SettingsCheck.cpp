/*
 * Checks the two settings messages against fixed lists of rules and answers with a line of text
 * for each rule that is broken. FindFaults picks the list for the message, Check goes through it,
 * and CheckField reads the field by reflection. Repeated fields go on to CheckList, which judges
 * the number of entries and their content; single fields only have to be above 0. An empty string
 * means no fault at every step, and nothing is changed or thrown for a broken rule.
 */
#include "config/SettingsCheck.h"

#include "cvgame/GameSetting.pb.h"
#include "cvgame/NewMOBAGameSetting.pb.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <set>

namespace cafe {
namespace {

using engine::Format;
using google::protobuf::FieldDescriptor;

// The ends of a range may be equal. Those of a span are whole numbers that differ: the game divides by its width. A
// wait is a range that takes time, or guests would come in every frame.
enum class Need { Numbers, Range, WholeRange, Span, Wait, Shares, Words, Goods, Positive };

// For Words the count is the least number of different entries; for other lists it is the exact
// size. Single fields ignore it.
struct Rule {
    const char* field;
    Need need;
    int count = 2; // of entries
};

// Names are looked up at run time, so a renamed field in the message must be renamed here too.
// Ranges, spans and waits need at least the default count of 2, since entries 0 and 1 are
// compared, and Goods needs 4.
constexpr Rule kGameRules[] = {
    {"CharMoveSpeed", Need::Positive},
    {"PerEquipQueueCountMax", Need::Positive},
    {"HallSimpeConsumeUseTime", Need::Positive},
    {"RandSpawnCustomTimeRange", Need::Wait},
    {"DefaultDecorationsIDs", Need::Words, 1},
    {"DefaultGameIDs", Need::Words, 1},
    {"HowManySecondCreateOneRubbish", Need::Positive},
    {"LimitRubbishCount", Need::Positive},
    {"DefaultESportsAreaIDs", Need::Words, 1},
    {"DefaultChatIDs_BarCounterWait", Need::Words, 1},
    {"DefaultChatIDs_Wander", Need::Words, 1},
    {"DefaultChatIDs_Playing", Need::Words, 1},
    {"PcDamagedNeedUseTimesRange", Need::Span},
    {"GameAccelRecoverCycle", Need::Positive},
    {"RandomTipsLanguageID", Need::Words, 1},
    {"GameAccelRate", Need::Positive},
    {"InGameTimeConvertMul", Need::Positive},
    {"HardwareGameTimesRecoverCycle", Need::Positive},
    {"SpCusComePassSecondOnlineRange", Need::WholeRange},
    {"SpCusComePassSecondRange", Need::WholeRange},
    {"SpCusRichManParams", Need::Numbers, 3},
    {"SpCusThiefParams", Need::Numbers},
    {"ExitBecauseBegSpeakLanID", Need::Words, 1},
    {"RandSpawnPublicityCustomTimeRange", Need::Range},
    {"TargetsBarName", Need::Words, 5},
    {"StaffWorkOn_LanguageID", Need::Words, 1},
    {"StaffWorkOff_LanguageID", Need::Words, 1},
    {"SpCusGuiderParams", Need::Numbers, 1},
    {"SpCusBreakerParams", Need::Numbers},
    {"SpCus2003_Params", Need::Shares},
    {"LocalNotificationAwardsIDs", Need::Goods, 4},
    {"CafeNames", Need::Words, 5},
    {"SpCusBegParams", Need::Numbers},
    {"VIPguestComeTime", Need::Wait},
    {"VIPgamereload", Need::Positive},
    {"LotterAwardRatio", Need::Positive},
};

// Only the number of entries and their being numbers is checked here: ten entries in
// QTETurretParams are a fault, whatever their values.
constexpr Rule kMatchRules[] = {
    {"QTEBaronParams", Need::Numbers, 2}, {"QTETurretParams", Need::Numbers, 11}, {"QTEGrassParams", Need::Numbers, 4},
    {"QTEUltParams", Need::Numbers, 2},   {"TopMovePararms", Need::Numbers, 6},
};

// The whole text must be a number: "12" gives 12, while "12s", " 12" and an empty text give
// nothing.
std::optional<double> ToNumber(const std::string& text) {
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Splits at the first colon, and both sides must be numbers: "0.5:100" passes, "0.5" and "0.5:"
// don't.
bool IsShare(const std::string& text) {
    const std::size_t colon = text.find(':');
    return colon != std::string::npos && ToNumber(text.substr(0, colon)) && ToNumber(text.substr(colon + 1));
}

// Empty when all is well.
std::string CheckList(const std::vector<std::string>& list, const Rule& rule) {
    const auto count = static_cast<std::size_t>(rule.count);
    if (rule.need == Need::Words) {
        if (list.empty() && count == 1) {
            return "an entry is needed";
        }
        // Repeated entries count once, so five names of which two are equal make four and fail a
        // count of 5. More than the count is fine.
        const std::set<std::string> different(list.begin(), list.end());
        return different.size() >= count ? "" : Format("{} different ones are needed, not {}", count, different.size());
    }
    // From here on the size is exact, which makes the fixed indexes below valid.
    if (list.size() != count) {
        return Format("{} entries are needed, not {}", count, list.size());
    }
    if (rule.need == Need::Goods) { // id, count, id, count
        return ToNumber(list[1]) && ToNumber(list[3]) ? "" : "a number follows each goods";
    }
    if (rule.need == Need::Shares) {
        return std::all_of(list.begin(), list.end(), IsShare) ? "" : "each entry is \"factor:most\"";
    }
    // Whole numbers are told by their spelling, so "3.0" and "1e3" are refused although their
    // values are whole.
    const bool isWhole = rule.need == Need::WholeRange || rule.need == Need::Span;
    std::vector<double> numbers;
    for (const std::string& text : list) {
        const auto number = ToNumber(text);
        if (!number || (isWhole && text.find_first_of(".e") != std::string::npos)) {
            return Format("\"{}\" is no {}", text, number ? "whole number" : "number");
        }
        numbers.push_back(*number);
    }
    if (rule.need == Need::Numbers) {
        return "";
    }
    // "5", "5" passes as a range but not as a span, whose width would be 0.
    const bool isInOrder = rule.need == Need::Span ? numbers[0] < numbers[1] : numbers[0] <= numbers[1];
    if (!isInOrder) {
        return "the first number is the lower one";
    }
    // The upper end is enough to look at: "0", "5" is a wait, "0", "0" is not.
    return rule.need == Need::Wait && numbers[1] <= 0 ? "a number above 0 is needed" : "";
}

// The rule must name a field that the message has, since the result of the lookup is used at once.
std::string CheckField(const google::protobuf::Message& settings, const Rule& rule) {
    const auto& field = *settings.GetDescriptor()->FindFieldByName(rule.field);
    const auto& reflection = *settings.GetReflection();
    // Reflection needs the exact type: repeated fields named in the rules must hold strings, and
    // single ones a string or an int32.
    if (field.is_repeated()) {
        std::vector<std::string> list;
        for (int i = 0; i < reflection.FieldSize(settings, &field); ++i) {
            list.push_back(reflection.GetRepeatedString(settings, &field, i));
        }
        return CheckList(list, rule);
    }
    const bool isText = field.cpp_type() == FieldDescriptor::CPPTYPE_STRING;
    // A text that is no number counts as 0 and so gets the same fault as a value that is too low.
    const double number =
        isText ? ToNumber(reflection.GetString(settings, &field)).value_or(0) : reflection.GetInt32(settings, &field);
    return number > 0 ? "" : "a number above 0 is needed";
}

// Goes on after a fault, so that one run names all broken fields, in the order of the rules. The
// length of the list is taken from the array itself.
template <std::size_t N>
std::vector<std::string> Check(const google::protobuf::Message& settings, const Rule (&rules)[N]) {
    std::vector<std::string> faults;
    for (const Rule& rule : rules) {
        if (const std::string fault = CheckField(settings, rule); !fault.empty()) {
            faults.push_back(Format("{}s {}: {}", settings.GetDescriptor()->name(), rule.field, fault));
        }
    }
    return faults;
}

} // namespace

std::vector<std::string> FindFaults(const GameSetting& settings) {
    return Check(settings, kGameRules);
}

std::vector<std::string> FindFaults(const NewMOBAGameSetting& settings) {
    return Check(settings, kMatchRules);
}

} // namespace cafe
