#pragma once

#include "core/GameBase.h"
#include "platform/login/WeChatAppAdapter.h"

namespace cafe {

// On a screen that shows something to be proud of. It stays hidden: only the side panel offers sharing.
class ShareButton final : public GameBase {
public:
    // With WeChat; where there is none, the words go to the clipboard.
    static void Share(ShareType shareType);

    void Btn_Share() { Share(type); }
    void Shown() override { GetNode().SetActive(false); }

private:
    ShareType type = ShareType::Share_Hardware;

    FIELDS(ShareButton, GameBase, type, Btn_Share)
};

} // namespace cafe
