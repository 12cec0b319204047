/*
 * Shows one game's icon and hands the tab's index to the callback on a tap; the selection is a
 * flag and a picture that change together.
 */
#include "viproom/games/VipRoomRankingTableBtn.h"

#include "engine/templates/ComponentType.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(VipRoomRankingTableBtn);

void VipRoomRankingTableBtn::SetInfo(int index, std::string_view iconName, Callback<int> onClick) {
    m_Icon->SetPicture(GameFactoryManager::LoadIcon(iconName));
    index_ = index;
    onClick_ = std::move(onClick);
}

void VipRoomRankingTableBtn::Btn_OnClick() {
    onClick_(index_);
    // After the callback, so that a handler which cancels the selection of the tabs leaves this
    // one selected.
    Select();
}

void VipRoomRankingTableBtn::SetSelected(bool isSelect) {
    isSelect_ = isSelect;
    m_SelectImg->SetActive(isSelect);
}

} // namespace cafe
