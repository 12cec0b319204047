/*
 * Gives the fisher his animations, sounds and catch for each state of the game. PlayAnim finds the
 * clips by state, and GetGotFishCopy hands out a copy of the fish that can leave the line.
 */
#include "viproom/fishing/FishingGamePlayer.h"

#include "core/MAudioManager.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

namespace cafe {

COMPONENT(FishingGamePlayer);

namespace {

// What he does in each state of the game.
struct FisherClip {
    std::string_view body; // empty: he stays as he is
    std::string_view rod, sound;
};
constexpr std::string_view kRodIdle = "FishingGame_Idle_Fishingrod";
// The rows follow the order of FishingActionState, whose number is the index. A state added there
// needs its row at the same place here, or later states get the wrong clips and the last one makes
// at() throw.
constexpr std::array<FisherClip, 6> kFisherClips{{
    {"FishingGame_Idle_Character", kRodIdle, ""},
    {"", "FishingGame_Bait_Fishingrod", "SoundEffect_Fishing_Nibble"},
    {"", "FishingGame_Hooked_Fishingrod", "SoundEffect_Fishing_Bite"},
    {"FishingGame_Struggle", kRodIdle, "SoundEffect_Fishing_Splash"},
    {"FishingGame_Success", kRodIdle, "SoundEffect_Fishing_Landed"},
    {"FishingGame_Fail", kRodIdle, "SoundEffect_Fishing_Lost"},
}};

} // namespace

void FishingGamePlayer::PlayAnim(FishingGameModel::FishingActionState state) {
    const auto& [body, rod, sound] = kFisherClips.at(static_cast<std::size_t>(state));
    if (state == FishingGameModel::FishingActionState::Complete_Suc) {
        constexpr int kKinds = 5;
        m_GotFish->SetPicture(Format("fishing_fish_{}", engine::Random::Get().Int(1, kKinds + 1)));
    }
    if (!body.empty()) {
        m_Animator->Play(body);
    }
    m_Animator->Play(rod, "Fishingrod");
    if (!sound.empty()) {
        MAudioManager::Instance().PlaySound(sound);
    }
}

engine::Node& FishingGamePlayer::GetGotFishCopy() const {
    const engine::Node& fish = m_GotFish->GetNode();
    // The copy hangs beside the fisher, not below him, and so has to be put where the fish is.
    // Destroying it is up to the caller.
    engine::Node& copy = engine::Templates::Get().Copy(fish, GetNode().Parent());
    copy.SetWorldPosition(fish.WorldPosition());
    copy.SetActive(true);
    return copy;
}

} // namespace cafe
