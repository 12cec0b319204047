/*
 * Reads effects as the tables write them, a type by name and its values as text, and turns them
 * into a sum or into words. Both paths take the first value through Amount. The sum parses it as a
 * number, while the words put it into a translated text chosen by TextOf. Unlocking a game goes
 * its own way, since its value names a game and not a quantity.
 */
#include "hall/decorations/AffectHelper.h"

#include "config/LanguageManager.h"
#include "config/tables/VipGameCfgs.h"
#include "core/DecimalMark.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "cvgame/CfgCondition.pb.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

// An effect without values gives an empty text. The result points into the effect, so it must not
// outlive it.
std::string_view Amount(const CfgCondition& affect) {
    return affect.value_size() > 0 ? std::string_view(affect.value(0)) : "";
}

std::string_view TextOf(AffectTypeEnum type) {
    switch (type) {
    case AffectTypeEnum::PCUseTimeReduce:
        return "timebuff_Format1";
    case AffectTypeEnum::placeAward:
        return "minmoney_Format1";
    case AffectTypeEnum::vipPlaceAward:
        return "UI_VIPRoomPlaceAward_Format1";
    case AffectTypeEnum::simpleConsumePayCoin:
        return "simpleConsumePayCoin_Format1";
    case AffectTypeEnum::barCounterWorkInterval:
        return "workinterval_Format1";
    case AffectTypeEnum::placeAwardLimit:
        return "moneylimit_Format1";
    case AffectTypeEnum::vipPlaceAwardLimit:
        return "UI_AddCoinLimit_Format1";
    case AffectTypeEnum::playAgainProb:
        return "playAgainProb";
    case AffectTypeEnum::addVIPAfterPlayPC:
        return "addVIPAfterPlayPC";
    case AffectTypeEnum::AddVIPGame:
        return "UI_VIPRoomAddGame";
    default:
        // Empty means that there is no text for this type; ConvertToString tests for that.
        return "";
    }
}

} // namespace

float AffectHelper::GetValueTotal(const Affects& affects, AffectTypeEnum needTypeEquals) {
    float total = 0;
    for (const CfgCondition& each : affects) {
        // Types are compared by name, as the table holds text. Matching effects of "1.5" and "2"
        // give 3.5, and no match gives 0.
        if (each.type() == engine::EnumName(needTypeEquals)) {
            total += ExtendMethods::ToFloat(Amount(each));
        }
    }
    return total;
}

std::string AffectHelper::ConvertToString(const CfgCondition& affect) {
    AffectTypeEnum type{};
    engine::ParseEnum(affect.type(), type);
    // Has to be settled before TextOf, which has no entry for this type. A game that isn't in the
    // table gives an empty text.
    if (type == AffectTypeEnum::UnlockVIPGame) {
        const auto* const game = GameDataManager::VipGameCfgs().FindConfig(Amount(affect));
        return game == nullptr
                   ? ""
                   : ExtendMethods::ToLanguage("UI_VIPRoomUnlockGame_Format1", ExtendMethods::ToLanguage(game->name()));
    }
    const std::string_view text = TextOf(type);
    // A type without a text is logged, and the player reads a general line instead of a blank.
    if (text.empty()) {
        LLog::e("", "ToImplement,未实现的作用类型，affectType = " + affect.type());
        return ExtendMethods::ToLanguage("无效果");
    }
    // A copy, because the mark is replaced in it and the effect itself must stay as it is. Where
    // the mark is a comma, the player reads "1,6".
    std::string amount(Amount(affect));
    std::ranges::replace(amount, '.', ExtendMethods::DecimalMark()); // "1.6" in the tables
    return ExtendMethods::ToLanguage(text, amount);
}

// Keeps the order and adds one text per effect, even an empty one, so the positions match those of
// the effects.
std::vector<std::string> AffectHelper::ConvertToString(const Affects& affects) {
    std::vector<std::string> texts;
    for (const CfgCondition& each : affects) {
        texts.push_back(ConvertToString(each));
    }
    return texts;
}

} // namespace cafe
