#pragma once

#include "core/Common.h"

#include <memory>

namespace cafe {

// Networks that bring films. `A_Auto` asks for any of them, and is the kind of one that chooses among others itself.
enum class ADTYPE {
    A_Auto = 0,
    A_OPPO = 1,
    A_VIVO = 2,
    A_GDT = 3,
    A_M4399 = 4,
    A_TTAd = 5,
    A_Admob = 6,
    A_EngineAd = 7,
    A_VungleAd = 8,
    A_ZLP = 9,
    A_FaceBook = 10,
    A_MTGAD = 11,
    A_VornAD = 12,
    A_Config = 100,
};
BOOST_DESCRIBE_ENUM(ADTYPE, A_Auto, A_OPPO, A_VIVO, A_GDT, A_M4399, A_TTAd, A_Admob, A_EngineAd, A_VungleAd, A_ZLP,
                    A_FaceBook, A_MTGAD, A_VornAD, A_Config)

// What the game asks of whoever brings films that are watched for a reward. The answers are news of the EventCenter,
// from the main thread (Loom leads there): `RewardComplete` when the film was seen, with `false` when it doesn't count,
// and at the end always `RewardClose`, also when the film couldn't be shown at all.
class IAdInterface : public Object {
public:
    virtual bool IsRewardAdReady(ADTYPE kind) = 0;
    virtual void ShowRewardAd(ADTYPE kind) = 0;
};

// A network under the kind by which the game knows it.
class AdBase final : public IAdInterface {
public:
    AdBase(ADTYPE type, std::unique_ptr<IAdInterface> adapter) : adType(type), m_IAd(std::move(adapter)) {}

    const ADTYPE adType;

    bool IsRewardAdReady(ADTYPE kind) override { return m_IAd && m_IAd->IsRewardAdReady(kind); }
    void ShowRewardAd(ADTYPE kind) override;

private:
    std::unique_ptr<IAdInterface> m_IAd;
};

} // namespace cafe
