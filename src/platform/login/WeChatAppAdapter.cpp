/*
 * Hands WeChat login and sharing to LoginBridge once Init has succeeded. Init keeps the bridge's
 * answer, and both requests check it through IsReady, so Init has to come first; until then they
 * end with a line in the log. What a share says comes from one table, looked up by ShareType.
 */
#include "platform/login/WeChatAppAdapter.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "platform/NativeAnswers.h"
#include "platform/Reports.h"
#include "platform/Settings.h"
#include "platform/login/LoginBridge.h"

namespace cafe {

NATIVE_ANSWER("WeChatAppAdapter", WeChatAppAdapter, NativeLoginCallBack);
namespace {

struct Share {
    ShareType type;
    const char *text, *label;
};
// Each row holds the text that friends read, which ShareText translates, and the label under which
// the share is reported, which stays as it is. A type without a row gives an empty ShareText and
// isn't shared at all.
constexpr Share kShares[] = {
    {ShareType::Share_Hardware, "我刚刚淘到了一个超强的硬件，电脑性能飙升。", "新硬件安装"},
    {ShareType::Share_NewCus, "一个新客人已经来我的网吧上网了，你见过他吗？", "新顾客"},
    {ShareType::Share_EsportsTrophy, "我的战队获得了冠军了，快来看看吧。", "电竞夺冠"},
    {ShareType::Share_NewGame, "我的网吧安装了新游戏，快来看看吧。", "新游戏解锁"},
    {ShareType::Share_MiniGames, "我在自己的游戏包间里取得了高分，你也来试试吧。", "小游戏排行"},
    {ShareType::Share_Outside, "我的网吧门面刚刚翻新，进来坐坐吧。", "门面"},
    {ShareType::Share_EsportsRank, "我的一个队员的段位已经进阶成功了！", "电竞队员进阶"},
    {ShareType::Share_Hardware1, "我的硬件跑分已经超过了全国99%的玩家", "硬件分数"},
    {ShareType::Share_Ladder, "我的战队天梯排名正在急速上升", "天梯排名"},
    {ShareType::Share_Managers, "我刚刚招募到了一个不错的店长。", "获得店长"},
};

const Share* FindShare(ShareType type) {
    // Searching a plain array gives a pointer, so the end of the table has to be turned into null
    // here; callers test for null only.
    const auto share = std::ranges::find(kShares, type, &Share::type);
    return share != std::end(kShares) ? share : nullptr;
}

} // namespace

void WeChatAppAdapter::Init(const std::string& appID, const std::string& appSecret) {
    Log::i("==WeChatAppAdapter Init");
    isInit_ = LoginBridge::Instance().Init(appID, appSecret);
}

bool WeChatAppAdapter::IsReady() const {
    if (!isInit_) {
        Log::e("==WeChatAppAdapter Is Not Init");
    }
    return isInit_;
}

bool WeChatAppAdapter::WeChatLogin() {
    return IsReady() && LoginBridge::Instance().Login(LoginType::WeChat);
}

std::string WeChatAppAdapter::ShareText(ShareType shareType) {
    const Share* const share = FindShare(shareType);
    return share != nullptr ? ExtendMethods::ToLanguage(share->text) : "";
}

void WeChatAppAdapter::WeChatShare(ShareType shareType) {
    const Share* const share = FindShare(shareType);
    if (!IsReady() || share == nullptr) {
        return;
    }
    // The hardware score has its own text and label but borrows the picture of Share_Hardware.
    const ShareType shown = shareType == ShareType::Share_Hardware1 ? ShareType::Share_Hardware : shareType;
    // Without the settings record the account ID is empty, and the share still goes out.
    const AppLoginAsset asset = Settings::Read<AppLoginAsset>("AppLoginAsset").value_or(AppLoginAsset());
    LoginBridge::Instance().Share(asset.WxAccountID, ShareText(shareType),
                                  std::string(engine::EnumName(shown)) + ".jpg");
    Reports::Deed("分享好友", "分享方式", share->label);
}

} // namespace cafe
