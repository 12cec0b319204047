#include "guide/GuideManager.h"

#include "api/Guide.h"
#include "engine/templates/ComponentType.h"
#include "startup/Moments.h"

namespace cafe {

COMPONENT(GuideManager);

namespace {

struct GuideAnswers final : api::Guide {
    bool IsGuiding() const override { return GuideManager::Exists() && GuideManager::Instance().IsGuiding(); }
    void HideHandTip() const override {
        if (GuideHandTips* const hand = GuideManager::Instance().HandTips()) {
            hand->HideHandTipClick();
        }
    }
};
ANSWERS(Guide, GuideAnswers);

AT_MOMENT(TearDown, [] { api::Guide::Get().HideHandTip(); });

} // namespace
} // namespace cafe
