/*
 * Dresses one pair of pillars from its model entry, then waits for that entry to report its coin
 * claimed. Init must run before a claim can be shown.
 */
#include "viproom/flying/FlyingGamePillarPair.h"

#include "engine/templates/ComponentType.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(FlyingGamePillarPair);

void FlyingGamePillarPair::Init(FlyingGameModel::PillarPairInfo& pair) {
    constexpr float kOutOfSight = 1700; // also on the tallest phone
    constexpr int kPairsOfColor = 7;
    constexpr std::array<std::string_view, 3> kColors{"red", "teal", "violet"};
    // Integer division changes the colour every seven pairs and the remainder repeats the three: 0
    // to 6 are red, 7 to 13 teal, 21 is red again.
    const std::string_view color = kColors[static_cast<std::size_t>(pair.index / kPairsOfColor) % kColors.size()];
    for (const Ref<engine::Image>& body : m_Bodies) {
        body->SetPicture(Format("flying_pillar_{}", color));
    }
    for (const Ref<engine::Image>& cap : m_Caps) {
        cap->SetPicture(Format("flying_cap_{}", color));
    }
    GetNode().SetAnchored({pair.localPosFromStart, 0});
    m_BottomPillar->SetHeight(pair.bottomHeight);
    m_TopPillar->SetAnchored({0, kOutOfSight});
    // Reaches from 1700 down to the gap: with a bottom of 300 and a gap of 250 it is 1150 high.
    m_TopPillar->SetHeight(kOutOfSight - pair.GapTop());
    m_Flag->SetActive(pair.isLast);
    m_Flag->SetAnchored({m_Flag->Anchored().x, pair.bottomHeight});
    if (pair.hasCoin) {
        // The coin is made before listening starts, since PickCoin uses it.
        CreateCoins(pair.bottomHeight + pair.gapHeight / 2);
        pair.isClaimCoins.onValueChanged.Add(this, &FlyingGamePillarPair::PickCoin);
    }
}

void FlyingGamePillarPair::CreateCoins(float height) {
    m_CoinParent->SetAnchored({m_CoinParent->Anchored().x, height});
    coins_ = MiniGameFactory::CreateCoins(*m_CoinParent);
}

void FlyingGamePillarPair::PickCoin() {
    MiniGameFactory::PickUpCoins(*coins_);
}

} // namespace cafe
