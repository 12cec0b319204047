/*
 * Polls red dots on a timer instead of registering as a receiver. RedPointCheck asks the manager
 * about whole groups and may leave the result as "1" or "0" in TempUserData. RedPointTempMenuCheck
 * reads only those results, so it needs neither the groups nor the other component.
 */
#include "ui/redpoint/RedPointCheck.h"

#include "core/TimerManager.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/redpoint/RedPointManager.h"

#include <algorithm>

namespace cafe {

COMPONENT(RedPointCheck);
COMPONENT(RedPointTempMenuCheck);

namespace {

// Each at a time of its own, so that they don't all look in the same frame.
void CheckNowAndThen(Object* owner, const Callback<>& check) {
    // The owner's id in the name keeps the timers of several checks apart.
    TimerManager::Instance().AddTimerRepeat("RedPointCheck" + std::to_string(owner->Id()),
                                            engine::Random::Get().Float(1.5F, 2.5F), check);
    // The first look is taken at once; otherwise the dot could be wrong for up to 2.5 seconds.
    check();
}

void Show(const Ref<engine::Node>& redPoint, bool isShown) {
    if (redPoint) {
        redPoint->SetActive(isShown);
    }
}

} // namespace

void RedPointCheck::Started() {
    BaseMonoClass::Started();
    CheckNowAndThen(this, {this, &RedPointCheck::Check});
}

void RedPointCheck::Check() {
    const RedPointManager& dots = RedPointManager::Instance();
    const bool isLit = std::ranges::any_of(m_Groups, [&](auto group) { return dots.IsHaveRedPointByGroup(group); });
    Show(m_RedPoint, isLit);
    if (m_SaveName.empty()) {
        return;
    }
    auto& kept = GameDataManager::Record<TempUserData>();
    // A missing entry reads as "0", so a check that was never lit writes nothing, and later ones
    // write only on a change.
    if (const std::string_view now = isLit ? "1" : "0"; kept.Get(m_SaveName, "0") != now) {
        kept.Set(m_SaveName, now);
    }
}

void RedPointTempMenuCheck::Started() {
    BaseMonoClass::Started();
    CheckNowAndThen(this, {this, &RedPointTempMenuCheck::Check});
}

void RedPointTempMenuCheck::Check() {
    const auto& kept = GameDataManager::Record<TempUserData>();
    Show(m_RedPoint, std::ranges::any_of(m_Names, [&](const auto& name) { return kept.Get(name) == "1"; }));
}

} // namespace cafe
