/*
 * Takes the player to where a mission can be done. Offer opens the very item for decorations,
 * games and staff; Jump leads to a room, page or pop, and is meant for what Offer returns false
 * for. Where a hand is to point at something on the new screen, PointSoon waits briefly and looks
 * for the target only then, as it may not be there sooner. While a tutorial plays, that hand is
 * left out.
 */
#include "guide/chain/TutorialHelper.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Guide.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "characters/staff/screens/StackPop_StaffInfo.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/ExtendLists.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "cvgame/TutorialMissionCfg.pb.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/Pop_PCLevelUp.h"
#include "hall/shop/BuyFitmentFactory.h"
#include "hall/shop/StackPop_BuyGame.h"
#include "hall/street/OutsideController.h"
#include "mainview/GameView_Main.h"
#include "platform/DelayCallAction.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/pages/Pop_Menu.h"

namespace cafe {
namespace {

using Goal = ActionConditionTypeEnum;
using Target = std::function<engine::Node*()>; // looked for when the hand comes; null: it points at nothing

constexpr int kHandTaps = 3;
// Added to the target's height in the world: for a button at y 2 the hand taps at 2.5.
constexpr float kAboveButton = 0.5F;
constexpr float kScreenSettles = 0.1F;

// ---- the hand

// What is left of the way is dropped when a tutorial has begun meanwhile, or the game has begun anew.
void GoOnAfter(float seconds, const std::function<void()>& step) {
    auto* const view = GameViewManager::Instance().GetActive(GameViewName::GameView_Main);
    // The callback keeps its own copy of step, because the caller's may be gone when the time is
    // up.
    DelayCallAction::DelayStart(seconds, {view, [step] {
                                              if (!api::Guide::Get().IsGuiding()) {
                                                  step();
                                              }
                                          }});
}

void PointAt(const engine::Node* target, float above = 0) {
    // A target that is missing or switched off gets no hand, and the player just stays on the
    // screen that was opened.
    if (target != nullptr && target->IsActive()) {
        const Vec3 place = target->WorldPosition();
        api::Guide::Get().ShowHandTip({place.x, place.y + above}, kHandTaps);
    }
}

void PointSoon(const Target& target, float above = 0) {
    GoOnAfter(kScreenSettles, [target, above] { PointAt(target(), above); });
}

// ---- the café

template <class Room>
void FocusRoom(Room* (GameView_Main::*room)() const) {
    // Takes the getter of a room, so one function serves them all. No main view and a room without
    // a scene end alike, in the message that it is closed.
    const auto* const view = GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    if (BaseSceneNode* const scene = view != nullptr ? (view->*room)() : nullptr) {
        scene->Focus();
    } else {
        UIManager::Refuse("Msg_Mission_RoomClosed");
    }
}

void OpenShopAt(int tab) {
    PopManager::Instance().Open(PopName::Pop_Menu,
                                [tab](PopBase& pop) { dynamic_cast<Pop_Menu&>(pop).OpenPage(tab, 0); });
}

// While they are locked, the player is told what is missing.
template <class T>
void LeadToComputers(Ref<T> Pop_PCLevelUp::*control) {
    // The pop is opened before the control is looked at: with a null control the player still gets
    // there, only without a hand.
    if (!PCComponentController::Instance().OpenMainPop() || control == nullptr) {
        return;
    }
    PointSoon([control]() -> engine::Node* {
        // Fetched again when the hand is due, since the pop may have been closed by then.
        const auto* const pop = PopManager::Instance().GetActive<Pop_PCLevelUp>(PopName::Pop_PCLevelUp);
        return pop != nullptr ? &(pop->*control)->GetNode() : nullptr;
    });
}

void LeadToPart(std::string_view part) {
    using Slot = Ref<PCComponentRect> Pop_PCLevelUp::*;
    // From the mission's value to the control it means: "GPU" leads to _gpu. The names have to
    // match exactly, capitals included.
    const std::map<std::string_view, Slot> slots{{"CPU", &Pop_PCLevelUp::_cpu},
                                                 {"GPU", &Pop_PCLevelUp::_gpu},
                                                 {"Memory", &Pop_PCLevelUp::_memory},
                                                 {"Disk", &Pop_PCLevelUp::_disk}};
    LeadToComputers(ExtendMethods::TryGetValueSafely(slots, part));
}

template <class Table, class Open>
bool OfferFrom(const Table& table, const std::string& id, Open open) {
    const auto* const item = table.FindConfig(id);
    // False is kept for an id that the table doesn't have, so that the caller can try another way.
    // An item whose condition isn't met is refused with a message and still returns true.
    if (item == nullptr) {
        return false;
    }
    if (const CfgCondition* const missing = ConditionHelper::GetNotMeetCondition(item->finds())) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
    } else {
        open();
    }
    return true;
}

// ---- the club

void LeadToMatches() {
    // The room is brought into view in either case, but the choice of matches opens only when the
    // club is unlocked.
    FocusRoom(&GameView_Main::ESportsScene);
    if (api::Club::Get().IsUnlock()) {
        api::Matches::Get().OpenSelectPop();
    }
}

void LeadToArea(const std::string& name) {
    using Area = ESportsAreaTypeEnum;
    api::Club::Get().OpenAreaPage();
    // The page is open by now; a name that fits none of these areas merely leaves out the hand.
    for (const Area area : {Area::PTArea, Area::ReactionArea, Area::CoachArea, Area::TacticArea, Area::ReplayArea}) {
        if (engine::EnumName(area) == name) {
            PointSoon([area] { return api::Club::Get().AreaItem(area); });
        }
    }
}

// ---- the branch stores

void LeadToCity(std::string_view name) {
    if (api::Branches::Get().IsOnShow()) {
        // Set beforehand, so that there is a city even if the name can't be parsed.
        auto city = SubbranchCityOrderInMapEnum::ChengDu;
        engine::ParseEnum(name, city);
        api::Branches::Get().LeadToCity(static_cast<int>(city));
        return;
    }
    // Outside the branch stores the city has to wait: the hand points at the button in the hall
    // that leads to them.
    FocusRoom(&GameView_Main::HallScene);
    PointSoon([] { return api::Branches::Get().HallButton(); });
}

// No tutorial is left for them. Who is in a city stays there.
void LeadToBranches(Goal type, const std::string& id) {
    const api::Branches& branches = api::Branches::Get();
    if (api::Guide::Get().IsGuiding()) {
        return;
    }
    const int city = branches.CityOnShow();
    switch (type) {
    case Goal::OpenFlagship:
        return LeadToCity(id);
    case Goal::BuyChengDuStoreFront:
        // The mission counts from 1 and LeadToFloor gets one less: id "3" becomes 2.
        return branches.LeadToFloor(city, ExtendMethods::ToInt(id) - 1);
    case Goal::BuyChengDuEnemyStore:
        return branches.LeadToRivals(city, false);
    case Goal::PKDebrisEnemyStore:
        return branches.LeadToRivals(city, true);
    case Goal::LvUpShopMgr:
        return branches.LeadToManagers(city);
    // Of the goals that Jump sends here, only InviteShopMgr ends up in this case.
    default:
        return branches.LeadToRecruiting(city);
    }
}

} // namespace

bool TutorialHelper::Offer(ActionConditionTypeEnum type, const std::string& id) {
    switch (type) {
    case Goal::PurchaseDec:
        // These lambdas hold id by reference, which works because OfferFrom calls them before it
        // returns. One that is kept for later would need a copy.
        return OfferFrom(GameDataManager::HallDecoratCfgs(), id, [&] { BuyFitmentFactory::OpenBuyFitment(id); });
    case Goal::PurchaseGame:
        return OfferFrom(GameDataManager::PcGameCfgs(), id, [&] {
            // Open may give no pop, and then there is nothing to set the id on.
            if (auto* const pop = StackPopManager::Instance().Open<StackPop_BuyGame>(StackPopEnum::StackPop_BuyGame)) {
                pop->SetID(id);
            }
        });
    case Goal::PurchaseStaff:
        return OfferFrom(GameDataManager::StaffCfgs(), id, [&] { StackPop_StaffInfo::Show(id); });
    default:
        return false;
    }
}

void TutorialHelper::Jump(ActionConditionTypeEnum type, const TutorialMissionCfg& mission) {
    const std::string& id = mission.value1();
    switch (type) {
    case Goal::Publicity:
        return OutsideController::Instance().OpenOutView();
    case Goal::PlayHardwareGame:
        return LeadToComputers(&Pop_PCLevelUp::m_HardwareButtonEntry);
    case Goal::PurchaseHardware:
        return LeadToPart(id);
    case Goal::PurchaseDec:
        // Offer takes these three kinds when it finds their id. Tried after it, this is the way
        // for an id it doesn't know: the shop opens at the kind's tab, 0 for decorations, 1 for
        // games, 2 for staff.
        return OpenShopAt(0);
    case Goal::PurchaseGame:
        return OpenShopAt(1);
    case Goal::PurchaseStaff:
        return OpenShopAt(2);

    case Goal::UnlockESports:
        return FocusRoom(&GameView_Main::ESportsScene);
    case Goal::Competition:
        return LeadToMatches();
    case Goal::PurchaseESportsArea:
        return LeadToArea(id);
    case Goal::PurchaseTeamMember:
        api::Club::Get().OpenMemberPage();
        // Copies id, as the lambda runs only after the delay, when the mission's string can't be
        // counted on.
        return PointSoon([id] { return api::Club::Get().MemberItem(id); });

    case Goal::UnlockVIPRoom:
        return FocusRoom(&GameView_Main::VIPRoomScene);
    case Goal::PlayVIPGame:
        // The room comes into view first, and the hand then follows to its button, raised by
        // kAboveButton.
        FocusRoom(&GameView_Main::VIPRoomScene);
        return PointSoon([] { return api::VipRoom::Get().GameButton(); }, kAboveButton);

    case Goal::OpenFlagship:
    case Goal::BuyChengDuStoreFront:
    case Goal::BuyChengDuEnemyStore:
    case Goal::PKDebrisEnemyStore:
    case Goal::LvUpShopMgr:
    case Goal::InviteShopMgr:
        return LeadToBranches(type, id);
    default:
        LLog::e("引导任务 跳转", Format("TODO type={}", engine::EnumName(type)));
    }
}

} // namespace cafe
