#pragma once

#include "config/branch/PKDebrisPoolCfg.h"
#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A card with pieces of a manager's contract.
class PKDebrisAwardItem final : public GameBase {
public:
    UIButton& Button() const { return *m_Button; }

    void SetData(const PKDebrisPoolCfg& contract);
    void Deal(); // it comes and turns over
    void PlayEnd(bool isChosen);

private:
    Ref<engine::Animator> m_Animator;
    Ref<UIButton> m_Button;
    Ref<engine::Image> m_Icon, m_RankImg, m_DebrisIcon; // the manager, his rank, and the mark of a contract
    Ref<engine::Text> m_NameText, m_CountText;

    FIELDS(PKDebrisAwardItem, GameBase, m_Animator, m_Button, m_Icon, m_RankImg, m_DebrisIcon, m_NameText, m_CountText)
};

} // namespace cafe
