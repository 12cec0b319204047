#pragma once

#include "branches/contest/PKStrengths.h"
#include "branches/contest/SubbranchPKViewModel.h"
#include "engine/draw/Image.h"

namespace cafe {

// One of the player's managers, who may be chosen for a contest.
class SubbranchPKViewScrollViewCellItem final : public GameBase {
public:
    using Member = SubbranchPKViewModel::Member;
    Callback<const Member&> OnClick;

    void UpdateData(const Member& member);

private:
    void Btn_OnClick() { OnClick(Member(model_)); }

    Ref<engine::Image> icon_, rank_;
    Ref<engine::Text> level_, name_;
    Ref<PKStrengths> strengths_;
    Ref<engine::Node> chosen_;
    Member model_;

    FIELDS(SubbranchPKViewScrollViewCellItem, GameBase, icon_, rank_, level_, name_, strengths_, chosen_, Btn_OnClick)
};

} // namespace cafe
