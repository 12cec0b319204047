#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// A manager's portrait with his level, in the frame of his rank.
class ShopMgrItem final : public GameBase {
public:
    void SetData(std::string_view Lv, std::string_view IconName, int Quality);

private:
    Ref<engine::Image> m_Icon, m_QualityImg;
    Ref<engine::Text> m_LvText;

    FIELDS(ShopMgrItem, GameBase, m_Icon, m_QualityImg, m_LvText)
};

} // namespace cafe
