/*
 * Brings a player's game to a certain point and then leads him to the place by taps. One ordered
 * table serves both: Reach goes through its rows up to the place, winning series, training the
 * team and topping up goods, while NextStepTo goes through the same rows and returns the first
 * command that is still needed. Reach presses no buttons; the openers are left to the steps that
 * NextStepTo gives, one for each call.
 */
#include "drive/stage/Milestones.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/VipRoom.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/draw/Camera.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "moba/match/MOBAModel.h"
#include "startup/GameDataManager.h"
#include "ui/BaseSceneNode.h"

#include <cmath>
#include <span>

namespace drive {
namespace {

using namespace cafe;

struct Milestone {
    std::string_view place;
    GameViewSceneType room;
    std::string_view wonSeries; // with all before it
    // What he should own at least at this point, not what is added: after 100000 coins for the
    // club, the ladder's 150000 add only 50000 if none were spent.
    std::int64_t members, coins, experience, vipGold, shards;
    bool (*isOpen)();
    std::string_view opener; // the button that buys it
};

// In the order in which players get there.
const Milestone kMilestones[] = {
    {"club", GameViewSceneType::ESports, "", 200, 100000, 500, 0, 0, [] { return api::Club::Get().IsUnlock(); },
     "Unlock"},
    {"ladder", GameViewSceneType::ESports, "match_1002", 600, 150000, 500, 0, 60,
     [] { return api::Club::Get().IsUnlock(); }, "Unlock"},
    {"viproom", GameViewSceneType::VIPRoom, "match_1003", 1200, 200000, 500, 300, 60,
     [] { return api::VipRoom::Get().IsUnlock(); }, "Unlock"},
    {"branches", GameViewSceneType::Hall, "match_1004", 2000, 400000, 500, 300, 60,
     [] { return api::Branches::Get().IsOnShow(); }, "WallButtons/Subbranch"},
};

// The milestones up to that place; none when there is no such place.
std::span<const Milestone> RoadTo(std::string_view place) {
    // The row of the place itself belongs to the road, hence the `+ 1`. For an unknown place the
    // road is empty, and Reach returns false.
    const auto last = std::ranges::find(kMilestones, place, &Milestone::place);
    return last != std::end(kMilestones) ? std::span(std::begin(kMilestones), last + 1) : std::span<const Milestone>();
}

void GiveUpTo(std::string_view goodsID, std::int64_t count) {
    const BagGoodsOperation goods(goodsID);
    // Takes nothing away: who has more than `count` keeps it.
    if (const std::int64_t missing = count - goods.GetGoodsCount(); missing > 0) {
        goods.Add(missing);
    }
}

// As strong as it takes to win that.
void TrainTeamFor(std::string_view series) {
    const ESportsMatchCfg* const won = GameDataManager::ESportsMatchCfgs().FindConfig(series);
    auto& record = GameDataManager::Record<TeamMemberUserData>();
    auto& team = record._AllTeamMembers;
    // Gives one level at a time, going round the team, so that levels rise evenly: in a team of 5,
    // the sixth level goes to the first member again. The total is asked anew after each level.
    // Without a config for the series, nobody is trained.
    for (std::size_t i = 0; won != nullptr && MOBAModel::GetBattlePointTotal() < won->suggestcombat(); ++i) {
        ++team.at(i % team.size()).Level;
    }
    record.SaveData();
}

} // namespace

bool Milestones::Reach(std::string_view place) {
    const std::span<const Milestone> road = RoadTo(place);
    for (const Milestone& milestone : road) {
        Win(milestone.wonSeries);
        TrainTeamFor(milestone.wonSeries);
        GiveUpTo(GoodsID::ID_VIP, milestone.members);
        GiveUpTo(GoodsID::ID_GOLD, milestone.coins);
        GiveUpTo(GoodsID::ID_EXP, milestone.experience);
        GiveUpTo(GoodsID::ID_VIPGOLD, milestone.vipGold);
        GiveUpTo(GoodsID::ID_MOBADEBRIS, milestone.shards);
    }
    return !road.empty();
}

bool Milestones::Win(std::string_view series) {
    auto& matches = GameDataManager::Record<ESportsMatchUserData>();
    for (const ESportsMatchCfg& each : GameDataManager::ESportsMatchCfgs().DesList()) {
        // Ids are compared as text, which puts "match_1002" before "match_1003" since their
        // numbers have the same length. Series with a history are left alone, so Reach can call
        // this for each row without playing them again.
        if (each.id() <= series && matches.FindHistory(each.id()) == nullptr) {
            // Enrolment comes first: the call that completes the matches names no series.
            matches.SetEnroll(each.id());
            matches.SetCompleteAllMatch();
            MEventCentre::Broadcast(MEventType::OnESportsMatchComplete,
                                    OnESportsMatchCompleteArgs{each.id(), true, true});
        }
    }
    return GameDataManager::ESportsMatchCfgs().FindConfig(series) != nullptr;
}

std::optional<std::string> Milestones::NextStepToRoom(GameViewSceneType room) {
    const auto place = [](GameViewSceneType type) {
        // From left to right. Only the sign of the difference matters below: from ESports to the
        // VIP room it is 2, so he taps right, and from the hall it is 1, so he taps right again.
        return type == GameViewSceneType::ESports ? -1 : type == GameViewSceneType::Hall ? 0 : 1;
    };
    const BaseSceneNode* const here = BaseSceneNode::CurrentFocusNode();
    const Rect view = engine::Camera::Main().View();
    // How far the middle of the focused room is from the middle of the view. With no room in focus
    // it counts as 1, which makes him wait and keeps `here` from being used below while it is
    // null.
    const float away = here != nullptr ? here->GetNode().WorldPosition().x - (view.x + view.width / 2) : 1;
    if (std::abs(away) > 0.01F) {
        return "step 0.1"; // he is between two rooms
    }
    const int way = place(room) - place(here->ViewType());
    return way == 0 ? std::nullopt : std::optional(way < 0 ? "tap ZoneLeft" : "tap ZoneRight");
}

std::optional<std::string> Milestones::NextStepTo(std::string_view place) {
    const std::span<const Milestone> road = RoadTo(place);
    for (const Milestone& milestone : road) {
        const bool isOpen = milestone.isOpen();
        // Open places on the way need no visit. The last one does, as he has to end up in its room
        // even when it is open.
        if (isOpen && &milestone != &road.back()) {
            continue;
        }
        // The room comes before the opener. For "viproom" with the club open, he first walks to
        // the VIP room, then taps "Unlock", and once it is open and he stands there, no step is
        // left.
        if (const auto step = NextStepToRoom(milestone.room)) {
            return step;
        }
        if (!isOpen) {
            return "tap " + std::string(milestone.opener);
        }
    }
    return std::nullopt;
}

} // namespace drive
