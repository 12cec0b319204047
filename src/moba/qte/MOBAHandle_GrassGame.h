#pragma once

#include "engine/ui/FillBar.h"
#include "moba/qte/MOBAHandle_GrassGame_Grass.h"
#include "moba/qte/MOBAQteView.h"

namespace cafe {

// Five bushes in the wood, and the time that is left.
class MOBAHandle_GrassGame final : public MOBAQteView {
public:
    using Grass = MOBAQteGrassGameModel::Grass;

    void Init(const MOBAQTEInitArgs& args, MOBAQteGrassGameModel& model, Callback<const Grass&> onClick);
    void SetHideHandle() override;
    void Destroyed() override;

    void SetTime(int left, int maximum); // seconds
    void PlayShakingSound(bool isOn);
    // The player has chosen a bush, and the enemy was in the other or the same one.
    void ShowEnemy(const Grass& chosen, const Grass& enemy);

private:
    Ref<engine::FillBar> m_FillImage;
    Ref<engine::Text> m_Text;
    Ref<engine::Node> m_GrassParent; // its children mark where the bushes stand

    std::vector<Ref<MOBAHandle_GrassGame_Grass>> createdGrass_;

    FIELDS(MOBAHandle_GrassGame, MOBAQteView, m_FillImage, m_Text, m_GrassParent)
};

} // namespace cafe
