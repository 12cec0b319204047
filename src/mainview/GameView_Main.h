#pragma once

#include "characters/customers/CustomerNode.h"
#include "engine/time/Routine.h"
#include "hall/scene/HallSceneNode.h"
#include "ui/GameViewBase.h"
#include "ui/ScenesNavigation.h"

namespace cafe {

// The café itself: the hall, with the eSports club on its left and the VIP room on its right. Here guests come in, and
// they go on coming while another view covers it.
class GameView_Main final : public GameViewBase {
public:
    // The player has been greeted, and the hall was entered, once since the start.
    bool IsFristOpen() const { return IsFristOpen_; }
    HallSceneNode* HallScene() const { return HallScene_.Get(); }
    // Null while that room has no scene.
    BaseSceneNode* ESportsScene() const { return ESpoirtsScene_.Get(); }
    BaseSceneNode* VIPRoomScene() const { return VIPRoomScene_.Get(); }

    // Starts or stops the coming of guests, as soon as no tutorial plays.
    void ToggleAutoEnterCustomer(bool isActive);

    void Created() override;
    void Destroyed() override;

protected:
    void SetGameViewEnable(bool isEnable) override;
    void Opened() override;
    void Closed() override;

private:
    using Condition = CustomerBehaviorCondition;

    // ---- the way into the hall
    engine::Routine IOpenSchedule();
    engine::Routine IGuideIfNeed();
    engine::Routine ISetNameIfNeed();
    engine::Routine ICheckWelCome();
    void OnStartEnterHall();

    // ---- who comes
    engine::Routine MToggleAutoEnterCustomer(bool isActive);
    engine::Routine IAutoEnterCustomer(); // one at once,
    engine::Routine ICusA();              // those who want to play, while the line at the bar is short,
    engine::Routine ICusB();              // those who only look in,
    engine::Routine ICusVip();            // and those for the VIP room, when it has a bar
    static engine::Routine ICreateCus(Condition why);

    // Runs one of these on its own, under a name, so that it goes on behind other views.
    void Run(std::string_view name, engine::Routine routine);
    void Stop(std::string_view name);

    Ref<HallSceneNode> HallScene_;
    Ref<BaseSceneNode> ESpoirtsScene_, VIPRoomScene_;
    Ref<engine::Node> m_Block; // over the scenes while another view is open
    ScenesNavigation Navigation_;
    bool IsFristOpen_ = false;
    bool IsUnlockVipRoom_ = false;

    FIELDS(GameView_Main, GameViewBase, HallScene_, ESpoirtsScene_, VIPRoomScene_, m_Block)
};

} // namespace cafe
