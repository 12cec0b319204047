#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

// Small things that screens and scenes are put together from.
namespace cafe {

// Shows one child, by its place. Behind the last one: none.
class DisplayChildSwitchTool final : public BaseMonoClass {
public:
    void Display(int index);

    void Created() override { Display(displayNodeIndex); }
    void Shown() override;

private:
    int displayNodeIndex = 0;
    std::vector<int> ignoreIndex; // children that are none of its business
    bool showRandChildOnEnable = false;

    FIELDS(DisplayChildSwitchTool, BaseMonoClass, displayNodeIndex, ignoreIndex, showRandChildOnEnable)
};

// Places the children in rows, where they stay; `m_NameFormat` names them by column {0} and row {1}. For the world:
// screens have GridLayout.
class GridLayout2D final : public BaseMonoClass {
public:
    void SetChildsLayout();
    void Created() override { SetChildsLayout(); }

private:
    Vec2 m_StartPos;
    Vec2 m_Spacing{1, -1};
    int m_FixColumnCount = 1;
    std::string m_NameFormat;

    FIELDS(GridLayout2D, BaseMonoClass, m_StartPos, m_Spacing, m_FixColumnCount, m_NameFormat)
};

// What the player hasn't found yet: only the shape of an image.
class SolidColor final : public BaseMonoClass {
public:
    void SetSolidColor(bool isOpen);

    FIELDS(SolidColor, BaseMonoClass)
};

// Turns about the upright axis, like a coin.
class Rotate final : public BaseMonoClass {
public:
    void Step() override;

    FIELDS(Rotate, BaseMonoClass)
};

// Puts one of several sets of pictures into a row of images.
class SetRandomPic final : public BaseMonoClass {
public:
    struct SetRandomPicFrameGroup {
        std::vector<const engine::Picture*> sprites;
        RECORD(SetRandomPicFrameGroup, sprites)
    };
    void NextRandomPic();

private:
    std::vector<SetRandomPicFrameGroup> picGroups;
    std::vector<Ref<engine::Image>> targetImages;

    FIELDS(SetRandomPic, BaseMonoClass, picGroups, targetImages, NextRandomPic)
};

// Shows several texts one after the other, again and again.
class LoopText final : public GameBase {
public:
    struct LoopTextInfo {
        std::string text; // id
        float displayTime = 2;
        RECORD(LoopTextInfo, text, displayTime)
    };

    void Validate() override;
    void Shown() override;
    void Step() override;

private:
    void ShowText();

    Ref<engine::Text> TextComponent; // the one on this node where nothing is said
    std::vector<LoopTextInfo> Settings;
    int displayIndex = 0;
    double next_ = 0;

    FIELDS(LoopText, GameBase, TextComponent, Settings, displayIndex)
};

} // namespace cafe
