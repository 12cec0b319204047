/*
 * Turns game events into lit red dots. RegistEvent ties each event to a handler, and the handler
 * lights the dot of the thing itself and, except for missions and achievements, the "ANY" dots on
 * the way to it, such as the menu button and a tab. Nothing here puts a dot out.
 */
#include "ui/redpoint/RedPointEventListener.h"

#include "api/Decorations.h"
#include "api/Goals.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

void Light(RedPointGroup group, std::string_view condition = RedPointManager::CONDITION_ANY) {
    // Boradcast rather than SetRedPointActive, so that receivers already on show change at once.
    RedPointManager::Instance().Boradcast(group, condition, true);
}

// Desks come with their computers, and what was there from the start is no news. Neither is what came with its room.
bool IsNews(std::string_view decID) {
    const HallDecorateCfg* const dec = GameDataManager::HallDecoratCfgs().FindConfig(std::string(decID));
    // An unknown decoration, one without a find condition and one that the player already has are
    // all no news.
    if (dec == nullptr || dec->finds().empty() || api::Decorations::Get().HasDecoration(decID)) {
        return false;
    }
    const std::string& condition = dec->finds(0).type();
    ConditionTypeEnum kind{};
    HallDecorateTypeEnum type{};
    engine::ParseEnum(dec->dectype(), type);
    // Goes by the numbers of the enum: only even values from PC1 to PC6 are left out, so
    // renumbering them changes which decorations get a dot.
    const bool isPC =
        type >= HallDecorateTypeEnum::PC1 && type <= HallDecorateTypeEnum::PC6 && static_cast<int>(type) % 2 == 0;
    // The first find condition decides alone, and its type has to be a name in ConditionTypeEnum.
    return engine::ParseEnum(condition, kind) && !isPC;
}

// Small things are there at once.
bool ComesByTruck(std::string_view decID) {
    const HallDecorateCfg* const dec = GameDataManager::HallDecoratCfgs().FindConfig(std::string(decID));
    // An unknown decoration counts as delivered by truck, which leaves the decision in OnDeliver
    // to IsDelivered.
    return dec == nullptr || dec->deliversecond() > 0;
}

} // namespace

void RedPointEventListener::RegistEvent() {
    using Listener = RedPointEventListener;
    // Args is deduced from the handler's parameter. Nothing here checks it against the MEventType,
    // so each pair below has to be matched by hand.
    const auto listen = [this]<class Args>(MEventType type, void (Listener::*hear)(const Args&)) {
        MEventCentre::AddListener<Args>(type, {this, hear});
    };
    listen(MEventType::OnMissionProgressUpdate, &Listener::OnMission);
    listen(MEventType::OnAchievementProgressUpdate, &Listener::OnAchievement);
    listen(MEventType::OnDeliverComplete, &Listener::OnDeliver);
    listen(MEventType::OnDecIsFinded, &Listener::OnDecFinded);
    listen(MEventType::OnStaffIsFinded, &Listener::OnStaffFinded);
    listen(MEventType::OnGameIsFinded, &Listener::OnGameFinded);
    listen(MEventType::OnGameCanLevelup, &Listener::OnGameCanLevelup);
}

void RedPointEventListener::OnMission(const OnMissionProgressUpdateArgs& args) {
    // RedPointData asks the same question when the dot is read, so one lit without being claimable
    // would go out again at once.
    if (args.IsComplete && api::Goals::Get().IsMissionClaimable(args.MissionID)) {
        Light(RedPointGroup::MissionComplete, args.MissionID);
    }
}

void RedPointEventListener::OnAchievement(const OnAchievementProgressUpdateArgs& args) {
    if (args.IsComplete && api::Goals::Get().IsAchievementClaimable(args.AchievementID)) {
        Light(RedPointGroup::AchieveComplete, args.AchievementID);
    }
}

void RedPointEventListener::OnDeliver(const OnDeliverCompleteArgs& args) {
    if (ComesByTruck(args.ID) && api::Decorations::Get().IsDelivered(args.ID)) {
        Light(RedPointGroup::DeliverComplete, args.ID);
        Light(RedPointGroup::ButtonMenuAny);
    }
}

void RedPointEventListener::OnDecFinded(const OnDecIsFindedArgs& args) {
    if (IsNews(args.Id)) {
        Light(RedPointGroup::NewDecFind, args.Id);
    }
    // Lit for each find, even if the decoration itself got no dot above.
    Light(RedPointGroup::ButtonMenuAny);
    Light(RedPointGroup::TabDecAny);
}

void RedPointEventListener::OnStaffFinded(const OnStaffIsFindedArgs& args) {
    Light(RedPointGroup::NewStaffFind, args.id);
    Light(RedPointGroup::ButtonMenuAny);
    Light(RedPointGroup::TabStaffAny);
}

void RedPointEventListener::OnGameFinded(const OnGameIsFindedArgs& args) {
    Light(RedPointGroup::NewGameFind, args.ID);
    Light(RedPointGroup::ButtonMenuAny);
    Light(RedPointGroup::TabPcGameAny);
}

void RedPointEventListener::OnGameCanLevelup(const OnGameCanLevelupArgs& args) {
    Light(RedPointGroup::GameCanLevelUp, args.ID);
    Light(RedPointGroup::ButtonMenuAny);
    // Levelling up has a tab dot of its own, apart from the TabPcGameAny that a newly found game
    // lights.
    Light(RedPointGroup::TabPcGameLevelUpAny);
}

} // namespace cafe
