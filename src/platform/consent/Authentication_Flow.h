#pragma once

#include "core/Singleton.h"
#include "engine/scene/Node.h"

namespace cafe {

// What stands between a player and the first game: he agrees, says who he is where the settings name somebody who asks,
// and plays at the hours that are open to him.
//
//     Authentication_Flow::Init(UIManager::StackPopParent(), {this, &Window_Start::ShowMsg});
//     Authentication_Flow::IfNeedRun({this, &Window_Start::GoOn});
class Authentication_Flow final : public Singleton<Authentication_Flow> {
public:
    static constexpr bool kOutlivesGame = true;

    // Where its dialogs appear, and how a short message is shown.
    static void Init(engine::Node* root, Callback<const std::string&> showMsg);
    static bool CheckInit();
    // Calls once the player may enter; at once when nothing is left to ask.
    static void IfNeedRun(Callback<> endCall);
    // About the age that the game is made for; without a text the dialog's own stays.
    static void OpenAgeTip(const std::string& str);

    // Somebody has passed on this device.
    static bool isAuth();
    static bool isNonage();
    static engine::Node* RootTransform() { return Instance().root_.Get(); }
    static void ShowMsg(const std::string& text);

private:
    void CheckIsAuthentication();
    void CheckIsNonage();

    Ref<engine::Node> root_;
    Callback<const std::string&> showMsg_;
    bool isInit_ = false;
    Callback<> endCall_;
};

} // namespace cafe
