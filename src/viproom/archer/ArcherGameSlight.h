#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"

namespace cafe {

// The line along which the archer aims, and how far it is turned.
class ArcherGameSlight final : public BaseMonoClass {
public:
    void SetAngle(float degrees);
    void SetVisible(bool isVisible);

private:
    Ref<engine::Image> m_Circle, m_LineImg;
    Ref<engine::Node> m_Line;

    FIELDS(ArcherGameSlight, BaseMonoClass, m_Circle, m_LineImg, m_Line)
};

} // namespace cafe
