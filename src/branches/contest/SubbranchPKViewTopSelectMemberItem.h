#pragma once

#include "branches/contest/PKStrengths.h"
#include "branches/contest/SubbranchPKViewModel.h"
#include "engine/draw/Image.h"

namespace cafe {

// A place in the player's team for a contest. Whoever stands there fights one round.
class SubbranchPKViewTopSelectMemberItem final : public GameBase {
public:
    using Member = SubbranchPKViewModel::Member;
    Callback<SubbranchPKViewTopSelectMemberItem&> OnClick;

    void SetMember(Member member); // null: nobody yet
    const Member& GetMember() const { return model_; }
    void SetSelected(bool isSelected); // for this round
    void SetUsed();                    // he has fought
    bool IsFree() const { return model_ != nullptr && !isUsed_; }
    void MarkStrength(PKEventType type) { strengths_->Mark(type); }

private:
    void Btn_UnSelect() { OnClick(*this); }

    Ref<engine::Image> m_Icon;
    Ref<engine::Node> m_Select, m_NotChose;
    Ref<engine::Node> nobody_; // what an empty place shows
    Ref<PKStrengths> strengths_;
    Member model_;
    bool isUsed_ = false;

    FIELDS(SubbranchPKViewTopSelectMemberItem, GameBase, m_Icon, m_Select, m_NotChose, nobody_, strengths_,
           Btn_UnSelect)
};

} // namespace cafe
