/*
 * Shows the models of one kind in a recycling list that ends one step beyond the café's level.
 * SetData has to come first, because the row count and the rows are both read from the type and
 * the models it stores. UpdateScollView then recounts, and the list calls FillRow with an index
 * into models_. After a purchase the new model's ID waits in appendedID_ until its row is filled.
 */
#include "hall/computers/StackPop_GetNewPcComponent.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/PcComponentCfgs.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCComponentController.h"

namespace cafe {

COMPONENT(PcComponentDyncScrollViewItem);
COMPONENT(StackPop_GetNewPcComponent);

void PcComponentDyncScrollViewItem::UpdateItem(const PcComponentCfg& model) {
    _Rect->SetID(model.id());
}

// ----

void StackPop_GetNewPcComponent::Created() {
    StackPopBase::Created();
    _ScrollView->Bind(this, &StackPop_GetNewPcComponent::FillRow);
}

void StackPop_GetNewPcComponent::Opened() {
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

void StackPop_GetNewPcComponent::SetData(PCComponentTypeEnum type) {
    _Topic->SetText(ExtendMethods::ToLanguage(Format("UI_PCComponentType_{}", engine::EnumName(type))));
    type_ = type;
    // Type and models must be in place before UpdateScollView, which counts the rows from both.
    models_ = PcComponents::Find(type);
    UpdateScollView("");
    _ScrollView->SetOffset(_ScrollView->MaxOffset());
}

int StackPop_GetNewPcComponent::GetItemCount() const {
    // Level 0 is treated as 1 and gives 2 rows. Of 5 models, level 3 shows 4 rows, and level 5
    // shows 5, as there is no sixth to offer.
    return std::min(static_cast<int>(models_.size()), std::max(1, PCComponentController::GetLevel(type_)) + 1);
}

void StackPop_GetNewPcComponent::UpdateScollView(std::string_view newItemID) {
    appendedID_ = newItemID;
    _ScrollView->SetCount(GetItemCount());
    panel_->Fit();
    if (!newItemID.empty()) {
        _ScrollView->ScrollTo(_ScrollView->MaxOffset(), 1);
    }
}

void StackPop_GetNewPcComponent::FillRow(int index, engine::Node& row) {
    const PcComponentCfg& model = *models_.at(static_cast<std::size_t>(index));
    auto& item = *row.Get<PcComponentDyncScrollViewItem>();
    item.UpdateItem(model);
    if (model.id() == appendedID_) {
        // Cleared before the entrance, so that the same model doesn't make it again when scrolling
        // fills its row anew.
        appendedID_.clear();
        item.PlayAppendAnim();
    }
}

std::vector<PcComponentDyncScrollViewItem*> StackPop_GetNewPcComponent::Items() const {
    std::vector<PcComponentDyncScrollViewItem*> items;
    for (int i = 0; i < _ScrollView->Count(); ++i) {
        // Rows out of sight have no node and are skipped, so an index in the result need not be
        // the index of a model.
        if (const engine::Node* const row = _ScrollView->Row(i)) {
            items.push_back(row->Get<PcComponentDyncScrollViewItem>());
        }
    }
    return items;
}

} // namespace cafe
