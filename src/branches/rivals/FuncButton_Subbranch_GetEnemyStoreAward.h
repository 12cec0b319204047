#pragma once

#include "ui/widgets/FuncButton.h"

namespace cafe {

// Takes the diamonds that the bought stores of a city have earned. Template for the corner of a screen:
// `EnemyStoreAwardButton`.
class FuncButton_Subbranch_GetEnemyStoreAward final : public FuncButton<FuncButton_Subbranch_GetEnemyStoreAward> {
private:
    void OnClickButton() override;

    Ref<engine::Node> spawnDiamondTran; // where they come from

    FIELDS(FuncButton_Subbranch_GetEnemyStoreAward, BaseFuncButton, spawnDiamondTran)
};

} // namespace cafe
