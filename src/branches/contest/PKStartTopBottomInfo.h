#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// One side before the contest: its store and its city.
class PKStartTopBottomInfo final : public GameBase {
public:
    void SetInfo(const std::string& store, const std::string& city, const std::string& cityIcon);

private:
    Ref<engine::Image> m_Icon;
    Ref<engine::Text> m_UserName, m_corvelName;

    FIELDS(PKStartTopBottomInfo, GameBase, m_Icon, m_UserName, m_corvelName)
};

} // namespace cafe
