#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// On the screen of a flagship store: to the rivals of that city. A bubble over it tells when the stores that he bought
// there have no room for more diamonds. Template: `EnemyStoresTab`.
class FuncButton_Subbranch_EnemyStore final : public FuncButton<FuncButton_Subbranch_EnemyStore> {
public:
    void Shown() override;
    // For missions: to the map, where the hand points at the next store to get, or at the gathering.
    static void Click(bool isDebris);

private:
    void OnClickButton() override;
    void MTick();

    Ref<engine::Animator> anim;
    Ref<engine::Text> amountTxt;

    FIELDS(FuncButton_Subbranch_EnemyStore, BaseFuncButton, anim, amountTxt)
};

} // namespace cafe
