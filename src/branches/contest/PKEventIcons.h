#pragma once

#include "branches/contest/PKShopMemberInfo.h"
#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"

namespace cafe {

// What each round is about and how it ended, on the board above the stage; the current one also large below it.
class PKEventIcons final : public GameBase {
public:
    static std::string_view PictureOf(PKEventType type);

    void SetEvent(const std::vector<PKEventType>& rounds);
    void PlayEnter(int index);
    void PlayEnd(int index, bool isWin);

private:
    Ref<engine::Animator> m_Animator;
    Ref<engine::Image> m_EventIcon;
    std::vector<Ref<engine::Image>> eventIcons;      // on the board
    std::vector<Ref<engine::Node>> eventSlotsLights; // with the marks "Now", "Won" and "Lost"
    std::vector<PKEventType> rounds_;

    FIELDS(PKEventIcons, GameBase, m_Animator, m_EventIcon, eventIcons, eventSlotsLights)
};

} // namespace cafe
