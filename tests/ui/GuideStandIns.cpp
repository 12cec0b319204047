#include "engine/scene/Node.h"
#include "engine/templates/ComponentType.h"

// The root of all screens names the guide, which is a feature and no part of this program.
namespace cafe {
namespace {

struct GuideHandTips final : engine::Component {
    engine::Ref<engine::Node> ClickHandTip;
    FIELDS(GuideHandTips, engine::Component, ClickHandTip)
};

struct GuideManager final : engine::Component {
    engine::Ref<GuideHandTips> m_HandTips;
    FIELDS(GuideManager, engine::Component, m_HandTips)
};

COMPONENT(GuideHandTips);
COMPONENT(GuideManager);

} // namespace
} // namespace cafe
