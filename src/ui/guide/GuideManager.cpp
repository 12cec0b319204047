/*
 * Answers other screens' questions about the guide through ScreenHooks. The hooks may outlive this
 * object, hence the Exists() check and the Ref in place of a bare this.
 */
#include "ui/guide/GuideManager.h"

#include "engine/templates/ComponentType.h"
#include "ui/ScreenHooks.h"

namespace cafe {

COMPONENT(GuideManager);

void GuideManager::Created() {
    MonoSingleton::Created();
    ScreenHooks& hooks = ScreenHooks::Instance();
    hooks.isGuiding = [] { return GuideManager::Exists() && GuideManager::Instance().IsGuiding(); };
    hooks.hideHandTip = [self = Ref<GuideManager>(this)] {
        if (self && self->m_HandTips) {
            self->m_HandTips->HideHandTipClick();
        }
    };
}

} // namespace cafe
