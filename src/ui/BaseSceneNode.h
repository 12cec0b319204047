#pragma once

#include "ui/GameViewBase.h"

namespace cafe {

class BaseSceneNode;
enum class GameViewSceneType;

// A part of the main view: hall, eSports club or VIP room. The camera shows one of them and moves between neighbours.
class BaseSceneNode : public GameBase {
public:
    // The one that the camera shows; null before the first, and when it has gone.
    static BaseSceneNode* CurrentFocusNode() { return currentFocusNode_.Get(); }

    virtual BaseSceneNode* Left() const { return nullptr; }
    virtual BaseSceneNode* Top() const { return nullptr; }
    virtual BaseSceneNode* Bottom() const { return nullptr; }
    virtual BaseSceneNode* Right() const { return nullptr; }
    virtual GameViewSceneType ViewType() const = 0;

    void Focus();
    static void SetCameraFocus(Vec2 targetPos);
    static void SetCameraFocus(); // on the focused one
    // The camera between two of them: at the first with 0, at the other with 1. The focus goes along at the ends.
    static void Move(BaseSceneNode* from, BaseSceneNode* to, float lerp);

    void Validate() override;

protected:
    virtual void OnFocus() {}
    virtual void LoseFocust() {}
    virtual bool CanFocusThis() const { return true; }

    Ref<GameViewBase> m_MainView; // the view that it lies in

private:
    inline static Ref<BaseSceneNode> currentFocusNode_;
    inline static bool isLeaving_ = false; // the camera has begun to move away from it

    FIELDS(BaseSceneNode, GameBase, m_MainView)
};

} // namespace cafe
