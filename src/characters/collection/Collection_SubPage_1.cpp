/*
 * Shows the guests as a grid of tiles with a count of those who have come. Whenever the page is
 * selected, it sorts the guests by their order, counts the visits and hands rows of ids to the
 * scroll view. Each tile turns its id back into a guest, and a tap opens the pop about him with
 * the same id.
 */
#include "characters/collection/Collection_SubPage_1.h"

#include "characters/collection/Pop_Collection.h"
#include "characters/staff/StaffFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(Collection_Page_1_Element);
COMPONENT(Collection_SubPage_1);

void Collection_Page_1_Element::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &Collection_Page_1_Element::OnClick);
}

void Collection_Page_1_Element::UpdateItem(int, const std::any& data) {
    // Data without a string yields a null pointer, and an empty id is asked for instead. A guest
    // who isn't enabled hides the tile and empties _ReadID, so OnClick has nothing to open.
    const auto* const id = std::any_cast<std::string>(&data);
    const CusDataGroup guest(id != nullptr ? *id : "");
    _ReadID = guest.IsEnable() ? guest.readID : "";
    GetNode().SetActive(guest.IsEnable());
    if (!guest.IsEnable()) {
        return;
    }
    const bool isKnown = guest.userData->IsCome;
    CollectionInfoBoard::ShowPortrait(*_Icon, StaffFactory::LoadItemIcon(_ReadID), isKnown);
    // The colours repeat along the order: with four of them, order 6 gets the one at index 2.
    // There has to be at least one.
    ground_->SetColor(isKnown ? grounds_[static_cast<std::size_t>(guest.config->order()) % grounds_.size()]
                              : unknownGround_);
    _Name->SetText(isKnown ? ExtendMethods::ToLanguage(guest.config->nameid()) : "???");
}

void Collection_Page_1_Element::OnClick() {
    if (_ReadID.empty()) {
        return;
    }
    // Open may give back null; then no id is set.
    if (auto* const pop = StackPopManager::Instance().Open<StackPop_Collection>(StackPopEnum::StackPop_Collection)) {
        pop->SetID(_ReadID);
    }
}

void Collection_SubPage_1::UpdateItem() {
    std::vector<const CustomerCfg*> guests = GameDataManager::CustomerCfgs().GetListCopy();
    ExtendMethods::OrderBy(guests, [](const CustomerCfg* guest) { return guest->order(); });
    ScrollViewDatas ids;
    int isComeCount = 0;
    for (const CustomerCfg* const guest : guests) {
        ids.emplace_back(guest->id());
        isComeCount += CusDataGroup(guest->id()).userData->IsCome ? 1 : 0;
    }
    // Three to a row, so seven guests need three rows.
    allCusData = ScrollViewSubGroup::ToRows(ids, 3);
    m_TextCusTag->SetText(ExtendMethods::ToLanguage("UI_Collection_Page1_Tag_Format2", isComeCount, guests.size()));
}

} // namespace cafe
