#include "engine/scene/Node.h"
#include "engine/templates/ComponentType.h"

// The root of all screens names the guide, which is a feature and no part of this program.
namespace cafe {
namespace {

struct GuideHandTips final : engine::Component {
    engine::Ref<engine::Node> ClickHandTip;
    FIELDS(GuideHandTips, engine::Component, ClickHandTip)
};

struct GuideMask final : engine::Component {
    engine::Ref<engine::Node> _HighlightParent, _Canvas, light_;
    FIELDS(GuideMask, engine::Component, _HighlightParent, _Canvas, light_)
};

struct GuideManager final : engine::Component {
    engine::Ref<GuideMask> m_Mask;
    engine::Ref<GuideHandTips> m_HandTips;
    engine::Ref<engine::Node> _TextTipsParent, _AnimCharacterTipsParent;
    FIELDS(GuideManager, engine::Component, m_Mask, m_HandTips, _TextTipsParent, _AnimCharacterTipsParent)
};

COMPONENT(GuideHandTips);
COMPONENT(GuideMask);
COMPONENT(GuideManager);

} // namespace
} // namespace cafe
