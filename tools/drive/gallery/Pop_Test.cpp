/*
 * Writes amounts and list entries into their texts. A purse reads its amount from Backstage when
 * it is created and again at each change of goods it hears of, while list entries are filled by
 * their list through index or content. A tapped match goes the other way: it looks up its own text
 * among the list's items and asks the list to select that place.
 */
#include "drive/gallery/Pop_Test.h"

#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "drive/stage/Backstage.h"
#include "engine/templates/ComponentType.h"
#include "ui/UIManager.h"

namespace drive {

using namespace cafe;
using ExtendMethods::ToLanguage;

COMPONENT(Pop_Test);
COMPONENT(GalleryPurse);
COMPONENT(GalleryCounter);
COMPONENT(GalleryRow);
COMPONENT(GalleryCell);
COMPONENT(GalleryMatches);
COMPONENT(GalleryMatch);

void GalleryPurse::Created() {
    GameBase::Created();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &GalleryPurse::OnGoods});
    Show();
}

void GalleryPurse::Show() {
    const std::string icon = icon_.empty() ? "" : GameExtends::ToSpriteText(icon_) + " ";
    // Goods that Backstage doesn't know are shown as 0.
    const std::int64_t count = Backstage::Get().Goods(goods_).value_or(0);
    GetNode().Get<CustomImageText>()->SetText(icon + std::to_string(count));
}

// ---- entries of lists

void GalleryRow::UpdateItem(int index, const std::any&) {
    Title->SetText(ToLanguage("Gallery_Row_Format1", index + 1));
    // Levels go round from 1 to 9: index 8 gives 9, and index 9 gives 1 again.
    Level->SetText(Format("Lv.{}", index % 9 + 1));
}

void GalleryCell::UpdateItem(int index, const std::any& data) {
    // The pointer form answers null for an empty entry or another type, where the other form would
    // throw.
    const auto* const picture = std::any_cast<std::string>(&data);
    // Set both ways, so a cell that was hidden comes back when it is given a picture.
    GetNode().SetActive(picture != nullptr);
    if (picture != nullptr) {
        Icon->SetPicture(*picture);
        Count->SetText(std::to_string(index + 1));
    }
}

void GalleryMatch::UpdateContent(const std::string& item) {
    Name->SetText(item);
}

void GalleryMatch::SelectMe() {
    auto* const view = GetNode().GetAbove<GalleryMatches>();
    // The first of equal texts is taken, so items must differ for the right one to be selected.
    const auto found = std::ranges::find(view->Items(), Name->GetText());
    view->SelectCell(static_cast<int>(found - view->Items().begin()));
}

} // namespace drive
