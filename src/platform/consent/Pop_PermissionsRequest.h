#pragma once

#include "core/JsonUtil.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "platform/consent/ConsentPop.h"
#include "platform/consent/IAuthentication.h"

namespace cafe {

// Why the game asks for permissions. Settings "Cfg/PermissionCfg".
struct PermissionCfg {
    struct PermissionItem {
        std::vector<std::string> permission; // as the device calls them
        std::string name, des, icon;

        RECORD(PermissionItem, permission, name, des, icon)
    };
    std::vector<PermissionItem> permissionItems;

    const PermissionItem* Find(std::string_view key) const;

    RECORD(PermissionCfg, permissionItems)
};

// A permission and its reason, for the player to read.
class Sol_PermissionCell final : public engine::Component {
public:
    void Init(const PermissionCfg::PermissionItem& item);

private:
    Ref<engine::Text> name, des;
    Ref<engine::Image> icon;

    FIELDS(Sol_PermissionCell, engine::Component, name, des, icon)
};

// A new player reads the agreements and accepts them. On the way he learns which permissions the device will ask for.
class Pop_PermissionsRequest final : public ConsentPop<Pop_PermissionsRequest> {
public:
    static void IfNeedOpen(const std::vector<std::string>& permissions, std::shared_ptr<IShowMsg> showMsg,
                           std::shared_ptr<IPermission> permissionData, engine::Node* parent, Callback<> closeAction);

    void Created() override;

    // Every fifth tap on a hidden place turns the full log on or off.
    void Btn_OpenLog();

private:
    void OnRefreshUI();
    void OnBtn_RefuseClick();
    void OnBtn_PermissionsClick();

    Ref<cafe::Sol_PermissionCell> Sol_PermissionCell; // pattern of the rows
    Ref<engine::Node> Tran_PermissionsContent;
    Ref<engine::Node> Tran_Permission, Tran_Empty; // something will be asked for, or nothing
    Ref<engine::Button> Btn_Permissions, Btn_Refuse;

    std::shared_ptr<IShowMsg> showMsg_;
    std::shared_ptr<IPermission> permissionData_;
    PermissionCfg cfg_;
    std::vector<std::string> waiteRequest_;
    Callback<> closeAction_;
    int touchCount_ = 0;

    FIELDS(Pop_PermissionsRequest, engine::Component, Sol_PermissionCell, Tran_PermissionsContent, Tran_Permission,
           Tran_Empty, Btn_Permissions, Btn_Refuse, Btn_OpenLog)
};

} // namespace cafe
