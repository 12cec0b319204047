#pragma once

#include "branches/SubbranchFactory.h"
#include "config/branch/ShopManagerCfg.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// A stage on which somebody new introduces himself, or pieces of his contract come. It stays until the player goes on.
class SubbranchNewShopManagerUnlockView final : public GameBase {
public:
    // Where several managers come at once, each scene begins when the player sees it. Closing `content` ends it.
    void Play(ViewBaseController& content, const ShopManagerCfg& manager, const SubbranchFindShopManagerInfo& info);

    // What a newcomer writes about himself.
    struct NewShopMgr {
        void SetData(const ShopManagerCfg& manager) const;

        Ref<engine::Node> card;
        Ref<engine::Image> m_Icon, m_RankIcon;
        Ref<engine::Text> m_TextDes, m_Business, m_Negotiate, m_Management, m_SkillText;

        RECORD(NewShopMgr, card, m_Icon, m_RankIcon, m_TextDes, m_Business, m_Negotiate, m_Management, m_SkillText)
    };

private:
    engine::Routine Introduce();
    engine::Routine BringPieces();
    engine::Until IsOnTop() const;
    void ShowCloseHint();

    void Btn_Anywhere();
    void Btn_NormalGet();
    void Btn_DoubelGet();

    Ref<engine::Animator> m_Animation;
    Ref<engine::Node> figure_, ranks_; // where he stands; a child with the colours of each rank
    Ref<engine::Text> m_Name, introduction_, m_CountText;
    NewShopMgr m_NewShopMgr;
    Ref<engine::Node> m_CloseHintText;
    Ref<PreinstallButton> m_DoubleBtn; // for a film
    Ref<engine::Node> m_NormalBtn;

    Ref<ViewBaseController> ctr;
    SubbranchFindShopManagerInfo info_;

    FIELDS(SubbranchNewShopManagerUnlockView, GameBase, m_Animation, figure_, ranks_, m_Name, introduction_,
           m_CountText, m_NewShopMgr, m_CloseHintText, m_DoubleBtn, m_NormalBtn, Btn_Anywhere, Btn_NormalGet)
};

} // namespace cafe
