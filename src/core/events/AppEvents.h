#pragma once

#include "core/Common.h"

// Records of the app and its screens.
namespace cafe {

class BaseSceneNode;
class PopBase;

struct OnAppAFKArgs {
    bool IsLeave = false; // the app goes to the background; false: it is back
};

struct OnPopStateChangedArgs {
    enum class ChangeState { Open, Close };

    Ref<PopBase> popInstance;
    ChangeState changeState = ChangeState::Open;
};

// The camera has come to rest on another part of the main view.
struct OnSceneNodeFocusedArgs {
    Ref<BaseSceneNode> sceneNode;
};

// A text didn't decrypt to what was encrypted.
struct OnDataVerifyFailedArgs {};

} // namespace cafe
