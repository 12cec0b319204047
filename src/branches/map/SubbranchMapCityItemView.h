#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// How far the player is with a city. Each state has an animation of the city's button.
enum class SubbranchCityStatusEnum {
    Locked,
    UnlockNotPlayUnlockAnim, // it is open, and he is about to see that
    UnlockAreadyPlayUnlockAnimNoFlagShip,
    UnlockFlagShipNoDiamond,
    UnlockFlagShipHaveDiamond, // income waits
};

// What the button of a city shows.
struct SubbranchMapCityItemViewModel {
    static SubbranchMapCityItemViewModel GetMapCityItemViewModel(int city);
    SubbranchCityStatusEnum GetCurrentCityState() const;

    int progress = 0, maxProgress = 0; // the rivals' stores that he bought, and all of them
    bool isLock = true;
    bool isPlayUnlockAnim = false; // he has seen it open
    bool hasBuyFlagShip = false;
    bool hasbonus = false;
};

// A city on the map of the branch stores.
class SubbranchMapCityItemView final : public GameBase {
public:
    UIButton& Button() const { return *m_Button; }

    void Init(int city);
    void RefreshView();
    // The player has bought its flagship store. The animation runs to its end, whatever the city earns meanwhile.
    void PlayBuildFlagShip();

private:
    void SetPerSecAward();
    void PlayCityButtonAnim(SubbranchCityStatusEnum state);
    void OnUnlockSeen();

    Ref<engine::Animator> animator;
    Ref<engine::Image> m_ZoneIcon;
    Ref<UIButton> m_Button;
    Ref<engine::Text> m_ProgressText, m_CityName, m_PerSecAwardTxt;
    int city_ = 0;

    FIELDS(SubbranchMapCityItemView, GameBase, animator, m_ZoneIcon, m_Button, m_ProgressText, m_CityName,
           m_PerSecAwardTxt)
};

} // namespace cafe
