#pragma once

#include "core/GameBase.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

class UITeamMemberInfo;

// One of the team, and the way to his own screen.
class AreaSelect_Page2_MemberItem final : public GameBase {
public:
    void SetID(std::string_view targetID);
    const std::string& ReadID() const { return _ReadID; }

    void Created() override;

private:
    void OnClick();

    Ref<UITeamMemberInfo> _InfoCard;
    Ref<UIButton> _Button;
    std::string _ReadID;

    FIELDS(AreaSelect_Page2_MemberItem, GameBase, _InfoCard, _Button)
};

} // namespace cafe
