#pragma once

#include "core/Singleton.h"
#include "services/adverts/networks/IAdInterface.h"

#include <random>

namespace cafe {

struct RandomObject {
    int Weight = 0;
};

struct ItemRandomObject : RandomObject {
    int item = 0; // its place in the list that it came from
    std::string name;
    ADTYPE adtype = ADTYPE::A_Auto;
};

// How often each network gets its turn when a request says `A_Config`, and the draws by those weights. The draws have a
// generator of their own: an advert doesn't change the café's luck.
class AdRandomCtr final : public Singleton<AdRandomCtr> {
public:
    static constexpr bool kOutlivesGame = true;
    using List = std::vector<ItemRandomObject>;

    // Films, for systems in Simplified Chinese and for all others, and how many in a row one network may show.
    List cn, other;
    int oneAdPlayMaxCount = 2;
    // The same for interstitials.
    List cnInterstitialAd, otherInterstitialAd;
    int oneAdPlayMaxCountInterstitialAd = 2;
    int InterstitialAdWaitTime = 240;

    // Without a text: the settings "adsdkconfig". A text that can't be read changes nothing.
    void InitRandomConfig(std::string_view json = {});
    // From a server, once the player has accepted the agreement.
    void InitRandomConfigUrl(const std::string& url);

    // ---- draws. The lists of the first two must not be empty.
    const ItemRandomObject& GetItemRandom3(const List& list);
    const ItemRandomObject& GetRandomItem2(const List& list);
    // `count` different entries, the heavier ones more often; the whole list when it has no more than that.
    List GetRandomList(const List& list, int count);

    // The entry inside whose share of the total weight `roll` lies; null on the border of a share.
    static const ItemRandomObject* ItemAt(const List& list, std::int64_t roll);
    static std::int32_t GetRandomSeed();
    void Seed(std::int32_t seed) { generator_.seed(static_cast<std::uint32_t>(seed)); }

private:
    std::int64_t Below(std::int64_t limit);

    std::mt19937 generator_{static_cast<std::uint32_t>(GetRandomSeed())};
};

} // namespace cafe
