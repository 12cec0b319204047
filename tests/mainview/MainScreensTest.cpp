/*
 * Opens the name pop, the shop menu and the main window and checks what a player sees of them. The
 * fixture prepares saves and config first, since the screens work on records. The menu and the
 * main window are built from small templates added by the tests, which have to be in place before
 * Open is called. Visible() then turns a list of node names into one string, and this is compared
 * after some frames, after a change of focus or after an event.
 */
#include "../QuietCafe.h"
#include "../ui/ScreensWorld.h"

#include "core/GetServerTime.h"
#include "engine/files/Preferences.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/TextField.h"
#include "mainview/Pop_SetName.h"
#include "mainview/Window_Main.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"
#include "ui/pages/Pop_Menu.h"

namespace cafe {
namespace {

using engine::Doc;

// Names of visible nodes.
std::string Visible(const std::vector<std::string>& names) {
    // The result keeps the order of the list, with single spaces between names. A node that can't
    // be found is left out just like a hidden one, so a misspelt name reads as hidden.
    std::string visible;
    for (const std::string& name : names) {
        const engine::Node* const node = engine::Scene::Get().Root().FindDeep(name);
        if (node != nullptr && node->IsActive()) {
            visible += (visible.empty() ? "" : " ") + name;
        }
    }
    return visible;
}

class MainScreensTest : public ScreensWorld {
protected:
    MainScreensTest() {
        SLTools::Init();
        GameDataManager::LoadConfig();
    }
};

// ---- the café's name

TEST_F(MainScreensTest, ANameIsTakenWhenItIsOne) {
    auto* const pop = PopManager::Instance().Open<Pop_SetName>(PopName::Pop_SetName);
    ASSERT_NE(pop, nullptr);
    Frames(10);
    auto& field = *pop->GetNode().GetBelow<engine::TextField>();
    const engine::Node& notice = *pop->GetNode().FindDeep("Notice");
    const engine::Node& confirm = *pop->GetNode().FindDeep("Confirm");
    EXPECT_EQ(field.GetText(), "小城");
    // A space is named by a word because it couldn't be seen in the notice, and a forbidden
    // character that occurs twice is listed once: "猫！狗！" gives a single ！. A refused name leaves
    // the pop open for another try.
    const struct {
        const char *typed, *answer;
    } kNames[] = {
        {"a b", "名字里不能有：空格"},
        {"猫！狗！", "名字里不能有：！"},
        {"", "名字还是空的"},
    };
    for (const auto& [typed, answer] : kNames) {
        field.SetText(typed);
        Tap(confirm);
        EXPECT_EQ(notice.Get<engine::Text>()->GetText(), answer) << typed;
        EXPECT_TRUE(pop->IsOpening());
    }
    field.SetText("Café_9");
    Tap(confirm);
    EXPECT_FALSE(pop->IsOpening());
    // The field holds the bare name, and the record stores it with 网咖 added at the end.
    EXPECT_EQ(GameDataManager::Record<UserDataModel>().Name, "Café_9网咖");
}

// ---- the shop

TEST_F(MainScreensTest, TheMenuBeginsWithThePageThatIsAskedFor) {
    // Only the second tab is given an index; the first leaves m_Index out and rests on its
    // default.
    const Doc index1 = Doc::MakeMap({{"m_Index", Doc::MakeText("1")}});
    const auto list = [](const char* a, const char* b) { return Doc::MakeList({Doc::MakeText(a), Doc::MakeText(b)}); };
    // Pages start inactive, so a page seen later must have been switched on by the menu.
    const auto page = [] {
        return Doc::MakeMap({{"MenuPageBase", Doc::MakeMap({})}, {"active", Doc::MakeText("no")}});
    };
    Add("Pop_Menu", "PopFrame", "Pop_Menu",
        {{"m_TableBtns", list("Tab0", "Tab1")}, {"m_MenuPages", list("Page0", "Page1")}},
        {{"Tab0", Doc::MakeMap({{"MenuTableBtn", Doc::MakeMap({})}})},
         {"Tab1", Doc::MakeMap({{"MenuTableBtn", index1}})},
         {"Page0", page()},
         {"Page1", page()}});
    struct Hints : quiet::Guide {
        std::int64_t MenuHintTime() const override { return last; }
        std::int64_t last = 0;
    };
    api::StandIn<Hints> hints;
    // Without an id the age of the hint decides: 100 seconds old gives Page0, 1 second old gives
    // Page1. The order of the rows matters, since the last one checks that nothing is left over
    // from the ids before it.
    const struct {
        const char* id;
        int hintedBefore; // seconds
        const char* shown;
    } kOpenings[] = {
        {"", 100, "Page0"},         {"", 1, "Page1"}, {"HallDecPage", 100, "Page0"},
        {"VipDecPage", 1, "Page1"}, // the hint is about the second tab
        {"", 100, "Page0"},         // and what was asked for is forgotten
    };
    for (const auto& [id, hintedBefore, shown] : kOpenings) {
        hints.last = GetServerTime::Now() - hintedBefore;
        auto* const menu = PopManager::Instance().Open<Pop_Menu>(PopName::Pop_Menu);
        ASSERT_NE(menu, nullptr);
        // The id arrives after Open, so the page is judged only when some frames have passed.
        menu->SetID(id);
        Frames(10);
        EXPECT_EQ(Visible({"Page0", "Page1"}), shown) << id << ' ' << hintedBefore;
        menu->Close();
        // Lets the closing finish before the next row opens the same pop.
        Frames(2);
    }
}

// ---- over the main view

TEST_F(MainScreensTest, TheMainWindowShowsWhatBelongsToThePartInFocus) {
    const auto list = [](const char* name) { return Doc::MakeList({Doc::MakeText(name)}); };
    const auto node = [] { return Doc::MakeMap({}); };
    // The fields refer to child nodes by name: m_MiJiObj takes one name, the others take lists.
    // The names here must match those under "children", and Visible() looks for the same ones.
    engine::Templates::Get().Add(
        "Window_Main",
        Doc::MakeMap(
            {{"Window_Main", Doc::MakeMap({{"m_HallUI", list("HallUI")},
                                           {"m_ESportsUI", list("ClubUI")},
                                           {"m_VipRoomUI", list("VipUI")},
                                           {"m_CircleButtonParents", list("Round")},
                                           {"m_MiJiObj", Doc::MakeText("Tips")}})},
             {"children",
              Doc::MakeMap(
                  {{"HallUI", node()}, {"ClubUI", node()}, {"VipUI", node()}, {"Round", node()}, {"Tips", node()}})}}));
    auto* const window = WindowManager::Instance().Open<Window_Main>(WindowName::Window_Main, "prefabs");
    ASSERT_NE(window, nullptr);
    Frames(1);
    struct Club : quiet::Club {
        bool IsUnlock() const override { return isBought; }
        bool isBought = false;
    };
    // Put in place after the window has opened, and locked at first, so the later unlocking
    // happens under an open window.
    api::StandIn<Club> club;
    const std::vector<std::string> all{"HallUI", "ClubUI", "VipUI", "Round", "Tips"};
    EXPECT_EQ(Visible(all), "HallUI Round Tips");
    window->UpdateUI(GameViewSceneType::ESports);
    // Focus on a locked club hides its own part and the shared round buttons and tips as well.
    EXPECT_EQ(Visible(all), "");
    club.isBought = true;
    // UpdateUI isn't called again here: the broadcast alone must make the window look at the club
    // anew.
    MEventCentre::Broadcast(MEventType::OnESportsUnlock_NoArgs);
    EXPECT_EQ(Visible(all), "ClubUI Round");
    window->UpdateUI(GameViewSceneType::VIPRoom);
    // Nothing in this test unlocks the VIP room, so its focus shows as little as the locked club
    // did.
    EXPECT_EQ(Visible(all), "");
    window->UpdateUI(GameViewSceneType::Hall);
    EXPECT_EQ(Visible(all), "HallUI Round Tips");
}

} // namespace
} // namespace cafe
