/*
 * Opens the tips for a newly unlocked city and a new storefront. Both look up their config first
 * and hand OpenTip a function that fills the view once it has been made. OpenTip then lays the
 * view out as a pop-up.
 */
#include "branches/map/SubbranchUnlockTipViews.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "branches/SubbranchScreen.h"
#include "branches/map/SubbranchUnlockCityViewController.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchUnlockNewCityTipView);
COMPONENT(SubbranchUnlockNewStorefrontTipView);

using ExtendMethods::ToLanguage;

namespace {

// Each waits for its turn: the last rival's store brings both.
template <class View>
void OpenTip(const std::function<void(View&)>& fill, const Callback<>& onClosed = {}) {
    // The view comes through a callback, possibly after Open has returned, so `fill` and
    // `onClosed` are captured by value. The template is found by the name of the view's class, so
    // the two names have to match.
    SubbranchFactory::InstantiateComponent<View>(
        Subbranch::ab_pk, ClassName(typeid(View)),
        {&SubbranchUnlockCityViewController::Instance(), [fill, onClosed](View& view) {
             fill(view);
             LaySubbranchScreen(SubbranchScreenKind::Pop, view.GetNode()).onClose.Add(onClosed);
         }});
}

std::string News(std::string_view nameID) {
    return ToLanguage("您已解锁<Color=#78DFFF>{0}</Color>,快去看看吧!", ToLanguage(nameID));
}

} // namespace

void SubbranchUnlockNewCityTipView::Open(int unlockCity) {
    const SubbranchCfg* const city = Subbranch::GetCityConfig(unlockCity);
    if (city == nullptr) {
        return;
    }
    // Only the pointer is captured, so the config must stay in place until the tip is filled.
    OpenTip<SubbranchUnlockNewCityTipView>([city](auto& view) {
        view.desTxt->SetText(News(city->CityNameID));
        ExtendClass::SetSprite(view.m_MainIllustraction.Get(), city->IllustractionName, Subbranch::ab_map);
    });
}

void SubbranchUnlockNewStorefrontTipView::Open(std::string_view storefrontId, Callback<> onClosed) {
    const StorefrontCfg* const store = Subbranch::GetStorefonrtConfig(storefrontId);
    // An unknown id opens no tip, and onClosed doesn't run either, so a caller can't count on it
    // for steps that must happen.
    if (store == nullptr) {
        return;
    }
    OpenTip<SubbranchUnlockNewStorefrontTipView>(
        [store](auto& view) {
            view.desTxt->SetText(News(store->NameID));
            ExtendClass::SetSprite(view.m_MainIllustraction.Get(), store->IllustractionName, Subbranch::ab_flagship);
        },
        onClosed);
}

} // namespace cafe
