/*
 * Plays a sponsor's visit. PlaySponsorAnim stores the info, shows the node with its goods and
 * starts ComeIn, which switches the animator to this sponsor's type after an entrance of two
 * seconds. The closing tap hides the node and hands control back through the callback.
 */
#include "esports/sponsors/ESportsSponsorAnimation.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESportsSponsorAnimation);

namespace {

constexpr const char* AnimParam_Int_SponsorType = "SponsorType";
constexpr const char* AnimParam_Bool_ShowSponsor = "ShowSponsor";

} // namespace

void ESportsSponsorAnimation::Created() {
    GameBase::Created();
    _CloseSponsorClickRange->onClick.Add(this, &ESportsSponsorAnimation::OnClickClose);
}

void ESportsSponsorAnimation::PlaySponsorAnim(ESportsSponsorAnimationPlayInfo playInfo,
                                              const std::vector<DefaultGoods>& goods) {
    _Info = std::move(playInfo);
    ToggleVisible(true);
    _GoodsItems->SetGoods(goods);
    StartRoutine(ComeIn());
}

engine::Routine ESportsSponsorAnimation::ComeIn() {
    constexpr float kEntrance = 2;
    _MainAnimator->SetInteger(AnimParam_Int_SponsorType, 0);
    _MainAnimator->SetBool(AnimParam_Bool_ShowSponsor, true);
    MAudioManager::Instance().PlaySound("SoundEffect_Sponsor_Start");
    co_await engine::Seconds(kEntrance);
    // PlaySponsorAnim has returned by now, so the type has to come from the member and not from
    // its parameter.
    _MainAnimator->SetInteger(AnimParam_Int_SponsorType, static_cast<int>(_Info.sponsorType));
    MAudioManager::Instance().PlaySound("SoundEffect_Sponsor_End");
}

void ESportsSponsorAnimation::OnClickClose() {
    ToggleVisible(false);
    // The callback leaves _Info before it runs, so if it starts another visit, the callback stored
    // for that one is not wiped.
    std::exchange(_Info.callBack, {})();
}

} // namespace cafe
