/*
 * Declares the pages and the little state they keep between taps. They share GalleryPage, which
 * adds handlers for messages and for granting goods, and override what their kind of page asks of
 * them: a reaction to being selected or the data of a list. The FIELDS line of a class names its
 * base, its widgets and its tap handlers, while helpers and counters stay out of it; a new widget
 * or handler needs its entry there.
 */
#pragma once

#include "drive/gallery/Pop_Test.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/pages/ScrollViewSelectablePage.h"
#include "ui/widgets/DisplayTools.h"
#include "ui/widgets/DoubleEffects.h"
#include "ui/widgets/FuncButtonUnlockByVIP.h"
#include "ui/widgets/InputFieldHelp.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/SpriteSliderBar.h"
#include "ui/widgets/UIProgressBar.h"
#include "ui/widgets/UITimerTraceInfo.h"

// The pages of the pattern book, each with what its widgets need to be told.
namespace drive {

// The handlers here are inherited, so each page below that derives from it can offer them on its
// own buttons.
class GalleryPage : public cafe::BaseSubPage {
    void Say(std::string textID); // so that a tap on any button does something
    void AddCoins();
    void AddMembers();

    FIELDS(GalleryPage, BaseSubPage, Say, AddCoins, AddMembers)
};

class GalleryButtons final : public GalleryPage {
    void OnPageSelected() override;
    void ShowPrices();
    void Pay(int price);
    void CheckName();

    // The first three pay 300, 12500 and 0; the others just show a message.
    Ref<cafe::PreinstallButton> Buy, Dear, Free, Go, Reward, Full;
    Ref<cafe::InputFieldHelp> Sign;
    // True from the first selection on, when the click handlers have been added.
    bool isReady_ = false;

    FIELDS(GalleryButtons, GalleryPage, Buy, Dear, Free, Go, Reward, Full, Sign, CheckName)
};

class GalleryBars final : public GalleryPage {
    void OnPageSelected() override;
    void StartTimes();
    void GoOn();
    void Hit();

    Ref<cafe::ProgressBar> Working, Rest;
    Ref<cafe::UIProgressBar> Members, Missing;
    Ref<cafe::UITimerTraceInfo> Left, LeftWords;
    Ref<cafe::SpriteSliderBar> Strength;
    // members_ stays within 1 to 10 and strength_ within 0 to 5, the limits that GoOn and Hit
    // divide the bars by.
    int members_ = 7, strength_ = 5;
    // On the engine's clock. StartTimes sets it, and the two timers read it through the function
    // they got at selection.
    double end_ = 0;

    FIELDS(GalleryBars, GalleryPage, Working, Rest, Members, Missing, Left, LeftWords, Strength, StartTimes, GoOn, Hit)
};

class GalleryTexts final : public GalleryPage {
    void OnPageSelected() override;
    void ChangeLanguage();
    void Tell();

    Ref<cafe::UIDescriptionLines> Needs;
    Ref<cafe::DoubleEffects> Effects, Single;

    FIELDS(GalleryTexts, GalleryPage, Needs, Effects, Single, ChangeLanguage)
};

class GalleryDots final : public GalleryPage {
    void LightAll() { Light(true); }
    void PutOut() { Light(false); }
    // Does the work for both handlers, which take no argument of their own.
    void Light(bool isLit);

    Ref<engine::Node> Meet;

    FIELDS(GalleryDots, GalleryPage, Meet, LightAll, PutOut)
};

class GalleryList final : public GalleryPage {
    // Answers by reference, so the data must live longer than the call.
    const cafe::ScrollViewDatas& ProvideDatas() override;
    FIELDS(GalleryList, GalleryPage)
};

class GalleryPages final : public GalleryPage {
    void OnPageSelected() override;
    // Has to set whatever differs between pages, because a node may come back for another index.
    void FillPage(int index, engine::Node& page);

    Ref<cafe::ScrollViewSelectablePage> Pages;
    Ref<GalleryMatches> Matches;

    FIELDS(GalleryPages, GalleryPage, Pages, Matches)
};

// A list of goods, four in a row.
class GalleryGoods final : public cafe::GameBase {
public:
    void Started() override;

private:
    // Reads rows_ at the time a row is filled, so they have to stay as long as the list does.
    void FillRow(int index, engine::Node& row) { cafe::IScrollViewItem::Update(row, index, rows_); }

    // Filled in Started. Its size is told to the list once, so a later change of size needs
    // another SetCount.
    cafe::ScrollViewDatas rows_;

    FIELDS(GalleryGoods, GameBase)
};

class GalleryNotices final : public GalleryPage {
    void ShowMessage();
    void ShowItemMessage();
    void ShowBanner();
    void ShowAward();
    void ShowLoading();
    void OpenViews();

    FIELDS(GalleryNotices, GalleryPage, ShowMessage, ShowItemMessage, ShowBanner, ShowAward, ShowLoading, OpenViews)
};

class GalleryHall final : public GalleryPage {
    void OnPageSelected() override;
    void Fly();
    void OpenBag();
    void FindOut();

    Ref<cafe::FuncButtonUnlockByVIP> Locked;
    Ref<cafe::SolidColor> Unknown;
    Ref<cafe::DisplayObjectGroup> Branches;
    Ref<cafe::DisplayChildSwitchTool> Choice;
    Ref<cafe::SetRandomPic> Random;
    // Counts the taps on FindOut; its remainders by two and by three choose what is shown.
    int found_ = 0;

    FIELDS(GalleryHall, GalleryPage, Locked, Unknown, Branches, Choice, Random, Fly, OpenBag, FindOut)
};

} // namespace drive
