#pragma once

#include "branches/flagship/StoreRoom.h"
#include "branches/flagship/SubbranchStorefrontViewModel.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/ProgressBar.h"

namespace cafe {

// A floor of a flagship store: boarded up, free, at work, or a room with its manager. The strip below a room tells its
// level, its cycle and what the next level costs.
class SubbranchStorefrontView final : public GameBase {
public:
    SubbranchStorefrontViewStateEnum State() const { return m_CurrentState; }
    PreinstallButton& Button() const { return *m_Button; } // the next level, or a film while it is built
    const engine::Node* SpawnDiamondPoint() const { return m_HintClaim.Get(); }

    void RefreshView(const SubbranchStorefrontViewModel& model);
    void RefreshPlaceAward(const SubbranchStorefrontViewModel& model); // only what it makes
    void MPlayUpLevelAnim();

private:
    void SetState(SubbranchStorefrontViewStateEnum state, int level);
    void SetButton(const SubbranchStorefrontViewModel& model);
    void ReplaceSkin(const std::string& resName);
    engine::Routine IShowNewLevel();

    // ---- the floor
    Ref<engine::Animator> m_BuildingAnim;
    Ref<engine::Node> m_OnlyLockShow, m_OnlyBuildShow, m_OnlyRoomShow;
    Ref<engine::Text> m_UnlockPriceText;
    Ref<PriceGround> buildGround_; // of the button that begins it
    Ref<StoreRoom> site_;          // in place of the room while that is built. Its manager may come already
    Ref<ProgressBar> m_BuildBar;
    Ref<engine::Animator> m_LevelUpAnim;
    Ref<engine::Node> m_ContentSlot; // holds the room

    // ---- who runs it, and what waits there
    Ref<engine::Node> m_ShopManagertButton, m_ShopManagerSelect; // the second while nobody does
    Ref<engine::Node> m_StoreContentButton, m_HintClaim;
    Ref<engine::Text> m_HintClaimText;

    // ---- the strip
    Ref<engine::Node> m_Handle;
    Ref<engine::Text> m_LvNameText, m_ProgressLeftText;
    Ref<engine::Node> m_Progress; // hidden while it is built
    Ref<ProgressBar> m_FillAmount;
    Ref<PreinstallButton> m_Button;
    Ref<engine::Node> m_BuffObj;
    Ref<engine::Text> m_BuffTxt;

    SubbranchStorefrontViewStateEnum m_CurrentState = SubbranchStorefrontViewStateEnum::Default;
    Ref<StoreRoom> m_ContentInstance;

    FIELDS(SubbranchStorefrontView, GameBase, m_BuildingAnim, m_OnlyLockShow, m_OnlyBuildShow, m_OnlyRoomShow,
           m_UnlockPriceText, buildGround_, site_, m_BuildBar, m_LevelUpAnim, m_ContentSlot, m_ShopManagertButton,
           m_ShopManagerSelect, m_StoreContentButton, m_HintClaim, m_HintClaimText, m_Handle, m_LvNameText,
           m_ProgressLeftText, m_Progress, m_FillAmount, m_Button, m_BuffObj, m_BuffTxt)
};

} // namespace cafe
