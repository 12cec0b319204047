#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// One side before the contest: its store and its city.
class PKStartTopBottomInfo final : public GameBase {
public:
    void SetInfo(const std::string& store, const std::string& city, const std::string& cityIcon);
    void ShowHouse(const std::string& picture); // of a rival; the player's own one is there

private:
    Ref<engine::Image> house_, m_Icon;
    Ref<engine::Text> m_UserName, m_corvelName;

    FIELDS(PKStartTopBottomInfo, GameBase, house_, m_Icon, m_UserName, m_corvelName)
};

} // namespace cafe
