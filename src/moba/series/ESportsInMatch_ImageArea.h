#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "esports/series/ESportsMatchUserData.h"

namespace cafe {

// The way to the cup: three steps of the series, the coming one among them.
class ESportsInMatch_ImageArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);

private:
    void SetProgress(int curProgress, int maxProgress);
    static void SetCircleFocus(engine::Node& circle, bool isFocus);
    static void SetCircleLook(engine::Node& circle, int ahead); // so many steps from now
    static void SetCircleText(engine::Node& circle, std::string_view text);
    static void SetCircleWinner(engine::Node& circle, bool isWinner);

    Ref<engine::Text> _TopicText1, _TopicText2;
    std::vector<Ref<engine::Node>> _Circles; // from left to right
    std::vector<Ref<engine::Node>> wonWays_; // to the second of them, and to the third
    std::vector<Ref<engine::Node>> more_;    // a small one for each further step, on the way to the cup
    Ref<engine::Image> cup_;

    FIELDS(ESportsInMatch_ImageArea, GameBase, _TopicText1, _TopicText2, _Circles, wonWays_, more_, cup_)
};

} // namespace cafe
