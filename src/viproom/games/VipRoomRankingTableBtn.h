/*
 * A tab that knows its index, its callback and whether it is selected; SetInfo has to come before
 * the first tap, and cancelling the tab that was selected before is up to the owner.
 */
#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A tab of the rankings: one game.
class VipRoomRankingTableBtn final : public GameBase {
public:
    void SetInfo(int index, std::string_view iconName, Callback<int> onClick);
    void Select() { SetSelected(true); }
    void CancelSelect() { SetSelected(false); }
    bool IsSelect() const { return isSelect_; }

    void Btn_OnClick();

private:
    void SetSelected(bool isSelect);

    Ref<engine::Image> m_Icon;
    Ref<engine::Node> m_SelectImg;
    // Stays -1 until SetInfo.
    int index_ = -1;
    bool isSelect_ = false;
    Callback<int> onClick_;

    FIELDS(VipRoomRankingTableBtn, GameBase, m_Icon, m_SelectImg, Btn_OnClick)
};

} // namespace cafe
