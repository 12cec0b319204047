#pragma once

#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "hall/income/PlaceAward.h"
#include "ui/widgets/SpriteButton.h"

#include <any>

namespace cafe {

// A bubble over the bar: so much has the hall earned by itself. A tap takes it.
class PlaceAwardNode final : public GameBase {
public:
    void CheckAward();

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override;

private:
    void OnAppPause(const std::any& isPaused);
    void OnClick();
    void OnMakesureAwardCallback(bool isAds);

    Ref<SpriteButton> ClickRange_;
    Ref<engine::Node> VisibleBubble_;
    Ref<engine::Animator> PlaceAwardAnimator_;
    Ref<engine::Text> PlaceAwardAmountText_;
    std::string timer_;

    FIELDS(PlaceAwardNode, GameBase, ClickRange_, VisibleBubble_, PlaceAwardAnimator_, PlaceAwardAmountText_)
};

} // namespace cafe
