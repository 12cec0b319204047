#pragma once

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/GameBase.h"
#include "core/Singleton.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One of two managers who are compared.
class SubbranchSwapShopManagerViewSingle final : public GameBase {
public:
    void SetManager(std::string_view id);

private:
    Ref<engine::Image> rank_, m_Icon;
    Ref<engine::Text> m_LevelText, m_Name, m_SkillText;

    FIELDS(SubbranchSwapShopManagerViewSingle, GameBase, rank_, m_Icon, m_LevelText, m_Name, m_SkillText)
};

// Who runs the floor now, and who may do it instead.
class StackPop_SubbranchSwapShopManagerView final : public StackPopBase {
public:
    void RefreshView(std::string_view currentID, std::string_view nextID);
    PreinstallButton& SwapButton() const { return *m_Button; }

    PopName ParentPop() const override { return PopName::Any; }

private:
    Ref<SubbranchSwapShopManagerViewSingle> m_Left, m_Right;
    Ref<PreinstallButton> m_Button;

    FIELDS(StackPop_SubbranchSwapShopManagerView, StackPopBase, m_Left, m_Right, m_Button)
};

// Lets the player compare two managers before the second takes the place of the first.
class SubbranchSwapShopManagerViewController final : public Singleton<SubbranchSwapShopManagerViewController> {
public:
    void Open(int city, int floor, const std::string& nextID, Callback<> onChanged);

private:
    friend class Singleton<SubbranchSwapShopManagerViewController>;
    SubbranchSwapShopManagerViewController() = default;

    void Swap();

    std::string currentPlacingID_, nextPlacingID_;
    Callback<> m_OnChanged;
};

} // namespace cafe
