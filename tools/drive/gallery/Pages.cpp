/*
 * Fills the gallery's pages with sample figures and answers the taps on them. A page that needs
 * setup does it in OnPageSelected, which hands its widgets texts, prices, end times or functions
 * to ask later; the tap handlers then change a small counter or the goods in Backstage and show
 * the result again. Coins are shared between pages through Backstage, so what one page grants
 * another can spend. Lists take a row filler first and a count after it.
 */
#include "drive/gallery/Pages.h"

#include "config/LanguageManager.h"
#include "core/ExtendLists.h"
#include "core/GetServerTime.h"
#include "drive/stage/Backstage.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/time/Clock.h"
#include "platform/DelayCallAction.h"
#include "platform/NativeLoadingDialog.h"
#include "ui/UIManager.h"
#include "ui/redpoint/RedPointManager.h"
#include "ui/widgets/AwardFloatText.h"
#include "ui/widgets/UINotification.h"
#include "ui/widgets/ViewController.h"

namespace drive {

using namespace cafe;
using ExtendMethods::ToLanguage;

COMPONENT(GalleryButtons);
COMPONENT(GalleryBars);
COMPONENT(GalleryTexts);
COMPONENT(GalleryDots);
COMPONENT(GalleryList);
COMPONENT(GalleryPages);
COMPONENT(GalleryGoods);
COMPONENT(GalleryNotices);
COMPONENT(GalleryHall);

// Two lookups: the ID becomes a word in the current language, and that word is put into the
// translated sentence.
void GalleryPage::Say(std::string textID) {
    UIManager::ShowMessageCenter(ToLanguage("Gallery_Tapped", ToLanguage(textID)));
}

void GalleryPage::AddCoins() {
    Backstage::Get().Grant("goods_gold", 500);
}
void GalleryPage::AddMembers() {
    Backstage::Get().Grant("goods_vip", 5);
}

// ---- buttons

void GalleryButtons::OnPageSelected() {
    // exchange sets the flag and answers its old value, so the handlers are added at the first
    // selection and not again when the page is selected later.
    if (!std::exchange(isReady_, true)) {
        Buy->onClick.Add(this, [this] { Pay(300); });
        Dear->onClick.Add(this, [this] { Pay(12500); });
        Free->onClick.Add(this, [this] { Pay(0); });
        Go->onClick.Add(this, [] { UIManager::ShowMessageCenter("Gallery_LevelUp"); });
        Reward->onClick.Add(this, [] { UIManager::ShowMessageCenter("Gallery_Claim"); });
        Full->onClick.Add(this, [] { UIManager::ShowMessageCenter("Gallery_FullLevel"); });
    }
    // Outside the guard, so the prices are set anew at each selection.
    ShowPrices();
}

void GalleryButtons::ShowPrices() {
    Buy->SetPriceWithFix_Coin(300, "Gallery_Buy");
    Dear->SetPriceWithFix_Coin(12500, "Gallery_LevelUp");
    Free->SetPrice(0, "Gallery_Buy", "Diamond_Icon");
    Go->SetNormalText("Gallery_LevelUp");
    Reward->SetRewardText("Gallery_Claim");
    Full->SetDisableText("Gallery_FullLevel");
}

void GalleryButtons::Pay(int price) {
    // Goods that Backstage doesn't know count as 0, which still covers a price of 0. With 500
    // coins, a price of 300 goes through and leaves 200; a second tap then takes nothing and shows
    // no message.
    if (Backstage::Get().Goods("goods_gold").value_or(0) >= price) {
        Backstage::Get().Grant("goods_gold", -price);
        UIManager::ShowMessageCenter(ToLanguage("Gallery_Bought", price));
    }
    // Runs after a refused payment too.
    ShowPrices();
}

void GalleryButtons::CheckName() {
    const std::string word = Sign->GetSensitiveWords(), letter = Sign->GetNotNameWords();
    // A sensitive word goes before a letter that names may not have; the fixed text is shown when
    // both checks come back empty.
    UIManager::ShowMessageCenter(!word.empty() ? word : !letter.empty() ? letter : "Gallery_Yes");
}

// ---- bars

void GalleryBars::OnPageSelected() {
    // Reads end_ at each call, so StartTimes can move the end without another Init.
    const auto left = [this] { return static_cast<float>(end_ - engine::Clock::Get().Now()); };
    Left->Init(left);
    LeftWords->Init(left, "Gallery_Working_Format1");
    Strength->SetFillamount(1);
    StartTimes();
    // Also moves the members on by one, so the first selection shows 8 and not the initial 7.
    GoOn();
}

void GalleryBars::StartTimes() {
    const std::int64_t now = GetServerTime::Now();
    // These two bars take ends on the server's clock, while end_ is on the engine's clock, the one
    // that the function given to Init subtracts. Mixing the two would show a wrong rest.
    Working->SetCountdownTime(now + 45, 60);
    Rest->SetCountdownTime(now + 3700, 7200);
    end_ = engine::Clock::Get().Now() + 75;
    // After end_ is set, so that both show the new time at once.
    Left->ForceUpdate();
    LeftWords->ForceUpdate();
}

void GalleryBars::GoOn() {
    // Goes round from 1 to 10 without a 0: 7 gives 8, and 10 gives 10 % 10 + 1 = 1.
    members_ = members_ % 10 + 1;
    Members->SetProgress(static_cast<float>(members_), 10);
    Missing->SetProgress(static_cast<float>(members_), 10);
}

void GalleryBars::Hit() {
    strength_ = strength_ > 0 ? strength_ - 1 : 5;
    // The cast keeps the fraction: 3 of 5 fills 0.6, where whole numbers would give 0. After 0 the
    // next hit starts again at 5.
    Strength->SetFillamount(static_cast<float>(strength_) / 5);
}

// ---- texts

void GalleryTexts::OnPageSelected() {
    Tell();
}

// Called at selection and again after a change of language, so that the texts are set anew in the
// new one.
void GalleryTexts::Tell() {
    Needs->SetText({UIDescriptionLines::Convert(true, "Gallery_Met"),
                    UIDescriptionLines::Convert(false, "Gallery_NotMet"),
                    {"Gallery_TapLine", UIDescriptionLineStyle::Style_Default, {}, {this, [] {
                                                                                        UIManager::ShowMessageCenter(
                                                                                            "Gallery_More");
                                                                                    }}}});
    // The lists differ in their first line and share the second. Single gets an empty second list,
    // the case with nothing to compare to.
    const std::vector<std::string> now{"Gallery_Now1", "Gallery_Now2"}, next{"Gallery_Next1", "Gallery_Now2"}, none;
    Effects->SetTexts(now, next, 2);
    Single->SetTexts(now, none);
}

void GalleryTexts::ChangeLanguage() {
    LanguageManager& texts = LanguageManager::Instance();
    // Korean counts as the last language and leads back to Chinese. From the others it goes on by
    // one, which relies on the enumerators between the two having no gaps.
    const bool isLast = texts.Language() == MultiLanguageType::Korean;
    texts.ChangeLanguage(isLast ? MultiLanguageType::Chinese
                                : static_cast<MultiLanguageType>(static_cast<int>(texts.Language()) + 1));
    Tell();
}

// ---- red dots

void GalleryDots::Light(bool isLit) {
    // One state for four groups, so they light up and go out together.
    for (const RedPointGroup group : {RedPointGroup::TabDecAny, RedPointGroup::TabStaffAny, RedPointGroup::TabPcGameAny,
                                      RedPointGroup::ButtonMenuAny}) {
        RedPointManager::Instance().Boradcast(group, RedPointManager::CONDITION_ANY, isLit);
    }
    Meet->SetActive(isLit); // seeing it is enough
}

// ---- lists

const ScrollViewDatas& GalleryList::ProvideDatas() {
    // Static because a reference is returned, which has to outlive the call. The entries have no
    // content; GalleryRow, for one, writes its texts from the index alone.
    static const ScrollViewDatas datas(1000);
    return datas;
}

void GalleryPages::OnPageSelected() {
    auto& list = *Pages->GetNode().Get<engine::RecyclingList>();
    // Bound before the count is set, so that FillPage is known when pages are first needed.
    list.Bind(this, &GalleryPages::FillPage);
    list.SetCount(4);
    std::vector<std::string> matches;
    // The texts must differ from each other, since GalleryMatch finds its place in the list by its
    // text.
    for (int page = 1; page <= 5; ++page) {
        matches.push_back(ToLanguage("Gallery_Page_Format1", page));
    }
    Matches->UpdateData(matches);
}

void GalleryPages::FillPage(int index, engine::Node& page) {
    // The index starts at 0 and the pages are numbered from 1.
    page.GetBelow<CustomImageText>()->SetText(ToLanguage("Gallery_Page_Format1", index + 1));
}

void GalleryGoods::Started() {
    GameBase::Started();
    const std::vector<std::any> goods{
        std::string("coin"),   std::string("gem"),   std::string("gift"), std::string("crown"), std::string("puzzle"),
        std::string("ticket"), std::string("medal"), std::string("key"),  std::string("star"),  std::string("book")};
    // Ten goods by fours make three rows, the last with two goods. Each row is wrapped as one
    // entry, so the list counts rows and not goods.
    rows_ = ExtendMethods::Select(ExtendMethods::CastSplit(goods, 4), [](const auto& row) { return std::any(row); });
    auto& list = *GetNode().Get<engine::RecyclingList>();
    list.Bind(this, &GalleryGoods::FillRow);
    list.SetCount(static_cast<int>(rows_.size()));
}

// ---- notices

void GalleryNotices::ShowMessage() {
    UIManager::ShowMessageCenter("Gallery_Hint");
}
void GalleryNotices::ShowItemMessage() {
    UIManager::ShowMessageCenter_Item("Gallery_Claim");
}

void GalleryNotices::ShowBanner() {
    UINotification& banner = *UIManager::Instance()->UINotification;
    UINotificationPlayInfo news{"", ToLanguage("Gallery_BannerTopic"), ToLanguage("Gallery_BannerText")};
    news.awardID = "goods_gold";
    news.awardCount = 50;
    // Two pieces of news, one after the other: the first with topic, text and award, the second
    // with a centre line alone.
    banner.Add(news);
    UINotificationPlayInfo line;
    line.centerText = ToLanguage("Gallery_Loop2");
    banner.Add(line);
}

void GalleryNotices::ShowAward() {
    AwardFloatText_UI& award = *AwardFloatText_UI::Create();
    award.GetNode().SetParent(GetNode()); // its usual place is below all pops
    award.SetText(GameExtends::ToSpriteText("cash_icon") + " +50");
    award.SetPosition(GetNode().WorldPosition());
}

void GalleryNotices::ShowLoading() {
    NativeLoadingDialog::ShowLoading(ToLanguage("Gallery_Loading"), ToLanguage("Gallery_LoadingText"));
    // The callback captures nothing of the page, so it can still run when the page is gone.
    DelayCallAction::DelayStart(2, [] { NativeLoadingDialog::HideLoading(); });
}

void GalleryNotices::OpenViews() {
    const auto make = [](const char* name) -> engine::Node& { return engine::Templates::Get().Make(name); };
    const auto button = [](engine::Node& view, const char* name) { return view.FindDeep(name)->Get<engine::Button>(); };
    engine::Node& view = make("GalleryView");
    // Captures by value: the two helpers are locals of OpenViews, and a tap comes after it has
    // returned. Each tap makes another view for the stack.
    button(view, "More")->onClick.Add(this, [=] {
        engine::Node& pop = make("GalleryStackView");
        ViewController::AddStackPop(pop, button(pop, "Close"));
    });
    ViewController::AddPop(view, button(view, "Close"));
}

// ---- over the hall

void GalleryHall::OnPageSelected() {
    Locked->Init(10, "Msg_UnlockBag_NeedVIP_Format1");
    Unknown->SetSolidColor(found_ == 0);
}

void GalleryHall::Fly() {
    engine::Node& coin = engine::Templates::Get().Copy(*GetNode().FindDeep("Coin"), &GetNode());
    coin.SetWorldPosition(GetNode().WorldPosition());
    // Shown once it is in place, so that the copy doesn't appear elsewhere first.
    coin.SetActive(true);
    // The coins are granted on arrival, not at the tap. The callback holds a Ref to the copy,
    // since the local reference ends with Fly, and removes the copy before it grants.
    GalleryCounter::MoveToWithEffect(&coin, {this, [node = Ref(coin)] {
                                                 node->Destroy();
                                                 Backstage::Get().Grant("goods_gold", 50);
                                             }});
}

void GalleryHall::OpenBag() {
    if (Locked->IsUnlock(true)) {
        UIManager::ShowMessageCenter("Gallery_Bag");
    }
}

void GalleryHall::FindOut() {
    ++found_;
    // The first tap shows "Branch" and child 1, the second "Shop", the solid colour and child 2,
    // the third "Branch" and child 0. The pairing repeats after six taps.
    Unknown->SetSolidColor(found_ % 2 == 0);
    Branches->Display(found_ % 2 == 0 ? "Shop" : "Branch");
    Choice->Display(found_ % 3);
    Random->NextRandomPic();
}

} // namespace drive
