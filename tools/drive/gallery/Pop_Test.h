/*
 * Declares the pop of the gallery and the small parts that its pages are made of: a live amount, a
 * target for flying coins and the entries of three lists. Entries with an index implement
 * IScrollViewItem and get their content as std::any; matches use the typed Swoop classes with
 * strings instead.
 */
#pragma once

#include "core/events/HallEvents.h"
#include "engine/draw/Image.h"
#include "ui/PopBase.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/pages/Swoop_SimpleView.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/FuncButton.h"

// The pattern book itself, and small things on its pages.
namespace drive {

using cafe::Ref;

// Adds no behaviour to PopBase.
class Pop_Test final : public cafe::PopBase {
    FIELDS(Pop_Test, PopBase)
};

// How much there is of something, as it changes.
class GalleryPurse final : public cafe::GameBase {
public:
    void Created() override;

private:
    void Show();
    // Doesn't look at which goods changed: Show reads the amount anew, so an event about other
    // goods costs a redraw and no more.
    void OnGoods(const cafe::OnBagGoodsItemCountChangedArgs&) { Show(); }

    // The ID to ask Backstage for, and a sprite to put before the number; without a sprite the
    // number stands alone.
    std::string goods_, icon_;

    FIELDS(GalleryPurse, GameBase, goods_, icon_)
};

// Takes what flies into it.
class GalleryCounter final : public cafe::FuncButton<GalleryCounter> {
    void OnClickButton() override {}
    // Icon has to be bound before something flies here, since it is dereferenced without a check.
    engine::Node& GetMoveTarget() override { return *Icon; }

    Ref<engine::Node> Icon;

    FIELDS(GalleryCounter, BaseFuncButton, Icon)
};

// ---- entries of lists

class GalleryRow final : public cafe::GameBase, public cafe::IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override;

private:
    Ref<cafe::CustomImageText> Title, Level;

    FIELDS(GalleryRow, GameBase, Title, Level)
};

// Hides itself when its entry isn't a string, so a row may have fewer goods than cells.
class GalleryCell final : public cafe::GameBase, public cafe::IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override; // a picture's name

private:
    Ref<engine::Image> Icon;
    Ref<cafe::CustomImageText> Count;

    FIELDS(GalleryCell, GameBase, Icon, Count)
};

// Holds the strings; its cells reach it through their parents to select themselves.
class GalleryMatches final : public cafe::Swoop_SimpleView<std::string> {
    FIELDS(GalleryMatches, Swoop_View)
};

class GalleryMatch final : public cafe::Swoop_SimpleCell<std::string> {
public:
    void UpdateContent(const std::string& item) override;

private:
    // Uses the shown text as the key, so Name must hold the item unchanged.
    void SelectMe();

    Ref<cafe::CustomImageText> Name;

    FIELDS(GalleryMatch, GameBase, Name, SelectMe)
};

} // namespace drive
