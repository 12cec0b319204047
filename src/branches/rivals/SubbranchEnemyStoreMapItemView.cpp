/*
 * Shows one place on the city map by playing the animator state that fits the player's progress.
 * SetState switches at once, while UpdateAnimState starts a routine that waits and then plays the
 * change. Both draw on one table indexed by the state. The gathering differs: it has its own look
 * when it can be visited, and its change ends with a pointing hand.
 */
#include "branches/rivals/SubbranchEnemyStoreMapItemView.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchEnemyStoreMapItemView);

namespace {

constexpr int kHintTaps = 3;

// What the animator plays for each state, and how long the player's eyes need to get there before it changes.
struct PlaceLook {
    std::string_view state, change;
    float delay;
};
// The rows must follow the numeric order of EnemyStoreState, because LookOf uses the value as
// index. A state added to the enum needs a row here, or the lookup runs past the end.
constexpr PlaceLook kPlaceLooks[] = {
    {"Subbranch_Map_Location_Button_Locked", "Subbranch_Map_Location_Button_Locked", 0},
    {"Subbranch_Map_Location_Button_Unlocked", "Subbranch_Map_Location_Button_UnlockAnimation", 1.5F},
    {"Subbranch_Map_Location_Button_PKWin", "Subbranch_Map_Location_Button_PKwinAnimation", 0.3F},
    {"Subbranch_Map_Location_Button_TakeOver", "Subbranch_Map_Location_Button_TakeOverAnimation", 0.1F},
};
constexpr std::string_view kGathering = "Subbranch_Map_Location_Button_Unlocked_SpecialPlace";

const PlaceLook& LookOf(EnemyStoreState state) {
    return kPlaceLooks[static_cast<int>(state)];
}

} // namespace

void SubbranchEnemyStoreMapItemView::SetInit(std::string_view name, std::string_view icon, std::int64_t price) {
    m_NameText->SetText(ExtendMethods::ToLanguage(name));
    m_PriceText->SetText(ExtendMethods::ToBigNumStr(price));
    ExtendClass::SetSprite(m_CityIcon.Get(), icon);
}

void SubbranchEnemyStoreMapItemView::SetState(EnemyStoreState state, bool isSpecialPlace) {
    // Only NeedPK has a special look; a locked gathering looks like a locked store.
    const bool isGathering = isSpecialPlace && state == EnemyStoreState::NeedPK;
    m_Animator->Play(isGathering ? kGathering : LookOf(state).state);
}

void SubbranchEnemyStoreMapItemView::UpdateAnimState(EnemyStoreState state, bool isSpecialPlace) {
    StartRoutine(Change(state, isSpecialPlace));
}

engine::Routine SubbranchEnemyStoreMapItemView::Change(EnemyStoreState state, bool isSpecialPlace) {
    // The wait belongs to the new state: a place turning to NeedPK changes after 1.5 seconds, one
    // turning to Buy after 0.1.
    co_await engine::Seconds(LookOf(state).delay);
    if (!isSpecialPlace) {
        m_Animator->Play(LookOf(state).change);
        co_return;
    }
    SetState(state, true);
    // The position is read after the wait, so the hand goes to where the place is by then.
    api::Guide::Get().ShowHandTip(GetNode().WorldPosition(), kHintTaps);
}

} // namespace cafe
