#pragma once

#include "hall/street/OutSideFlyer.h"
#include "hall/street/RandomTips.h"
#include "mainview/street/Agent_OutsideChar.h"
#include "ui/GameViewBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// The café from outside, where the player hands out flyers. The camera leaves the main view for it, but that stays
// open: the hall goes on, staff and all, and its counters stay on the screen.
class GameView_Outside final : public GameViewBase {
public:
    UIButton* Close3DButton() const { return Close3DButton_.Get(); }
    UIButton* LevelUp3DButton() const { return LevelUp3DButton_.Get(); }
    // The passers-by in the street now.
    const std::vector<Ref<Agent_OutsideChar>>& Goes() const { return goes_; }

    void UpdateUI() { Flyer_->UpdateUI(); }

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void LateStep() override;

protected:
    TransitionType EnterStyle() const override { return TransitionType::Null; }
    void Opened() override;
    void Closed() override;

private:
    static void CoverMainWindow(bool isCovered);

    // ---- the shop front
    void UpdateView();
    void OnOutsideLevelChanged();

    // ---- buttons
    void OnClickCloseButton() { Close(); }
    void OnClickLevelUp();
    void OnClickAds();

    // ---- passers-by
    engine::Routine IGameSchedule();
    void SendPasserBy(int number);
    Vec2 AnyPointOf(const engine::Node& area) const;
    static float GetCreatedelay();
    engine::Routine ISorting();
    void DisposeGoes();

    Ref<Agent_OutsideChar> CharPrefab_;
    Ref<engine::Node> CharGroupParent_;
    Ref<engine::Node> Left_, Right_, Entrance_;
    Ref<UIButton> Close3DButton_, LevelUp3DButton_;
    Ref<PreinstallButton> AddPublicityTimesAds_;
    Ref<engine::Node> InstanceParent_;
    Ref<OutSideFlyer> Flyer_;
    Ref<RandomTips> RandomTips_;

    Ref<engine::Node> instanceNode_;
    std::vector<Ref<Agent_OutsideChar>> goes_;
    Ref<engine::RoutineRun> schedule_, sorting_;

    FIELDS(GameView_Outside, GameViewBase, CharPrefab_, CharGroupParent_, Left_, Right_, Entrance_, Close3DButton_,
           LevelUp3DButton_, AddPublicityTimesAds_, InstanceParent_, Flyer_, RandomTips_)
};

} // namespace cafe
