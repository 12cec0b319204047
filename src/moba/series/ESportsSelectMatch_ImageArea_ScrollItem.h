#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "esports/series/ESportsMatchUserData.h"

namespace cafe {

// The cup of a series, and whether it is ours.
class ESportsSelectMatch_ImageArea_ScrollItem final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);

private:
    Ref<engine::Image> _Icon;
    Ref<engine::Text> _NameText;
    Ref<engine::Node> _ShowIfWinner;

    FIELDS(ESportsSelectMatch_ImageArea_ScrollItem, GameBase, _Icon, _NameText, _ShowIfWinner)
};

} // namespace cafe
