#pragma once

#include "engine/draw/Image.h"
#include "ui/PopBase.h"
#include "ui/widgets/DoubleEffects.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

struct HallOutsideDataGroup;

enum class OutsideLevelUp_UIStyle { CanLevelUp = 0, LevelMax = 1 };
BOOST_DESCRIBE_ENUM(OutsideLevelUp_UIStyle, CanLevelUp, LevelMax)

// The shop front as it is, and as it will be.
class OutsideLevelUp_Illusion final : public GameBase {
public:
    void UpdateItem(const HallOutsideDataGroup& levels);

private:
    Ref<engine::Image> CurrentLevel_, NextLevel_;

    FIELDS(OutsideLevelUp_Illusion, GameBase, CurrentLevel_, NextLevel_)
};

// What the next level takes, and the button that buys it.
class OutsideLevelUp_ButtonZone final : public GameBase {
public:
    void UpdateItem(PopBase& pop, const HallOutsideDataGroup& levels);
    PreinstallButton* LevelUpButton() const { return LevelUpButton_.Get(); }

    void Created() override;

private:
    void OnClickLevelUpButton();

    Ref<PreinstallButton> LevelUpButton_;
    Ref<UIDescriptionLine> NeedVip_;
    Ref<PopBase> pop_;

    FIELDS(OutsideLevelUp_ButtonZone, GameBase, LevelUpButton_, NeedVip_)
};

// A better shop front: more passers-by, and flyers that come back sooner.
class Pop_OutsideLevelUp final : public PopBase {
public:
    OutsideLevelUp_ButtonZone* ButtonZone() const { return ButtonZone_.Get(); }

protected:
    void Shown() override;
    void Hidden() override;
    void Opened() override { UpdateInfo(); }

private:
    void UpdateInfo();

    Ref<DisplayObjectGroup> DiffStyle_;
    Ref<OutsideLevelUp_Illusion> Illusion_;
    Ref<DoubleEffects> Effects_;
    Ref<OutsideLevelUp_ButtonZone> ButtonZone_;
    Ref<engine::Node> panel_;
    Vec2 topSize_; // of panel and effects, at the top level: there is less to say

    FIELDS(Pop_OutsideLevelUp, PopBase, DiffStyle_, Illusion_, Effects_, ButtonZone_, panel_, topSize_)
};

} // namespace cafe
