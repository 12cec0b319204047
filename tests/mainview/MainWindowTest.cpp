#include "../QuietCafe.h"
#include "../hall/EconomyWorld.h"

#include "goods/screens/CurrencyButtons.h"
#include "ui/names/GameViewName.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/WindowName.h"

namespace cafe {
namespace {

// A room beside the hall, with nothing in it.
struct SideRoom final : BaseSceneNode {
    // The VIP room lies to the right of the hall, so its left is the hall; the club is the mirror
    // image. Null on the other side ends the way there.
    BaseSceneNode* Left() const override { return type == GameViewSceneType::VIPRoom ? hall : nullptr; }
    BaseSceneNode* Right() const override { return type == GameViewSceneType::ESports ? hall : nullptr; }
    GameViewSceneType ViewType() const override { return type; }

    BaseSceneNode* hall = nullptr;
    GameViewSceneType type{};
};

struct WithVipRoom : quiet::VipRoom {
    bool IsUnlock() const override { return true; }
};
// Says yes for whatever match is asked about, so everything that hangs on a won match counts as
// reached.
struct WithEveryMatchWon : quiet::Matches {
    bool HasHistory(std::string_view) const override { return true; }
};

// The real main window, over a hall that has both its neighbours.
struct MainWindow : EconomyWorld {
    // The rooms are components added to nodes the view already has, so both names must exist below
    // it. The club goes to the left, the VIP room to the right.
    void AddNeighbours(GameView_Main& view) {
        const auto add = [&](const char* name, GameViewSceneType type) {
            auto& room = view.GetNode().Find(name)->Add<SideRoom>();
            room.hall = view.HallScene();
            room.type = type;
            return &room;
        };
        view.HallScene()->SetNeighbours(add("ClubScene", GameViewSceneType::ESports),
                                        add("VipRoomScene", GameViewSceneType::VIPRoom));
    }
    void OpenWithNeighbours() {
        auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
        // The order matters: the node is switched on, the neighbours are linked, and only then is
        // the hall opened, so the window finds both rooms from the start.
        view.GetNode().SetActive(true);
        AddNeighbours(view);
        OpenEmpty();
    }

    static engine::Node& Window() { return WindowManager::Instance().GetActive(WindowName::Window_Main)->GetNode(); }
    // `<Hall` is the button on the left, leading to the hall.
    static std::string OnShow() {
        std::string shown;
        for (const char* const name : {"Gems", "Fame", "VipGold", "Accel", "MissionStrip", "Shop"}) {
            shown += Window().FindDeep(name)->IsActive() ? Format("{} ", name) : "";
        }
        // A way is named after the active look below its "Way" node and has no space after it, so
        // both ways together read "<ESports>VIPRoom".
        for (const auto& [name, mark] : {std::pair("ZoneLeft", '<'), std::pair("ZoneRight", '>')}) {
            for (const auto& look : Window().FindDeep(name)->Find("Way")->Children()) {
                shown += look->IsActive() ? Format("{}{}", mark, look->Name()) : "";
            }
        }
        return shown;
    }
    void Go(const char* button) {
        Tap(*Window().FindDeep(button)->Find("Way"));
        // Gives the camera time to reach the next room before its position is compared.
        Seconds(0.6F);
    }
};

TEST_F(MainWindow, NoButtonLeadsToARoomThatIsNotThere) {
    auto& view = *GameViewManager::Instance().GetOrLoad<GameView_Main>(GameViewName::GameView_Main);
    view.GetNode().SetActive(true);
    view.HallScene()->SetNeighbours(nullptr, nullptr);
    OpenEmpty();
    EXPECT_EQ(OnShow(), "Accel MissionStrip Shop ");
}

TEST_F(MainWindow, EachRoomHasItsOwnButtonsAndTheWayBack) {
    const api::StandIn<WithVipRoom> vipRoom;
    OpenWithNeighbours();
    const char* const hall = "Accel MissionStrip Shop <ESports>VIPRoom";
    // Each step starts where the one before it ended: from the hall at 0 left to -6.8, back to 0,
    // right to 6.8 and back. The rooms lie 6.8 apart.
    const struct {
        const char *button, *shown;
        float eye;
    } steps[] = {
        {"ZoneLeft", ">Hall", -6.8F}, // the club is still locked
        {"ZoneRight", hall, 0},
        {"ZoneRight", "VipGold MissionStrip <Hall", 6.8F},
        {"ZoneLeft", hall, 0},
    };
    for (const auto& step : steps) {
        Go(step.button);
        EXPECT_EQ(OnShow(), step.shown);
        EXPECT_NEAR(engine::Camera::Main().View().Center().x, step.eye, 0.001F);
    }
}

// What flies to a counter that isn't there is paid, but never seen.
TEST_F(MainWindow, EveryCurrencyHasItsCounterWhereItIsEarned) {
    const api::StandIn<WithVipRoom> vipRoom;
    OpenWithNeighbours();
    Go("ZoneLeft");
    EXPECT_NE(FuncButton_Exp::Instance(), nullptr);
    // In place before the step back into the hall, where the four counters are looked for.
    const api::StandIn<WithEveryMatchWon> matches; // the branch stores open
    Go("ZoneRight");
    // The type is spelled out because the counters are of different classes, from which a plain
    // braced list couldn't deduce a common one.
    for (const BaseFuncButton* const counter : std::initializer_list<const BaseFuncButton*>{
             FuncButton_Gold::Instance(), FuncButton_VIP::Instance(), FuncButton_Diamond::Instance(),
             FuncButton_Reputation::Instance()}) {
        EXPECT_NE(counter, nullptr);
    }
    Go("ZoneRight");
    EXPECT_NE(FuncButton_VipGold::Instance(), nullptr);
    EXPECT_EQ(OnShow(), "VipGold MissionStrip <Hall");
}

} // namespace
} // namespace cafe
