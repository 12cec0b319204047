#include "mainview/GameView_Main.h"

#include "api/Guide.h"
#include "api/Staff.h"
#include "core/CoroutineManager.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCComponentController.h"
#include "hall/floor/DropAwardNode.h"
#include "hall/floor/RubbishNode.h"
#include "hall/time/InGameTime.h"
#include "mainview/OtherFactory.h"
#include "mainview/Window_Main.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/UserDataModel.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

// How the café opens. Who comes into it is in Arrivals.cpp.
namespace cafe {

using engine::Until;

COMPONENT(GameView_Main);

void GameView_Main::Created() {
    GameViewBase::Created();
    HallScene_->SetNeighbours(ESpoirtsScene_.Get(), VIPRoomScene_.Get());
}

void GameView_Main::Destroyed() {
    if (CoroutineManager::Exists()) {
        for (const char* const name :
             {"IOpenSchedule", "MToggleAutoEnterCustomer", "IAutoEnterCustomer", "ICusA", "ICusB", "ICusVip"}) {
            Stop(name);
        }
    }
    GameViewBase::Destroyed();
}

void GameView_Main::Run(std::string_view name, engine::Routine routine) {
    CoroutineManager::Instance().AddCoroutine(Format("{}{}", Id(), name), std::move(routine));
}
void GameView_Main::Stop(std::string_view name) {
    CoroutineManager::Instance().RemoveCoroutine(Format("{}{}", Id(), name));
}

// ---- open and closed

// A closed one goes on behind the view that covers it, but takes no taps.
void GameView_Main::SetGameViewEnable(bool isEnable) {
    GetNode().SetActive(true);
    if (m_Block) {
        m_Block->SetActive(!isEnable);
    }
    if (auto* const window = GetWindow<Window_Main>()) {
        window->ToggleUIMask(!isEnable);
    }
    GetNode().SetWorldPosition(Vec2(GetNode().WorldPosition()));
}

void GameView_Main::Opened() {
    MAudioManager::Instance().ResumeBGM("BGM_InGame");
    // The player may give the café another name.
    MEventCentre::AddListener<OnPopStateChangedArgs>(this, MEventType::OnPopStateChanged,
                                                     {this, [this](const auto&) { HallScene_->ShowName(); }});
    Run("IOpenSchedule", IOpenSchedule());
    Navigation_.AddListener();
    api::Staff::Get().CheckStaffEnable();
    // No room has the focus before the player has been greeted, and the last game may have left the camera anywhere.
    const BaseSceneNode* const focused = BaseSceneNode::CurrentFocusNode();
    BaseSceneNode::SetCameraFocus((focused != nullptr ? focused : HallScene())->GetNode().WorldPosition());
}

void GameView_Main::Closed() {
    ScenesNavigation::SetDragEnable(false);
    Stop("IOpenSchedule");
    api::Staff::Get().SetWorking(false);
    Navigation_.RemoveListener();
    MEventCentre::RemoveListener(this);
    HallScene_->UpdateSkinPrefab();
}

// ---- the way into the hall

engine::Routine GameView_Main::IOpenSchedule() {
    ScenesNavigation::SetDragEnable(false);
    InGameTimeController::Instance().ShowTime(); // or the player would be greeted at midnight
    co_await IGuideIfNeed();
    co_await ISetNameIfNeed();
    co_await ICheckWelCome();
    if (BaseSceneNode::CurrentFocusNode() == nullptr) {
        HallScene_->Focus();
    }
    OnStartEnterHall();
    GameDataManager::Record<UserDataModel>().hasEnterHall = true;
    ScenesNavigation::SetDragEnable(true);
    api::Guide::Get().RestartHints();
    if (!std::exchange(IsFristOpen_, true)) {
        EventCenter::SendEvent("GameViewMainOpen");
    }
}

engine::Routine GameView_Main::IGuideIfNeed() {
    co_await NextFrame{};
    co_await Until([] { return !TransitionTool::Instance()->IsInSight(); }); // or she would talk to a closed curtain
    api::Guide::Get().StartFirstGuide();
    co_await Seconds(0.1F);
    co_await Until([] { return !api::Guide::Get().IsGuiding(); });
}

engine::Routine GameView_Main::ISetNameIfNeed() {
    if (!GameDataManager::Record<UserDataModel>().Name.empty()) {
        co_return;
    }
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_SetName)) {
        co_await pop->IWaitUntilClose(0.1F);
    }
}

engine::Routine GameView_Main::ICheckWelCome() {
    const auto& daily = GameDataManager::Record<DailyUserData>();
    if (daily._DailyHall.loginDays < 2 || daily._DailyHall.hasShowWelcomeToday) {
        co_return;
    }
    // After a game that lasted past midnight, a new guest or news may be there first.
    co_await Until([] { return !PopManager::Instance().HasPopOpenning(); });
    const auto isOver = std::make_shared<bool>(false);
    GameFactoryManager::Find<OtherFactory>()->CreateWelCome(UIManager::PopParent(), daily._DailyHall.loginDays,
                                                            {this, [isOver] { *isOver = true; }});
    const Until isGreeted([isOver] { return *isOver; });
    co_await isGreeted;
}

void GameView_Main::OnStartEnterHall() {
    api::Staff::Get().SetWorking(true);
    ToggleAutoEnterCustomer(true);
    api::Staff::Get().CheckStaffEnable();
    RubbishNode::DeserializeAll();
    DropAwardNode::DeserializeAll();
    InGameTimeController::Instance().StartPassTime();
    PCComponentController::Instance().AddUpdateBuffListener();
}

} // namespace cafe
