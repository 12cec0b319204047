/*
 * Declares the list row that follows one delivery: SetID picks the piece, and UpdateTime redraws
 * the row as its time runs down.
 */
#pragma once

#include "engine/draw/Image.h"
#include "hall/decorations/PlaceLabel.h"
#include "hall/deliveries/DeliveryRoad.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

enum class DeliverDyncScrollViewItemUIState { Nil = 0, Use = 1, Ads = 2 };
BOOST_DESCRIBE_ENUM(DeliverDyncScrollViewItemUIState, Nil, Use, Ads)

// A row of the list of deliveries.
class DeliverDyncScrollViewItem final : public GameBase {
public:
    void SetID(const std::string& id);

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void UpdateTime(const std::string& id);
    void OnClickAds();

    Ref<engine::Text> _DeliverName, _DeliverTimeRemain;
    Ref<engine::Image> _DeliverIcon;
    Ref<DisplayObjectGroup> _UIState;
    Ref<PreinstallButton> _ButtonAds;
    Ref<PlaceLabel> place_;
    Ref<DeliveryRoad> road_;
    // The piece this row stands for; ticks for other ids are ignored.
    std::string _ReadID;
    // Null when the table has no such piece, and then UpdateTime leaves the row alone.
    const HallDecorateCfg* config_ = nullptr;
    // The seconds drawn last; -1 makes the next update draw.
    int shownSeconds_ = -1;

    FIELDS(DeliverDyncScrollViewItem, GameBase, _DeliverName, _DeliverTimeRemain, _DeliverIcon, _UIState, _ButtonAds,
           place_, road_)
};

} // namespace cafe
