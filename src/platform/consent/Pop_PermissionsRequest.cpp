/*
 * Asks a new player to accept the agreements and lists the reasons for the permissions that the
 * device will ask for. IfNeedOpen decides whether the dialog is needed, collects the permissions
 * still lacking in waiteRequest_ and has OnRefreshUI turn them into rows. Accepting saves the
 * agreement, hands the names to the device, ends the dialog and then calls closeAction; refusing
 * shows a message and leaves the dialog open.
 */
#include "platform/consent/Pop_PermissionsRequest.h"

#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "platform/NativeAnswers.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/consent/PermissionCallbacks.h"

#include <set>

namespace cafe {

NATIVE_ANSWER("PermissionCallbacks", PermissionCallbacks, onPermissionGranted);
NATIVE_ANSWER("PermissionCallbacks", PermissionCallbacks, onPermissionDenied);
NATIVE_ANSWER("PermissionCallbacks", PermissionCallbacks, onPermissionDeniedAndDontAskAgain);

COMPONENT(Sol_PermissionCell);
COMPONENT(Pop_PermissionsRequest);

// Gives the first item whose list holds the key, or null. The pointer leads into permissionItems
// and is good only as long as that vector stays unchanged.
const PermissionCfg::PermissionItem* PermissionCfg::Find(std::string_view key) const {
    for (const PermissionItem& item : permissionItems) {
        if (std::find(item.permission.begin(), item.permission.end(), key) != item.permission.end()) {
            return &item;
        }
    }
    return nullptr;
}

void Sol_PermissionCell::Init(const PermissionCfg::PermissionItem& item) {
    name->SetText(ExtendMethods::ToLanguage(item.name));
    des->SetText(ExtendMethods::ToLanguage(item.des));
    ExtendClass::SetSprite(icon.Get(), item.icon);
}

void Pop_PermissionsRequest::IfNeedOpen(const std::vector<std::string>& permissions, std::shared_ptr<IShowMsg> showMsg,
                                        std::shared_ptr<IPermission> permissionData, engine::Node* parent,
                                        Callback<> closeAction) {
    // While one dialog is open, a second call is dropped, and its closeAction isn't called.
    if (instance() != nullptr) {
        return;
    }
    // The agreement alone decides: any value but "0" goes straight to closeAction, even when
    // permissions are still lacking.
    if (permissionData->GetIsAgreement() != "0") {
        Log::i("=====>PermissionsRequest:没有需要请求的权限且已同意相关协议和政策");
        closeAction();
        return;
    }
    Pop_PermissionsRequest& pop = Make("Pop_PermissionsRequest", parent);
    // Without settings the list is empty, so Find knows no permission and the dialog opens with
    // Tran_Empty.
    pop.cfg_ = Settings::Read<PermissionCfg>("Cfg/PermissionCfg").value_or(PermissionCfg());
    for (const std::string& name : permissions) {
        if (name.empty() || permissionData->IsGranted(name)) {
            continue;
        }
        Log::i("=====>PermissionsRequest:需要请求权限[" + name + "]");
        if (pop.cfg_.Find(name) != nullptr) { // never without a reason that the player can read
            pop.waiteRequest_.push_back(name);
        }
    }
    // The moves come after the loop, which still needs permissionData. OnRefreshUI in turn needs
    // cfg_ and waiteRequest_ filled.
    pop.showMsg_ = std::move(showMsg);
    pop.permissionData_ = std::move(permissionData);
    pop.closeAction_ = std::move(closeAction);
    pop.OnRefreshUI();
    pop.GetNode().SetActive(true);
}

void Pop_PermissionsRequest::Created() {
    Btn_Refuse->onClick.Add(this, &Pop_PermissionsRequest::OnBtn_RefuseClick);
    Btn_Permissions->onClick.Add(this, &Pop_PermissionsRequest::OnBtn_PermissionsClick);
}

void Pop_PermissionsRequest::OnRefreshUI() {
    engine::Node& pattern = Sol_PermissionCell->GetNode();
    pattern.SetActive(false);
    std::set<const PermissionCfg::PermissionItem*> shown; // several permissions may have one reason
    for (const std::string& name : waiteRequest_) {
        // Not null here, since IfNeedOpen let in only names that Find knows and cfg_ hasn't
        // changed since. Two permissions of one item give the same pointer, so the set lets one
        // row through.
        const PermissionCfg::PermissionItem* const item = cfg_.Find(name);
        if (shown.insert(item).second) {
            engine::Node& row = engine::Templates::Get().Copy(pattern, Tran_PermissionsContent.Get());
            row.Get<cafe::Sol_PermissionCell>()->Init(*item);
            row.SetActive(true);
        }
    }
    Tran_Permission->SetActive(!waiteRequest_.empty());
    Tran_Empty->SetActive(waiteRequest_.empty());
}

void Pop_PermissionsRequest::OnBtn_RefuseClick() {
    showMsg_->ShowMsg("须同意才能进入游戏");
}

// The device asks in its own dialogs; the game doesn't wait for what the player says there.
void Pop_PermissionsRequest::OnBtn_PermissionsClick() {
    // Keeps a second tap from sending the request again.
    Btn_Permissions->SetInteractable(false);
    if (permissionData_->GetIsAgreement() == "0") {
        permissionData_->SaveAgreement("1");
    }
    // "A" and "B" become "A,B"; when nothing is waiting the text stays empty.
    std::string names;
    for (const std::string& name : waiteRequest_) {
        names += (names.empty() ? "" : ",") + name;
    }
    Tools::RequestPermissions(names);
    End();
    closeAction_();
}

void Pop_PermissionsRequest::Btn_OpenLog() {
    if (++touchCount_ > 4) {
        Log::SetForceOpenLog(!Log::ForceOpenLog());
        touchCount_ = 0;
    }
}

} // namespace cafe
