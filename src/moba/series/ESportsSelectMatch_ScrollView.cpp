/*
 * Steps through the series one page at a time and keeps the heading and arrows in line with the
 * selected page. A change of selection leads to UpdateItem through its event, and Show calls that
 * itself too.
 */
#include "moba/series/ESportsSelectMatch_ScrollView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESportsSelectMatch_ScrollView);

void ESportsSelectMatch_ScrollView::Created() {
    Swoop_View::Created();
    prevCellButton->onClick.Add(this, &ESportsSelectMatch_ScrollView::SelectPrevCell);
    nextCellButton->onClick.Add(this, &ESportsSelectMatch_ScrollView::SelectNextCell);
    onSelectionChanged.Add(this, [this](int) { UpdateItem(); });
}

void ESportsSelectMatch_ScrollView::Started() {
    Swoop_View::Started();
    SelectCell(0);
}

// The page in the middle may stay there.
void ESportsSelectMatch_ScrollView::Show(std::vector<ESportsMatchDataGroup> series, int focusIndex) {
    // Set before UpdateData, so a selection change raised in there already compares with the new
    // focus.
    focusIndex_ = focusIndex;
    UpdateData(std::move(series));
    UpdateItem();
}

void ESportsSelectMatch_ScrollView::UpdateItem() {
    const int number = SelectedIndex() + 1;
    UpdateTopic(number);
    RefreshArrow(number);
}

void ESportsSelectMatch_ScrollView::UpdateTopic(int number) {
    _TopicText->SetText(ExtendMethods::ToLanguage("选择比赛 ({0}/{1})", number, Items().size()));
}

void ESportsSelectMatch_ScrollView::RefreshArrow(int number) {
    // `number` counts from 1: with 5 series, 1 hides the way back and 5 hides the way on.
    prevCellButton->GetNode().SetActive(number > 1);
    nextCellButton->GetNode().SetActive(number < std::ssize(Items()));
    if (engine::Node* const practice = prevCellButton->GetNode().Find("Practice_Tag")) {
        // At the focus, the pages to the left are won ones, so the way back is tagged as practice.
        practice->SetActive(SelectedIndex() == focusIndex_);
    }
}

} // namespace cafe
