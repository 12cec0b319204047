#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "hall/income/PlaceAward.h"
#include "ui/names/PopName.h"
#include "ui/widgets/SpriteButton.h"

#include <any>

namespace cafe {

// A bubble over a bar: so much has the room earned by itself. A tap takes it.
class BasePlaceAwardNode : public GameBase {
public:
    void CheckAward();
    SpriteButton* ClickRange() const { return ClickRange_.Get(); }

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override;

protected:
    BasePlaceAwardNode(PlaceAwardType style, PopName pop) : style_(style), pop_(pop) {}

private:
    void OnAppPause(const std::any& isPaused);
    void OnClick();
    void OnMakesureAwardCallback(bool isAds);

    PlaceAwardType style_;
    PopName pop_; // where it is taken
    Ref<SpriteButton> ClickRange_;
    Ref<engine::Node> VisibleBubble_;
    Ref<engine::Animator> PlaceAwardAnimator_;
    Ref<engine::Text> PlaceAwardAmountText_;
    std::string timer_;

    FIELDS(BasePlaceAwardNode, GameBase, ClickRange_, VisibleBubble_, PlaceAwardAnimator_, PlaceAwardAmountText_)
};

// The bubble over the hall's bar.
class PlaceAwardNode final : public BasePlaceAwardNode {
public:
    PlaceAwardNode() : BasePlaceAwardNode(PlaceAwardType::Hall, PopName::Pop_GetPlaceAwawd) {}

    FIELDS(PlaceAwardNode, BasePlaceAwardNode)
};

} // namespace cafe
