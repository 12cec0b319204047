#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "moba/qte/MOBAQteGrassGameModel.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A bush to tap, once.
class MOBAHandle_GrassGame_Grass final : public GameBase {
public:
    using Grass = MOBAQteGrassGameModel::Grass;

    // The model's bush outlives all that is shown.
    void Init(Grass& grass, Callback<const Grass&> onClick);
    // The player has chosen a bush. `isRight`: the enemy was in this one.
    void PlayWhenPlayerClick(bool isChosen, bool isRight);

private:
    enum AnimTrack { Bg, Ward, Ambusher };

    void MDoShaking();

    Ref<engine::Animator> m_Graphic;
    Ref<UIButton> m_Button;

    const Grass* GrassModel = nullptr;

    FIELDS(MOBAHandle_GrassGame_Grass, GameBase, m_Graphic, m_Button)
};

} // namespace cafe
