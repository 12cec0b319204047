/*
 * Shares through WeChat when its adapter is initialised; otherwise the share text for the same
 * type is copied to the clipboard, with a message.
 */
#include "services/sharing/ShareButton.h"

#include "engine/templates/ComponentType.h"
#include "platform/Tools.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(ShareButton);

void ShareButton::Share(ShareType shareType) {
    if (WeChatAppAdapter& weChat = WeChatAppAdapter::Instance(); weChat.isInit()) {
        weChat.WeChatShare(shareType);
        return;
    }
    Tools::CopyToClipboard(WeChatAppAdapter::ShareText(shareType));
    UIManager::ShowMessageCenter("Msg_Share_Copied");
}

} // namespace cafe
