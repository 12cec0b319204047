#pragma once

#include "engine/anim/Animator.h"
#include "startup/BundleNames.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

class FlyingGamePillarPair;

// Small things that appear while a game is played. Each takes the place that its template gives it below `parent`; null
// without the template.
class MiniGameFactory final : public GameFactory {
public:
    static engine::Animator* CreateCoins(engine::Node& parent); // they lie there,
    static void PickUpCoins(engine::Animator& coins);           // until the player has them
    static engine::Animator* CreateFloatScore(engine::Node& parent, const std::string& text); // for a second

    // Something that lasts two seconds.
    static engine::Animator* CreateEffect(std::string_view name, engine::Node& parent, MMCustomResManifest bundle);

    // ---- of single games
    static engine::Animator* CreateArcherGameRandEnemy(engine::Node& parent);
    static FlyingGamePillarPair* CreateFlyingGamePillar(engine::Node& parent);
    static engine::Animator* CreateJumpingGamePrefect(engine::Node& parent); // an effect
};

} // namespace cafe
