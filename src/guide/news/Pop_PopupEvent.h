#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/PopBase.h"

class PopupEventCfg;

namespace cafe {

// A piece of news from the street's paper. It only tells, and gives way to any tutorial.
class Pop_PopupEvent final : public PopBase {
public:
    void SetID(std::string_view targetID) override;
    void SetData(const PopupEventCfg& cfg);

private:
    void Opened() override;
    void Closed() override;
    void GiveWayToGuide();

    Ref<engine::Text> _Topic, _Content;
    Ref<engine::Image> _PosterImage;

    FIELDS(Pop_PopupEvent, PopBase, _Topic, _Content, _PosterImage)
};

} // namespace cafe
