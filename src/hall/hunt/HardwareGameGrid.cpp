/*
 * Turns clicks on a cell into blows: each costs one tap and one HP, is reported to whoever
 * registered for damage, and then shows in the animator.
 */
#include "hall/hunt/HardwareGameGrid.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"

namespace cafe {

COMPONENT(HardwareGameGrid);

void HardwareGameGrid::Created() {
    GameBase::Created();
    _button->onClick.Add(this, &HardwareGameGrid::OnClick);
}

void HardwareGameGrid::SetGridHP(int max) {
    maxHP_ = curHP_ = max;
    UpdateGrid();
}

void HardwareGameGrid::OnClick() {
    HardwareGameController& hunt = HardwareGameController::Instance();
    // ReleaseHandleCount stands last because it spends the tap as it tests; a broken cell or a
    // game not running costs nothing.
    if (hunt.GameState() != HardwareGameStateEnum::GameStart || curHP_ <= 0 || !hunt.ReleaseHandleCount(1)) {
        return;
    }
    // Lowered before the callback, since the treasure reads CurHP there.
    --curHP_;
    onDamaged_(*this);
    UpdateGrid();
    MAudioManager::Instance().PlaySound("SoundEffect_HardwareGame_Click");
}

void HardwareGameGrid::UpdateGrid() {
    _animator->SetInteger("HP", curHP_);
    _animator->SetInteger("MaxHP", maxHP_);
}

} // namespace cafe
