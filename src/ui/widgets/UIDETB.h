#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/input/Touch.h"

namespace cafe {

enum class DrawShape { Diamond = 0, Circle = 1 }; // of a press; the diamond is a full square
BOOST_DESCRIBE_ENUM(DrawShape, Diamond, Circle)
enum class DrawType { Eraser = 0, Draw = 1 };
BOOST_DESCRIBE_ENUM(DrawType, Eraser, Draw)

// The eraser of a scratch card: the finger rubs away the image on this node, or paints it in. It works on a copy.
class UIDETB : public BaseMonoClass, public engine::TouchTarget {
public:
    // At every check that finds enough done: each release, and every few seconds.
    Listeners<> m_CompleteCall;
    // How much of the picture was there at the last check; -1 before the first.
    float GetAlphaPercent() const { return alphaPercent_; }

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Step() override;
    void Pressed() override;
    void Released() override;

protected:
    virtual void Complete() { m_CompleteCall(); }

private:
    Vec2 Finger() const;
    void Stamp(Vec2 point, DrawShape shape);
    const std::uint32_t* SourceRow(int y) const;
    engine::Routine ICheckAlphaProgress();
    void UpdateAlphaCheck();

    DrawShape m_DrawShape = DrawShape::Diamond;
    DrawType m_DrawType = DrawType::Eraser;
    int m_BrushScale = 40; // across, in pixels of the texture: two to a reference pixel
    float m_CompleteRate = 0.99F;
    float m_CheckAlphaDelay = 2;

    const engine::Picture* source_ = nullptr;
    engine::Picture copy_;
    std::int64_t maxAlpha_ = 0, nowAlpha_ = 0; // sums over all pixels
    float alphaPercent_ = -1;
    bool isEnter_ = false; // the finger is down
    Vec2 startPos_;        // where it was in the last frame
    Ref<engine::RoutineRun> checking_;

    FIELDS(UIDETB, BaseMonoClass, m_DrawShape, m_DrawType, m_BrushScale, m_CompleteRate, m_CheckAlphaDelay)
};

} // namespace cafe
