/*
 * Holds the networks' weights and draws by them. InitRandomConfig turns the settings or a server's
 * answer into one pair of lists for films and one for interstitials. GetItemRandom3 and
 * GetRandomItem2 roll a number below the total weight and look for the entry whose share it meets;
 * GetRandomList ranks the entries by weight plus luck instead. The rolls come from one generator
 * through Below, so Seed makes them repeatable.
 */
#include "services/adverts/control/AdRandomCtr.h"

#include "platform/HttpRequest.h"
#include "platform/Platform.h"
#include "platform/Settings.h"
#include "services/adverts/control/AdConfig.h"

#include <limits>

namespace cafe {
namespace {

// An entry without a known network or a sensible weight is left out.
AdRandomCtr::List ReadWeights(const AdConfigItem& config) {
    // A weight of 30 is stored as 3000. The finer scale makes rolls on a border rare: two weights
    // of 1 would leave ItemAt only the rolls 0 and 1, both borders, but at 100 each it is 2 rolls
    // of 200.
    constexpr int kScale = 100;
    AdRandomCtr::List list;
    for (std::size_t i = 0; i < config.key.size(); ++i) {
        // A key without a value gets -1 and is dropped below; a weight of 0 stays in the list.
        const int weight = i < config.value.size() ? config.value[i] : -1;
        ADTYPE kind{};
        if (!engine::ParseEnum(config.key[i], kind) || weight < 0 ||
            weight > std::numeric_limits<int>::max() / kScale) {
            Log::w("adsdkconfig", Format("entry {} has no known network or no weight", i));
            continue;
        }
        list.push_back({{weight * kScale}, static_cast<int>(i), config.key[i], kind});
    }
    return list;
}

std::int64_t TotalWeight(const AdRandomCtr::List& list) {
    std::int64_t total = 0;
    for (const ItemRandomObject& entry : list) {
        total += entry.Weight;
    }
    return total;
}

} // namespace

void AdRandomCtr::InitRandomConfig(std::string_view json) {
    Log::i(json.empty() ? "=======使用广告默认配置!" : "=======使用广告服务器配置!");
    const std::optional<AdConfig> config =
        json.empty() ? Settings::Read<AdConfig>("adsdkconfig") : JsonUtil::FromJson<AdConfig>(json, "adsdkconfig");
    if (!config) {
        return;
    }
    oneAdPlayMaxCount = config->oneAdPlayMaxCount;
    cn = ReadWeights(config->cn);
    other = ReadWeights(config->other);
    // Emptied even when the new config has no part for interstitials. Their draws then give
    // `A_Auto`, and the fixed order decides.
    cnInterstitialAd.clear();
    otherInterstitialAd.clear();
    if (const auto& interstitial = config->InterstitialAd) {
        oneAdPlayMaxCountInterstitialAd = interstitial->oneAdPlayMaxCount;
        InterstitialAdWaitTime = interstitial->InterstitialAdTime;
        cnInterstitialAd = ReadWeights(interstitial->cn);
        otherInterstitialAd = ReadWeights(interstitial->other);
    }
}

void AdRandomCtr::InitRandomConfigUrl(const std::string& url) {
    if (!Platform::IsAgreementAccepted()) {
        return;
    }
    const auto answered = [this](bool ok, const WebRequest& request) {
        if (ok) {
            Log::i("SeverConfig:" + request.text);
            InitRandomConfig(request.text);
        }
    };
    HttpRequest::Get(url, {this, answered});
}

// ---- draws

const ItemRandomObject* AdRandomCtr::ItemAt(const List& list, std::int64_t roll) {
    std::int64_t before = 0;
    for (const ItemRandomObject& entry : list) {
        // Both ends are excluded. With weights 3000 and 7000, rolls 1 to 2999 hit the first entry
        // and 3001 to 9999 the second; 0 and 3000 hit none.
        if (before < roll && roll < before + entry.Weight) {
            return &entry;
        }
        before += entry.Weight;
    }
    return nullptr;
}

const ItemRandomObject& AdRandomCtr::GetItemRandom3(const List& list) {
    // After a roll on a border, or when all weights are 0, each entry has the same chance. For an
    // empty list `at` throws.
    const ItemRandomObject* const hit = ItemAt(list, Below(TotalWeight(list)));
    return hit != nullptr ? *hit : list.at(static_cast<std::size_t>(Below(std::ssize(list))));
}

const ItemRandomObject& AdRandomCtr::GetRandomItem2(const List& list) {
    std::int64_t roll = Below(TotalWeight(list));
    // Borders belong to the entry before them here: with 3000 and 7000, rolls 0 to 3000 take the
    // first.
    const auto hit = std::ranges::find_if(list, [&](const auto& entry) { return (roll -= entry.Weight) <= 0; });
    const ItemRandomObject& answer = hit != list.end() ? *hit : list.at(0);
    Log::i(Format("恭喜获得一个{0}", engine::EnumName(answer.adtype)));
    return answer;
}

AdRandomCtr::List AdRandomCtr::GetRandomList(const List& list, int count) {
    if (count < 1 || count >= std::ssize(list)) {
        return list;
    }
    const std::int64_t total = TotalWeight(list) + std::ssize(list);
    std::multimap<std::int64_t, const ItemRandomObject*, std::greater<>> byScore;
    for (const ItemRandomObject& entry : list) {
        // The score is the weight plus a number from 1 to `total`. Weights 50 and 10 make a total
        // of 62 and scores of 51 to 112 and 11 to 72, so the lighter one can still win. Equal
        // scores are both kept, as the map allows duplicates.
        byScore.emplace(entry.Weight + Below(total) + 1, &entry);
    }
    List best;
    for (auto each = byScore.begin(); std::ssize(best) < count; ++each) {
        best.push_back(*each->second);
    }
    return best;
}

std::int32_t AdRandomCtr::GetRandomSeed() {
    return static_cast<std::int32_t>(std::random_device()());
}

std::int64_t AdRandomCtr::Below(std::int64_t limit) {
    return limit > 0 ? std::uniform_int_distribution<std::int64_t>(0, limit - 1)(generator_) : 0;
}

} // namespace cafe
