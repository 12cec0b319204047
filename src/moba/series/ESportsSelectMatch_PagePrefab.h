/*
 * Joins picture, awards, conditions and button of one series into a cell of the scrolling row. The
 * row gives it data and position through the two Update overrides, and ReadID lets the popup find
 * the cell for an id.
 */
#pragma once

#include "engine/anim/Animator.h"
#include "moba/series/ESportsSelectMatch_AwardArea.h"
#include "moba/series/ESportsSelectMatch_ButtonArea.h"
#include "moba/series/ESportsSelectMatch_ConditionArea.h"
#include "moba/series/ESportsSelectMatch_ImageArea_ScrollItem.h"
#include "ui/pages/Swoop_SimpleView.h"

namespace cafe {

// A series in the row of cups. Beside the middle it steps back.
class ESportsSelectMatch_PagePrefab final : public Swoop_SimpleCell<ESportsMatchDataGroup> {
public:
    const std::string& ReadID() const { return _BindingDataGroup.readID; }
    const ESportsSelectMatch_ButtonArea& ButtonArea() const { return *buttonArea_; }

    void UpdateContent(const ESportsMatchDataGroup& itemData) override;
    void UpdatePosition(float position) override;

    void Shown() override;
    void Hidden() override;

private:
    void UpdateItem();

    Ref<ESportsSelectMatch_ImageArea_ScrollItem> imageArea_;
    Ref<ESportsSelectMatch_AwardArea> awardArea_;
    Ref<ESportsSelectMatch_ConditionArea> conditionArea_;
    Ref<ESportsSelectMatch_ButtonArea> buttonArea_;
    Ref<engine::Animator> _Animator;
    // The last series given to UpdateContent. UpdateItem reads it again at an enrolment, and
    // ReadID returns a reference into it, so that id changes when the cell is reused.
    ESportsMatchDataGroup _BindingDataGroup;

    FIELDS(ESportsSelectMatch_PagePrefab, GameBase, imageArea_, awardArea_, conditionArea_, buttonArea_, _Animator)
};

} // namespace cafe
