/*
 * Shows the team's battle points and a row of numbered circles for a match series. The points
 * refresh on showing and on each member level-up until Hidden drops the listener, while the
 * circles change only through SetProgress.
 */
#include "esports/scene/ScreenAreaProgress.h"

#include "api/Matches.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"

namespace cafe {

COMPONENT(ScreenAreaProgressCircle);
COMPONENT(ScreenAreaProgress);

void ScreenAreaProgress::Shown() {
    GameBase::Shown();
    UpdateBP();
    MEventCentre::AddListener<OnESportsMemberLvUpArgs>(this, MEventType::OnESportsMemberLvUp,
                                                       {this, [this](const auto&) { UpdateBP(); }});
}

void ScreenAreaProgress::Hidden() {
    MEventCentre::RemoveListener(this);
    GameBase::Hidden();
}

void ScreenAreaProgress::UpdateBP() {
    m_BPText->SetText(
        ExtendMethods::ToLanguage("UI_ESportsMatchBoard_BattlePoint_Format1", api::Matches::Get().BattlePointTotal()));
}

void ScreenAreaProgress::SetProgress(int curProgress, int maxProgress) {
    // A step below 1 or a wrong number of circles leaves the board as it was.
    if (!ESportsMatchSteps::FitsBoard(curProgress, _Circles.size())) {
        return;
    }
    // At step 5 of 5 the first number is 3, so the circles read 3, 4, 5 and the third is enlarged.
    int step = ESportsMatchSteps::FirstOnBoard(curProgress, maxProgress);
    for (const Ref<ScreenAreaProgressCircle>& circle : _Circles) {
        circle->Focus(step == curProgress);
        circle->SetText(std::to_string(step++));
    }
}

} // namespace cafe
