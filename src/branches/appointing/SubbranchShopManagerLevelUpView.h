/*
 * Declares the panel that the level-up controller shows: RefreshView fills it for one manager, and
 * the two button getters let the controller attach its own clicks.
 */
#pragma once

#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"
#include "branches/appointing/ShopManagerProfile.h"
#include "engine/anim/Animator.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// What a manager can do now and on his next level, and what that level takes.
class SubbranchShopManagerLevelUpView final : public GameBase {
public:
    // Also remembers the id for later redraws, so it has to run again after each level that was
    // bought.
    void RefreshView(const std::string& id);
    // The controller plays this after RefreshView, so the panel already holds the new data when it
    // starts.
    void PlayUpLevelAnim() { m_StarLevelUp_Animation->Play("StarLevelUP_Animation"); }
    PreinstallButton& LevelUpButton() const { return *m_Button; }
    PreinstallButton& FilmButton() const { return *m_AdsButton; }

    void Created() override;

private:
    void SetUpLevelCond(const ShopManagerLevelUpPurchaseOperation& levelUp);

    Ref<ShopManagerProfile> profile_;
    Ref<engine::Node> m_Items; // what it takes besides diamonds
    Ref<GoodsItemsGroup> m_GoodsGroup;
    Ref<engine::Node> m_UpLevelCondGameObj;
    Ref<engine::Image> m_CondDot;
    Ref<engine::Text> m_CondTxt;
    Ref<PreinstallButton> m_Button, m_AdsButton;
    Ref<engine::Node> m_AreadyMaxLevel;
    Ref<engine::Animator> m_StarLevelUp_Animation;
    // The manager last drawn; RefreshView sets it and the bag listener reads it.
    std::string id_;

    FIELDS(SubbranchShopManagerLevelUpView, GameBase, profile_, m_Items, m_GoodsGroup, m_UpLevelCondGameObj, m_CondDot,
           m_CondTxt, m_Button, m_AdsButton, m_AreadyMaxLevel, m_StarLevelUp_Animation)
};

} // namespace cafe
