/*
 * Draws one row of a goal list and lets the player claim its award. The list hands over an id
 * through UpdateItem, GetLook turns it into texts, numbers and a state, and Redraw puts these on
 * the widgets. Progress events and a successful claim lead back to Redraw, so the row's look has a
 * single source.
 */
#include "guide/missions/GoalRow.h"

#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"

#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/replace.hpp>

namespace cafe {
namespace {

// Where they need two lines, none is torn apart.
std::string OnOneLineEach(std::vector<std::string> awards) {
    for (std::string& award : awards) {
        // Spaces within an award become unbreakable, and only the spaces between awards remain as
        // places to wrap: "5 gems" stays whole.
        boost::replace_all(award, " ", "\u00a0");
    }
    return boost::join(awards, " ");
}

} // namespace

void GoalRow::Created() {
    GameBase::Created();
    _AwardButton->OnClick().Add(this, &GoalRow::OnClickAward);
}

void GoalRow::Shown() {
    GameBase::Shown();
    Redraw();
}

void GoalRow::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener(this);
}

void GoalRow::UpdateItem(int, const std::any& data) {
    // The data must hold exactly a std::string, or the cast throws.
    id_ = std::any_cast<std::string>(data);
    _RedPoint->SetCondition(id_);
    Redraw();
}

void GoalRow::OnProgress(std::string_view id) {
    if (id == id_) {
        Redraw();
    }
}

void GoalRow::Redraw() {
    using ExtendMethods::ToBigNumStr;
    using Style = AwardButtonStyleEnum;
    const std::optional<Look> look = GetLook(id_);
    // Without a look, the row keeps what it showed before.
    if (!look) {
        return;
    }
    _Topic->SetText(look->topic);
    picture_->SetPicture(look->picture);
    if (medal_) {
        medal_->SetPicture(look->medal);
    }
    _Progress->SetProgress(static_cast<float>(look->progress), static_cast<float>(look->target),
                           look->isBigNumber ? ToBigNumStr(look->progress) + "/" + ToBigNumStr(look->target)
                                             : Format("{}/{}", look->progress, look->target));
    _TextBonus->SetText(OnOneLineEach(look->awards));

    const bool isClaimable = look->state == GoalState::Claimable;
    // Three states, three buttons: claimable is able, claimed is hidden, and any other is shown
    // but disabled.
    const Style otherwise = look->state == GoalState::Claimed ? Style::Hide : Style::Disable;
    _AwardButton->SetButton(isClaimable ? Style::Able : otherwise, look->buttonText);
    light_->SetActive(isClaimable);
    all_->SetAlpha(look->state == GoalState::Claimed ? 0.6F : 1);
    if (!isClaimable) {
        _RedPoint->SetRedPointActive(false);
    }
    _RedPoint->UpdateState();
}

void GoalRow::OnClickAward() {
    // Claim is tried only while the button is able, and a refused claim leaves the row as it is.
    if (_AwardButton->IsAble() && Claim(id_)) {
        Redraw();
    }
}

} // namespace cafe
