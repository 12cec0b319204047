/*
 * Makes the short-lived objects of the games from templates and settles how long they stay. Score
 * texts and effects get their end when they are made, coins only when they are picked up, while
 * enemies and pillars are left to their owner. The shared templates come from the bundle that
 * MiniGameController::StartGame loads first.
 */
#include "viproom/games/MiniGameFactory.h"

#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "engine/text/Text.h"
#include "viproom/flying/FlyingGamePillarPair.h"

namespace cafe {

using engine::Animator;
using engine::Node;

GAME_FACTORY(MiniGameFactory);

namespace {

// Sets the end at creation, so the caller need not clean up, but must not use the pointer after
// that time. Null passes through.
Animator* ForAWhile(Animator* made, float seconds) {
    if (made != nullptr) {
        made->GetNode().Destroy(seconds);
    }
    return made;
}

} // namespace

Animator* MiniGameFactory::CreateCoins(Node& parent) {
    auto* const coin = GameFactoryManager::CreateGameObject<Animator>("ArcherGame_Coin_Prefab", &parent,
                                                                      MMCustomResManifest::minigamecommon);
    if (coin != nullptr) {
        coin->GetNode().SetScale({1, 1});
    }
    return coin;
}

void MiniGameFactory::PickUpCoins(Animator& coins) {
    coins.Play("ArcherGame_Coin_Pick");
    // The second's delay leaves time for the pick animation. The caller's reference is good only
    // until then.
    coins.GetNode().Destroy(1);
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_GetGold");
}

Animator* MiniGameFactory::CreateFloatScore(Node& parent, const std::string& text) {
    auto* const floating = GameFactoryManager::CreateGameObject<Animator>("MiniGameScoreFloat", &parent,
                                                                          MMCustomResManifest::minigamecommon);
    if (floating != nullptr) {
        // The template must have a text below its root; it is set before the animation starts.
        floating->GetNode().GetBelow<engine::Text>(true)->SetText(text);
        floating->Play("ScoreFloat");
    }
    return ForAWhile(floating, 1);
}

Animator* MiniGameFactory::CreateEffect(std::string_view name, Node& parent, MMCustomResManifest bundle) {
    return ForAWhile(GameFactoryManager::CreateGameObject<Animator>(name, &parent, bundle), 2);
}

Animator* MiniGameFactory::CreateArcherGameRandEnemy(Node& parent) {
    constexpr std::array<std::string_view, 3> kEnemies{"ArcherGame_LiHua", "ArcherGame_LvZhi", "ArcherGame_XiaoMeng"};
    // Gets no time limit here, unlike an effect.
    return GameFactoryManager::CreateGameObject<Animator>(ExtendMethods::GetRandElement(kEnemies), &parent,
                                                          MMCustomResManifest::archergame);
}

// The pair comes without sizes or place; Init has to follow.
FlyingGamePillarPair* MiniGameFactory::CreateFlyingGamePillar(Node& parent) {
    return GameFactoryManager::CreateGameObject<FlyingGamePillarPair>("FlyingGamePillar_Pair", &parent,
                                                                      MMCustomResManifest::flyinggame);
}

Animator* MiniGameFactory::CreateJumpingGamePrefect(Node& parent) {
    // Goes through CreateEffect, and so disappears by itself after two seconds.
    return CreateEffect("JumpingGame_Perfect_Prefab", parent, MMCustomResManifest::jumpinggame);
}

} // namespace cafe
