/*
 * Declares a pop that is driven by a single call to Show, with the rest of the sequence private.
 * The steps hand over to each other through a tween and a routine.
 */
#pragma once

#include "engine/anim/Animator.h"
#include "engine/anim/Tween.h"
#include "hall/computers/PCComponentRect.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// The new part makes its entrance, and the score counts up.
class StackPop_HasGetNewComponentPanel final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Pop_PCLevelUp; }

    // Has to be called for each part, since opening the pop doesn't fill it by itself.
    void Show(std::string_view rowID);

private:
    void Closed() override;
    void BeforePlayAnim();
    engine::Routine OnMainAnimPlayed();
    void ShowButtons(bool isShown);

    Ref<PCComponentRect> _PCInfo;
    Ref<engine::Animator> _MainAnimator;
    Ref<engine::Text> _Score, _Rank, m_Text1;
    Ref<engine::Node> _ButtonArea, closeButton_, shareButton_;
    // The hold before the score starts to count. Show makes it at run time, so it isn't listed in
    // FIELDS.
    Ref<engine::Tween> entrance_;

    FIELDS(StackPop_HasGetNewComponentPanel, StackPopBase, _PCInfo, _MainAnimator, _Score, _Rank, m_Text1, _ButtonArea,
           closeButton_, shareButton_)
};

} // namespace cafe
