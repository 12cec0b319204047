#pragma once

#include "core/MathTools.h"
#include "engine/anim/Animator.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

// A cell of the field. It takes one or two taps to break it.
class HardwareGameGrid final : public GameBase, public ILogicRect {
public:
    Vec2 GetLogicPos() const override { return logicPos; }
    Vec2 GetLogicSize() const override { return {1, 1}; }

    int CurHP() const { return curHP_; }
    void SetGridHP(int max);
    void OnClick(); // a blow, if one may fall now
    void SetOnDamagedCallback(Callback<HardwareGameGrid&> callback) { onDamaged_ = std::move(callback); }

    void Created() override;

private:
    void UpdateGrid();

    Vec2 logicPos; // column and row, from the lower left
    Ref<SpriteButton> _button;
    Ref<engine::Animator> _animator;
    int maxHP_ = 0, curHP_ = 0;
    Callback<HardwareGameGrid&> onDamaged_;

    FIELDS(HardwareGameGrid, GameBase, logicPos, _button, _animator)
};

} // namespace cafe
