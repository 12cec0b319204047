/*
 * Tests the computers by drawing a score for each installed model, and sets the sum against the
 * tier for the café's number of members. UpdateScore does the whole test and stores our score and
 * the rivals' in PcComponentUserData, where the ranking and the comparison find them.
 * GetTotalScore and GetIsDeBuff start a test themselves while there is no positive score;
 * GetMyScore never does.
 */
#include "hall/computers/PCRunScoreController.h"

#include "config/tables/PcComponentCfgs.h"
#include "config/tables/PcComponentScoreCfgs.h"
#include "core/ExtendLists.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PcComponentUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

PcComponentUserData& Record() {
    return GameDataManager::Record<PcComponentUserData>();
}

// A model does about as well each time; some do exactly.
std::int64_t Draw(const PcComponentCfg& model) {
    const auto& range = model.scorerange();
    // One entry is an exact score, two are the ends of a draw; with any other number the model
    // adds 0.
    return range.size() == 1   ? ExtendMethods::ToLong(range[0])
           : range.size() == 2 ? ExtendMethods::RandStr2Int(range)
                               : 0;
}

template <class F>
std::int64_t SumOf(F&& counts) {
    std::int64_t sum = 0;
    for (const auto& [type, installed] : Record().PCComponents) {
        const PcComponentCfg* const model = PcComponents::Find(type, installed.Level);
        // Nothing is drawn for a kind that isn't counted or whose level has no model.
        sum += model != nullptr && counts(type) ? Draw(*model) : 0;
    }
    return sum;
}

} // namespace

void PCRunScoreController::UpdateScore() {
    isTesting_ = true; // whoever asks for the score meanwhile gets this one, also when it is 0
    // Stored first, because the buff below is judged by it. Without isTesting_, a sum of 0 would
    // send GetTotalScore back into this method without end.
    Record().RunScore = SumOf([](PCComponentTypeEnum) { return true; });
    SetUpdateTargetsScore();
    PCComponentController::Instance().UpdatePcComponentBuff();
    isTesting_ = false;
    Record().SaveData();
    onScoreUpdate();
}

std::int64_t PCRunScoreController::GetTotalScore() {
    if (Record().RunScore <= 0 && !isTesting_) {
        UpdateScore();
    }
    return Record().RunScore;
}

std::int64_t PCRunScoreController::GetTotalScore(PCComponentTypeEnum type) {
    return SumOf([type](PCComponentTypeEnum each) { return each == type; });
}

std::int64_t PCRunScoreController::GetMyScore() {
    return Record().RunScore;
}

// ---- the others

const PcComponentScoreCfg* PCRunScoreController::GetCurrentScoreCfg() const {
    std::vector<const PcComponentScoreCfg*> tiers = GameDataManager::PcComponentScoreCfgs().GetListCopy();
    ExtendMethods::OrderBy(tiers, [](const PcComponentScoreCfg* tier) { return tier->needvip(); });
    const std::int64_t members = GoodsBagUtility::VIP().GetGoodsCount();
    // The lowest tier serves a café with too few members for any. Otherwise the last one reached
    // wins: with tiers at 0, 10 and 50, 12 members give the tier at 10.
    const PcComponentScoreCfg* current = tiers.empty() ? nullptr : tiers.front();
    for (const PcComponentScoreCfg* const tier : tiers) {
        current = tier->needvip() <= members ? tier : current;
    }
    return current;
}

std::int64_t PCRunScoreController::GetAverageScore() const {
    const PcComponentScoreCfg* const tier = GetCurrentScoreCfg();
    return tier != nullptr ? tier->score() : 0;
}

void PCRunScoreController::SetUpdateTargetsScore() {
    std::vector<std::int64_t>& scores = Record().targetsScore;
    // Emptied even when no tier is found; the player then ranks at index 0.
    scores.clear();
    const PcComponentScoreCfg* const tier = GetCurrentScoreCfg();
    if (tier == nullptr) {
        return;
    }
    for (const auto* const range : {&tier->targetscore1(), &tier->targetscore2(), &tier->targetscore3(),
                                    &tier->targetscore4(), &tier->targetscore5()}) {
        const auto end = [range](int place) {
            return place < range->size() ? static_cast<float>(ExtendMethods::ToLong(range->Get(place))) : 0.0F;
        };
        scores.push_back(static_cast<std::int64_t>(engine::Random::Get().Float(end(0), end(1))));
    }
}

const std::vector<std::int64_t>& PCRunScoreController::GetTargetsRankScore() const {
    return Record().targetsScore;
}

int PCRunScoreController::GetPlayerRankIndex() const {
    const std::vector<std::int64_t>& rivals = Record().targetsScore;
    // Relies on the rivals running from best to worst, as nothing sorts them here. With 900, 700
    // and 500 against a score of 700 the index is 1, since a tie goes to the player. If none is
    // beaten, it is the number of rivals.
    const auto beaten = std::find_if(rivals.begin(), rivals.end(), [](auto score) { return score <= GetMyScore(); });
    return static_cast<int>(beaten - rivals.begin());
}

bool PCRunScoreController::GetIsDeBuff() {
    const std::int64_t total = GetTotalScore();
    const PcComponentScoreCfg* const tier = GetCurrentScoreCfg();
    // Reaching the tier's score exactly is enough to avoid the debuff, and without a tier there is
    // none.
    return tier != nullptr && total < tier->score();
}

} // namespace cafe
