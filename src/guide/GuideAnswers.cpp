/*
 * Answers api::Guide by passing questions and events on to the tutorial manager, its hand and the
 * weak hints. It keeps no state of its own, so its const methods can still change what those
 * singletons hold. What the player does reaches the hints through OnPlayerDid, under the matching
 * type.
 */
#include "api/Guide.h"
#include "guide/GuideManager.h"
#include "guide/GuideSwitch.h"
#include "guide/hints/WeakGuideMgr.h"

namespace cafe {
namespace {

struct GuideAnswers final : api::Guide {
    // Exists comes first, so that asking doesn't need a manager to be there.
    bool IsGuiding() const override { return GuideManager::Exists() && GuideManager::Instance().IsGuiding(); }
    void StartFirstGuide() const override { GuideManager::Instance().StartGuide(GuideGroupType::FirstHall); }
    bool IsFirstGuideOver() const override { return GuideManager::HasGuide(GuideGroupType::FirstHall); }

    // In a tutorial the hand has its own work.
    void ShowHandTip(Vec2 place, int taps) const override {
        if (GuideHandTips* const hand = GuideManager::Instance().HandTips(); hand != nullptr && !IsGuiding()) {
            hand->ShowHandTipClick(place, taps);
        }
    }
    void HideHandTip() const override {
        // Hiding isn't held back by a tutorial, as showing is. It ends only the tapping on a fixed
        // place; a hand that traces a moving target goes on.
        if (GuideHandTips* const hand = GuideManager::Instance().HandTips()) {
            hand->HideHandTipClick();
        }
    }
    void RestartHints() const override {
        if (GuideSwitch::Instance().isOn) {
            Hints().Init();
        }
    }
    std::int64_t MenuHintTime() const override { return Hints().MenuWeakGuideTime(); }
    std::string_view HintedGameID() const override { return Hints().WeakLockGameID(); }

    void OnOpenStreet() const override { Hints().OnPlayerDid(WeakGuideType::XuanChuan); }
    void OnPickUpDrop() const override { Hints().OnPlayerDid(WeakGuideType::PickUpCoin); }
    void OnOpenMissionPop() const override { Hints().OnPlayerDid(WeakGuideType::TutMiss); }
    void OnTouchGameBubble(std::string_view missingGameID) const override {
        // Reported in any case, while the new hint below needs a missing game, the switch on and
        // no tutorial playing.
        Hints().OnPlayerDid(WeakGuideType::YouXiTip);
        if (!missingGameID.empty() && GuideSwitch::Instance().isOn && !IsGuiding()) {
            Hints().MenuBtnWeakGuide(missingGameID);
        }
    }

    static WeakGuideMgr& Hints() { return WeakGuideMgr::Instance(); }
};
ANSWERS(Guide, GuideAnswers);

} // namespace
} // namespace cafe
