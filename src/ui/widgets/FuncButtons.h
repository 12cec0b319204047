#pragma once

#include "ui/BaseSceneNode.h"
#include "ui/ScenesNavigation.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/FloatPannel.h"

// Function buttons that belong to no feature.
namespace cafe {

class FuncButton_FloatPannelTurn final : public FuncButton<FuncButton_FloatPannelTurn> {
    void OnClickButton() override { FloatPanel->Turn(); }

    Ref<FloatPannel> FloatPanel;

    FIELDS(FuncButton_FloatPannelTurn, BaseFuncButton, FloatPanel)
};

// The player's guide book.
class FuncButton_GameMiji final : public FuncButton<FuncButton_GameMiji> {
    void OnClickButton() override;
    FIELDS(FuncButton_GameMiji, BaseFuncButton)
};

class FuncButton_Settings final : public FuncButton<FuncButton_Settings> {
    void OnClickButton() override;
    FIELDS(FuncButton_Settings, BaseFuncButton)
};

// Switches all sounds off and on.
class FuncButton_Audio final : public FuncButton<FuncButton_Audio> {
public:
    void Shown() override;
    static bool ToggleSound();
    static void SetToggleSound(bool isOn); // the button on show follows

private:
    void OnClickButton() override;
    void UpdateState();

    Ref<DisplayObjectGroup> UIDisplay; // "IsOn" and "IsOff"

    FIELDS(FuncButton_Audio, BaseFuncButton, UIDisplay)
};

// The shop, open at the decorations.
class FuncButton_Menu final : public FuncButton<FuncButton_Menu> {
    void OnClickButton() override;
    FIELDS(FuncButton_Menu, BaseFuncButton)
};

// Leads to the neighbouring part of the main view, as long as there is one.
class ZoneShiftButton : public BaseFuncButton {
public:
    void Created() override;

protected:
    explicit ZoneShiftButton(ScenesNavHelper::Direction direction) : direction_(direction) {}

private:
    void OnClickButton() override { ScenesNavHelper::TweenMove(direction_, 0.5F); }
    void UpdateVisible();

    ScenesNavHelper::Direction direction_;
    Ref<engine::Node> m_Visible;
    Ref<DisplayObjectGroup> looks_; // if it shows where it leads: a child for each GameViewSceneType

    FIELDS(ZoneShiftButton, BaseFuncButton, m_Visible, looks_)
};

class FuncButton_ZoneShiftLeft final : public ZoneShiftButton {
public:
    FuncButton_ZoneShiftLeft() : ZoneShiftButton(ScenesNavHelper::Direction::Left) {}
    FIELDS(FuncButton_ZoneShiftLeft, ZoneShiftButton)
};
class FuncButton_ZoneShiftRight final : public ZoneShiftButton {
public:
    FuncButton_ZoneShiftRight() : ZoneShiftButton(ScenesNavHelper::Direction::Right) {}
    FIELDS(FuncButton_ZoneShiftRight, ZoneShiftButton)
};

} // namespace cafe
