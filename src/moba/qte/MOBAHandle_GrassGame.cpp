/*
 * Shows the bushes of the quick game and passes clicks on them to the caller's callback. Init has
 * to run first, since it creates the bushes that ShowEnemy later goes through.
 */
#include "moba/qte/MOBAHandle_GrassGame.h"

#include "core/ExtendMethods.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

COMPONENT(MOBAHandle_GrassGame);

void MOBAHandle_GrassGame::Init(const MOBAQTEInitArgs& args, MOBAQteGrassGameModel& model,
                                Callback<const Grass&> onClick) {
    m_Background->InitBackground(args);
    for (Grass& grass : model.grassList) {
        // The index picks the marker, so the parent needs a child for each index in the model.
        engine::Node* const place = m_GrassParent->Child(static_cast<std::size_t>(grass.index));
        auto* const bush =
            MOBAFactory::CreateGameObject<MOBAHandle_GrassGame_Grass>("MOBAHandle_GrassGame_Grass", place);
        bush->Init(grass, onClick);
        createdGrass_.emplace_back(bush);
    }
}

void MOBAHandle_GrassGame::SetHideHandle() {
    MOBAQteView::SetHideHandle();
    PlayShakingSound(false);
}

void MOBAHandle_GrassGame::Destroyed() {
    PlayShakingSound(false);
    MOBAQteView::Destroyed();
}

void MOBAHandle_GrassGame::SetTime(int left, int maximum) {
    // Keeps the bar between 0 and 1; `maximum` must be above 0.
    left = std::clamp(left, 0, maximum);
    m_FillImage->SetValue(static_cast<float>(left) / static_cast<float>(maximum));
    m_Text->SetText(ExtendMethods::ToMinSecond(left));
}

void MOBAHandle_GrassGame::PlayShakingSound(bool isOn) {
    PlayWhile(isOn, "SoundEffect_GrassShake");
}

void MOBAHandle_GrassGame::ShowEnemy(const Grass& chosen, const Grass& enemy) {
    // Addresses are compared, so both must refer to the model's own entries, not to copies.
    MAudioManager::Instance().PlaySound(&chosen == &enemy ? "SoundEffect_FindEnemy" : "SoundEffect_NotFind");
    for (std::size_t i = 0; i < createdGrass_.size(); ++i) {
        // The position in createdGrass_ serves as the index, so the model's list has to be ordered
        // by index from 0.
        const auto index = static_cast<int>(i);
        createdGrass_[i]->PlayWhenPlayerClick(index == chosen.index, index == enemy.index);
    }
}

} // namespace cafe
