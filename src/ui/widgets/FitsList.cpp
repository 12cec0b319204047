/*
 * Sets a panel's height from the content of its list, limited by the height it had when created.
 */
#include "ui/widgets/FitsList.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace cafe {

COMPONENT(FitsList);

void FitsList::Created() {
    GameBase::Created();
    highest_ = GetNode().Size().y;
}

void FitsList::Fit() {
    const float rows = list_->Content().Size().y, around = GetNode().Size().y - list_->GetNode().Size().y;
    // With 20 around, `below_` 10 and a highest of 300, rows of 100 give 130, and rows of 400 stop
    // at 300.
    const float height = rows > 0 ? std::min(around + rows + below_, highest_) : highest_;
    if (GetNode().Size().y != height) {
        GetNode().SetHeight(height);
    }
}

} // namespace cafe
