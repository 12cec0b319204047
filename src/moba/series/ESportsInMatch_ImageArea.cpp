/*
 * Draws the way through a series as a row of circles with the next match marked, followed by small
 * ones for later steps. SetData writes the texts and the cup, then SetProgress works out which
 * step the first circle stands for and counts on from there.
 */
#include "moba/series/ESportsInMatch_ImageArea.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/series/ESportsMatchSteps.h"
#include "startup/GameFactoryManager.h"
#include "ui/widgets/DisplayTools.h"

namespace cafe {

COMPONENT(ESportsInMatch_ImageArea);

void ESportsInMatch_ImageArea::SetData(const ESportsMatchDataGroup& series) {
    using ExtendMethods::ToLanguage;
    const int step = series.userData->GetOrderTimes(), steps = ESportsMatchSteps::MatchesCount(*series.config);
    _TopicText1->SetText(
        ToLanguage("UI_ESportsInMatch_ImageArea_Text1_Format2", ToLanguage(series.config->nameid()), step));
    // The next match is counted as well: at step 3 of 7 there are 5 left.
    _TopicText2->SetText(ToLanguage("UI_ESportsInMatch_ImageArea_Text2_Format1", steps - step + 1));
    cup_->SetPicture(GameFactoryManager::LoadIcon(series.config->trophyiconresname()));
    SetProgress(step, steps);
}

void ESportsInMatch_ImageArea::SetProgress(int curProgress, int maxProgress) {
    // If the step doesn't fit, the board is left untouched.
    if (!ESportsMatchSteps::FitsBoard(curProgress, _Circles.size())) {
        return;
    }
    int step = ESportsMatchSteps::FirstOnBoard(curProgress, maxProgress);
    // At most one is shown, chosen by how many won steps are on the board. If it begins at step 2
    // and the next is 4, that is the second; if it begins with the next one, none.
    for (std::size_t i = 0; i < wonWays_.size(); ++i) {
        wonWays_[i]->SetActive(std::cmp_equal(i + 1, curProgress - step));
    }
    for (const Ref<engine::Node>& circle : _Circles) {
        SetCircleLook(*circle, step - curProgress);
        SetCircleFocus(*circle, step == curProgress);
        // Holds only when the next match is the last of the series.
        SetCircleWinner(*circle, step == curProgress && step == maxProgress);
        // Moves on to the next step, so it has to stay behind the calls that still need this one.
        SetCircleText(*circle, std::to_string(step++));
    }
    for (const Ref<engine::Node>& small : more_) {
        // Goes on counting where the circles stopped. After circles for steps 1 to 5 the first
        // small one stands for 6, and is hidden if the series has only 5.
        small->SetActive(step++ <= maxProgress);
    }
}

void ESportsInMatch_ImageArea::SetCircleFocus(engine::Node& circle, bool isFocus) {
    circle.SetSize(isFocus ? Vec2(90, 90) : Vec2(70, 70));
}

// Won ones are green, and those behind the next one wait in grey.
void ESportsInMatch_ImageArea::SetCircleLook(engine::Node& circle, int ahead) {
    circle.Find("Plain")->Get<engine::Image>()->SetPicture(ahead < 0    ? "series_stop_won"
                                                           : ahead == 0 ? "series_stop"
                                                                        : "series_stop_later");
}

void ESportsInMatch_ImageArea::SetCircleText(engine::Node& circle, std::string_view text) {
    circle.GetBelow<engine::Text>()->SetText(text);
}

void ESportsInMatch_ImageArea::SetCircleWinner(engine::Node& circle, bool isWinner) {
    circle.Get<DisplayChildSwitchTool>()->Display(isWinner ? 1 : 0);
}

} // namespace cafe
