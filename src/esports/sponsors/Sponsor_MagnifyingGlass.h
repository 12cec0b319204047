#pragma once

#include "core/GameBase.h"
#include "core/kinds/ESportsSponsorType.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// Shows all that sponsors of a kind may bring.
class Sponsor_MagnifyingGlass final : public GameBase {
public:
    void Created() override;

private:
    void OnClick();

    Ref<UIButton> _Button;
    ESportsSponsorType _SponsorType = ESportsSponsorType::None;

    FIELDS(Sponsor_MagnifyingGlass, GameBase, _Button, _SponsorType)
};

} // namespace cafe
