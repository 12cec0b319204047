#pragma once

#include "core/Singleton.h"

namespace cafe {

enum class ShareType {
    Share_Hardware = 0,
    Share_NewCus = 1,
    Share_EsportsTrophy = 2,
    Share_NewGame = 3,
    Share_MiniGames = 4,
    Share_Outside = 5,
    Share_EsportsRank = 6,
    Share_Hardware1 = 7,
    Share_Ladder = 8,
    Share_Managers = 9,
};
BOOST_DESCRIBE_ENUM(ShareType, Share_Hardware, Share_NewCus, Share_EsportsTrophy, Share_NewGame, Share_MiniGames,
                    Share_Outside, Share_EsportsRank, Share_Hardware1, Share_Ladder, Share_Managers)

// How the game is known to other services. Settings "AppLoginAsset".
struct AppLoginAsset {
    std::string WxAppID_TapTap, WxappSecret_TapTap; // where that channel handed the game out
    std::string WxAppID, WxappSecret;               // everywhere else
    std::string WxAccountID;                        // of the makers, for what players share

    RECORD(AppLoginAsset, WxAppID_TapTap, WxappSecret_TapTap, WxAppID, WxappSecret, WxAccountID)
};

// Logs players in with WeChat and shows their friends what they are proud of.
class WeChatAppAdapter final : public Singleton<WeChatAppAdapter> {
public:
    static constexpr bool kOutlivesGame = true;

    void Init(const std::string& appID, const std::string& appSecret);
    bool isInit() const { return isInit_; }
    // False, with a line in the log, where there is no WeChat.
    bool WeChatLogin();
    void NativeLoginCallBack(const std::string& jsonStr) { OnCall(jsonStr); }
    Callback<const std::string&> OnCall;

    void WeChatShare(ShareType shareType);
    // What he tells them, in his language.
    static std::string ShareText(ShareType shareType);

private:
    bool IsReady() const;

    bool isInit_ = false;
};

} // namespace cafe
