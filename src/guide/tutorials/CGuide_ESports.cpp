/*
 * Leads the player through the club scene in one coroutine: goods for three of the steps are
 * handed out, then building an area, training a member and levelling one up are awaited in that
 * order. The unlock event, heard between Shown and Hidden, is what asks for the start. Each step
 * waits for its pop before it takes buttons from it, as these appear only after the tap before.
 * The one state kept is hiddenClose_, a close button taken away during the training, which both
 * the normal path and an early leave give back.
 */
#include "guide/tutorials/CGuide_ESports.h"

#include "core/MEventCentre.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "esports/ClubButtons.h"
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"
#include "esports/areas/StackPop_ESports_AreaBuild.h"
#include "esports/members/StackPop_ESports_MemberInfo.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/scene/ESportsSceneNode.h"
#include "esports/scene/ESports_ClickToCreate.h"
#include "esports/scene/ESports_ClickToHandle.h"
#include "esports/training/Pop_ESports_Train.h"
#include "esports/training/StackPop_ESports_Train_SelectMember.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/StackPop_InBagItem.h"
#include "guide/tutorials/CGuideHelper.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(CGuide_ESports);

using engine::Routine;
using enum MStatisticsEnum::Fresh;

namespace {

// What stands in front of the area, and can be tapped now.
template <class Trigger>
SpriteButton* ButtonAtReplayArea() {
    const BaseESportsAreaNode* const area = ESportsSceneNode::GetInstance()->FindArea(ESportsAreaTypeEnum::ReplayArea);
    const Trigger* const trigger = area->GetNode().GetBelow<Trigger>();
    // Null as long as no such trigger stands at the area. IBuild polls for that to change before
    // ITrain asks for its button.
    return trigger != nullptr ? trigger->GetNode().template GetBelow<SpriteButton>() : nullptr;
}

} // namespace

void CGuide_ESports::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener(this, MEventType::OnESportsUnlock_NoArgs, {this, &CGuide_ESports::OnUnlock});
}

void CGuide_ESports::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

// Trainings need the time.
void CGuide_ESports::OnUnlock() {
    // The condition is true outside the club scene or when the server's time can't be had. The
    // time itself is not used here, only whether it is known.
    CGuideHelper::CheckAndReadyToGuide(GuideGroupType::ESports, true, [] {
        std::int64_t now = 0;
        return !CGuideHelper::IsIn(GameViewSceneType::ESports) || !GameDataManager::GetServerTimeStamp(now);
    });
}

void CGuide_ESports::GiveFrom(GuideID id) {
    // The step's first value names the goods and its second the amount, written as text. ITrain
    // looks in the bag for the same first value of cguide_1305, so the item given is the item it
    // points at.
    GoodsBagUtility::GetGoods(Value(id)).Add(ExtendMethods::ToLong(Value(id, 1)));
}

Routine CGuide_ESports::OnStartGuide_Loop() {
    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::开始战队引导);
    MStatistics::OnMission_Fresh_Start(开始战队引导);
    // Given ahead of the first wait, since ITrain polls the bag for the item of cguide_1305 and
    // can go on only when it is there.
    for (const GuideID present : {"cguide_1302", "cguide_1305", "cguide_1311"}) {
        GiveFrom(present);
    }
    co_await IBuild();
    co_await ITrain();
    co_await ILevelUp();
    // The ReportStage calls form a chain, in which the stage entered by one is the stage left by
    // the next. 升级队员 is the last and has no successor, so it is completed by itself.
    MStatistics::OnMission_Fresh_Complete(升级队员);
    co_await IShowCharacterIfNeed("cguide_1312");
    SetNext();
}

Routine CGuide_ESports::IBuild() {
    co_await IWaitUntilClickButton(ButtonAtReplayArea<ESports_ClickToCreate>(), "cguide_1301");

    ReportStage(开始战队引导, 购买录像区);
    co_await IWaitForPop(StackPopEnum::StackPop_ESports_AreaBuild);
    const auto& build = Pop<StackPop_ESports_AreaBuild>(StackPopEnum::StackPop_ESports_AreaBuild);
    co_await IWaitUntilClickButton(ButtonOf(&build.PurchaseButton()), "cguide_1302");

    ReportStage(购买录像区, 安排训练);
    co_await engine::Seconds(1);
    // Both have to hold at once: the built area has its handling trigger, and no pop is left over
    // it. ITrain takes that button in its very first line.
    co_await IWaitFor([] { return ButtonAtReplayArea<ESports_ClickToHandle>() != nullptr && !CGuideHelper::HasPop(); });
}

Routine CGuide_ESports::ITrain() {
    co_await IWaitUntilClickButton(ButtonAtReplayArea<ESports_ClickToHandle>(), "cguide_1303");
    co_await IWaitForPop(PopName::Pop_ESports_Train);
    const Ref<Pop_ESports_Train> training = Pop<Pop_ESports_Train>(PopName::Pop_ESports_Train);
    co_await IWaitUntilClickButton(training->HandleZone().SelectTrainButton(), "cguide_1304");

    co_await IWaitForPop(StackPopEnum::StackPop_ESports_Train_SelectMember);
    // The training's pop is needed until the reward is claimed, so its way out is hidden while a
    // member is chosen and the item is used. The node is remembered, as that is what gets switched
    // off and on.
    if (engine::Button* const close = CloseButtonOf(*training)) {
        hiddenClose_ = close->GetNode();
        hiddenClose_->SetActive(false);
    }
    const auto& choice = Pop<StackPop_ESports_Train_SelectMember>(StackPopEnum::StackPop_ESports_Train_SelectMember);
    co_await IWaitUntilClickButton(ButtonOf(&choice.FirstMember()), "cguide_1304_1");

    // It would take minutes.
    ReportStage(安排训练, 使用加速道具);
    // Searches anew at each call, so it copes with a bag that isn't there yet and keeps no pointer
    // from one frame to the next.
    const auto findItem = []() -> InBagItem* {
        const Bottom_Bag* const bag = engine::Scene::Get().FindFirst<Bottom_Bag>();
        return bag != nullptr ? bag->FindItem(Value("cguide_1305")) : nullptr;
    };
    co_await IWaitFor([findItem] { return findItem() != nullptr; });
    co_await IWaitUntilClickButton(ButtonOf(findItem()), "cguide_1305");
    co_await IWaitForPop(StackPopEnum::StackPop_InBagItem);
    co_await engine::Seconds(0.1F);
    const auto& item = Pop<StackPop_InBagItem>(StackPopEnum::StackPop_InBagItem);
    co_await IWaitUntilClickButton(ButtonOf(&item.UseButton()), "cguide_1305", 1, false);

    Mask().ToggleMaskColor(true);
    // Using the item doesn't end the step. The zone must have reached ClaimButton before its claim
    // button can be pointed at.
    co_await IWaitFor([training] {
        return training && training->HandleZone().GetState() == ESportsTrainHandleZone_UIState::ClaimButton;
    });
    Mask().ToggleMaskColor(false);
    co_await IWaitUntilClickButton(training->HandleZone().ClaimTrainButton(), "cguide_1306");

    ReportStage(使用加速道具, 升级队员);
    // Has to come before the next wait, which is for a tap on this very button.
    GiveBackClose();
    co_await IWaitUntilClickButton(CloseButtonOf(*training), "cguide_1307");
}

Routine CGuide_ESports::ILevelUp() {
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_ESportsTeamManagement>(), "cguide_1308");
    co_await IWaitForPop(PopName::Pop_ESports_AreaAndTeamMember);
    auto& team = Pop<Pop_ESports_AreaAndTeamMember>(PopName::Pop_ESports_AreaAndTeamMember).TeamMemberPage();
    team.Focus();
    // The first member on record serves as the example; front() requires that the list isn't
    // empty.
    const std::string& first = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers.front().ID;
    co_await IWaitUntilClickButton(ButtonOf(team.GetMemberItem(first)), "cguide_1310");

    co_await IWaitForPop(StackPopEnum::StackPop_ESports_MemberInfo);
    const auto& member = Pop<StackPop_ESports_MemberInfo>(StackPopEnum::StackPop_ESports_MemberInfo);
    co_await IWaitUntilClickButton(ButtonOf(&member.LevelUpButton()), "cguide_1311");
}

void CGuide_ESports::OnLeaveForNextGuide() {
    BaseGuidePoint::OnLeaveForNextGuide();
    // The tutorial can be left in the middle of the training, and the pop would then keep its
    // close button hidden.
    GiveBackClose();
}

void CGuide_ESports::GiveBackClose() {
    // The field is emptied before the node is shown, so a second call does nothing. That is the
    // usual case: ITrain gives the button back, and OnLeaveForNextGuide calls again at the end.
    if (const Ref<engine::Node> close = std::exchange(hiddenClose_, {})) {
        close->SetActive(true);
    }
}

} // namespace cafe
