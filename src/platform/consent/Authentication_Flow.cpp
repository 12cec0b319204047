/*
 * Runs the dialogs of the start as a chain: permissions, then identity, then the hours for minors.
 * Each step gets the next one as its callback, so a step with nothing to ask leads straight on.
 * Init has to come first, since it supplies the parent node of the dialogs and the way to show
 * messages. The caller's end callback runs before the check of the hours.
 */
#include "platform/consent/Authentication_Flow.h"

#include "core/KeyValueTools.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "platform/consent/AuthenticationCfg.h"
#include "platform/consent/DefaultAuthentication.h"
#include "platform/consent/Pop_AgeTip.h"
#include "platform/consent/Pop_Authentication.h"
#include "platform/consent/Pop_NonageTip.h"
#include "platform/consent/Pop_PermissionsRequest.h"

namespace cafe {
namespace {

constexpr std::string_view kAuthenticationSuc = "AuthenticationSuc";

// "a,b" gives two names and an empty text gives none. Spaces stay part of a name, and "a,,b" keeps
// an empty one in the middle.
std::vector<std::string> Split(const std::string& names) {
    std::vector<std::string> list;
    std::istringstream all(names);
    for (std::string name; std::getline(all, name, ',');) {
        list.push_back(name);
    }
    return list;
}

} // namespace

void Authentication_Flow::Init(engine::Node* root, Callback<const std::string&> showMsg) {
    Authentication_Flow& self = Instance();
    self.root_ = root;
    self.showMsg_ = std::move(showMsg);
    self.isInit_ = true;
}

bool Authentication_Flow::CheckInit() {
    if (!Instance().isInit_) {
        Log::e("Authentication_Flow", " Authentication_Flow is Not Init");
    }
    return Instance().isInit_;
}

void Authentication_Flow::ShowMsg(const std::string& text) {
    if (CheckInit()) {
        Instance().showMsg_(text);
    }
}

bool Authentication_Flow::isAuth() {
    return engine::Preferences::Get().Has(kAuthenticationSuc);
}
// CalculateAge gives 0 for a missing or malformed number, so a player without a stored identity
// counts as a minor here.
bool Authentication_Flow::isNonage() {
    return Pop_NonageTip::CalculateAge(DefaultAuthentication().GetIDNumber()) < Pop_NonageTip::kGrownUp;
}

void Authentication_Flow::IfNeedRun(Callback<> endCall) {
    Authentication_Flow& self = Instance();
    // Kept in the singleton because the last step needs it after this call has returned; a further
    // call replaces it.
    self.endCall_ = std::move(endCall);
    if (!CheckInit()) {
        self.endCall_();
        return;
    }
    Pop_PermissionsRequest::IfNeedOpen(Split(Tools::GetPermisions()), std::make_shared<DefaultShowMsg>(),
                                       std::make_shared<DefaultPermission>(), RootTransform(),
                                       {&self, &Authentication_Flow::CheckIsAuthentication});
}

void Authentication_Flow::CheckIsAuthentication() {
    // Stands before the dialog so that the request goes out before the player can send his
    // identity.
    AuthenticationCfg::Request(); // the player has agreed that the game may ask
    Pop_Authentication::IfNeedOpen(std::make_shared<DefaultAuthentication>(), RootTransform(),
                                   {this, &Authentication_Flow::CheckIsNonage});
}

void Authentication_Flow::CheckIsNonage() {
    // isAuth asks just whether this key exists. It is also written when Pop_Authentication had
    // nobody to ask and went straight on, so it doesn't prove that an identity is stored.
    KeyValueTools::SetString(kAuthenticationSuc, "1");
    VexSDK::Instance().Init();
    if (endCall_.IsEmpty()) {
        Log::i(" == Authentication_Flow _endCall is NUll");
    }
    endCall_();
    // The callback is empty because endCall_ has already let the game go on; the tip, if needed,
    // comes on top of it.
    Pop_NonageTip::IfNeedOpen(std::make_shared<DefaultAuthentication>(), std::make_shared<DefaultServerTime>(),
                              RootTransform(), {});
}

void Authentication_Flow::OpenAgeTip(const std::string& str) {
    if (CheckInit()) {
        Pop_AgeTip::Open("Pop_AgeTip", RootTransform(), str);
    }
}

} // namespace cafe
