#pragma once

#include "engine/scene/Node.h"
#include "viproom/games/MiniGamePlayResultModel.h"

namespace cafe {

// One of the arcade games, as `MiniGameController` knows it. See SubMiniGame.h for what all of them share.
class ISubMiniGameController {
public:
    using OnComplete = Callback<const MiniGamePlayResultModel&>;

    virtual ~ISubMiniGameController() = default;

    virtual bool GetViewIsVisible() const = 0;
    virtual const std::string& GameID() const = 0;
    // One play in a window of its own. Calls one of the two, once: the first when the player has seen what he
    // earned, the second when there is no such window.
    virtual void OpenView(OnComplete onComplete, Callback<> onFail) = 0;
    virtual void CloseView() = 0;
    virtual engine::Node* GetMainViewRoot() const = 0; // null while closed
};

} // namespace cafe
