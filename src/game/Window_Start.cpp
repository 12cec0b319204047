#include "game/Window_Start.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "game/GameManager.h"
#include "platform/DelayCallAction.h"
#include "platform/GameAdapter.h"
#include "platform/Tools.h"
#include "platform/consent/Authentication_Flow.h"
#include "platform/login/LoginGame.h"
#include "platform/login/UpdateVersionHelper.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "startup/LogMilliseconds.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/TempUserData.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {

using engine::Until;

COMPONENT(Window_Start);

namespace {

constexpr std::string_view WATCH_KEY = "watchCommic";
constexpr std::string_view kPlotBundle = "startplot";

constexpr const char* kAgeTip =
    "1）本游戏是一款模拟经营游戏，适用于年满8周岁及以上的用户，建议未成年人在家长监护下使用游戏产品。\n "
    "2）本游戏故事背景运用现实题材改编。游戏主要画面为卡通风格，画面真实具有代入感。游戏内配乐丰富，含有极具特色的配乐"
    "及音效。游戏内动作画面元素为虚构内容，不会与现实生活相混淆。\n "
    "3）根据国家相关要求，游戏中有用户实名认证系统，未通过实名认证的用户不可进入游戏；认证为未成年人的用户除周五、周六"
    "、"
    "周日及法定节假日每日20时至21时外其他时间均不可进入游戏。 "
    "游戏中部分玩法和道具需要付费。根据相关管理规定，认证为未成年"
    "人的用户将接受以下管理： "
    "未满12周岁的用户不能付费；12周岁以上未满16周岁的未成年人用户，单次充值金额不得超过50元人民"
    "币，每月充值金额累计不得超过200元人民币；16周岁以上的未成年人用户，单次充值金额不得超过100元人民币，每月充值金额累"
    "计"
    "不得超过400元人民币 \n "
    "4）本游戏以现实背景为创作主题，旨在玩家在游戏中体验经营的乐趣，打造良好的游戏体验。";

} // namespace

void Window_Start::Open() {
    WindowBase::Open();
    const bool isChinese = LanguageManager::Instance().Language() <= MultiLanguageType::Chinese;
    m_Logo->SetActive(isChinese);
    m_LogoWords->SetActive(!isChinese);
    AssetBundleManager::Instance().LoadAssetbundleAsync("sounds"); // its buttons click
    StartAnim();
    ClickEnabled = true;
    Authentication_Flow::Init(UIManager::StackPopParent(), {this, &Window_Start::ShowMsg});
    Authentication_Flow::IfNeedRun({this, &Window_Start::Permitted});
}

void Window_Start::ShowMsg(const std::string& text) {
    UIManager::ShowMessageCenter(text, 1.5F);
}

void Window_Start::Permitted() {
    TKAnalytics::Track("register", {{"register", "1"}});
    Tools::GetIdfa();
}

void Window_Start::Btn_AgeTip() {
    Authentication_Flow::OpenAgeTip(kAgeTip);
}

// ---- comic and title

bool Window_Start::HasWatchComic() {
    return !GameDataManager::Record<TempUserData>().Get(WATCH_KEY).empty();
}
void Window_Start::SetHasWatchComic() {
    GameDataManager::Record<TempUserData>().Set(WATCH_KEY, "1");
}

void Window_Start::StartAnim() {
    if (m_AgeImage) {
        engine::FadeTo(m_AgeImage, 1, 3.5F);
    }
    m_StartAnim->onComplete = {this, &Window_Start::Asked};
    if (HasWatchComic()) {
        PlayGameEnterAnim();
    } else {
        AssetBundleManager::Instance().LoadAssetbundleAsync(kPlotBundle, {this, &Window_Start::PlayPlot});
    }
}

void Window_Start::PlayPlot() {
    AssetBundleManager& bundles = AssetBundleManager::Instance();
    if (!bundles.HasTemplate("FirstPlotPlayer")) { // this copy of the game has no comic
        PlayGameEnterAnim();
        return;
    }
    engine::Node& node = *bundles.MakeNode(kPlotBundle, "FirstPlotPlayer", &GetNode());
    node.SetActive(true);
    m_PlotPlayer = node.Get<FirstPlot>();
    m_PlotPlayer->onClose = {this, &Window_Start::PlotClosed};
    m_PlotPlayer->Play();
    MAudioManager::Instance().PlayBGM("BGM_Comics", kPlotBundle);
}

void Window_Start::PlotClosed() {
    PlayGameEnterAnim();
    SetHasWatchComic();
    if (m_PlotPlayer) {
        m_PlotPlayer->GetNode().Destroy();
    }
}

void Window_Start::PlayGameEnterAnim() {
    m_StartAnim->Play();
    MAudioManager::Instance().PlayBGM("BGM_TitleTheme", "firstscene");
    DelayCallAction::DelayStart(1, {[] { UpdateVersionHelper::OpenPopIfNewVersionIsReady(); }});
}

// ---- login

void Window_Start::Asked(LoginType type) {
    if (!GameManager::Instance()->IsRestarting() && CheckTimeSync()) {
        Login(type);
    }
}

// Without the right time the café can't open; a pop explains it until the time is there.
bool Window_Start::CheckTimeSync() {
    if (!Tools::IsGetServerTime()) {
        PopManager::Instance().Open(PopName::Pop_SyncTime);
        return false;
    }
    return true;
}

void Window_Start::Login(LoginType type) {
    const Callback<> again(this, [this] { ClickEnabled = !isEntering_; });
    if (!ClickEnabled) {
        DelayCallAction::DelayStart(5, again);
        return;
    }
    ClickEnabled = false;
    if (type == LoginType::WeChat) { // the player may have come back without an answer
        DelayCallAction::DelayStart(3, again);
    }
    LoginGame::Login(type, {this, &Window_Start::LoggedIn});
}

void Window_Start::LoggedIn(bool ok, const std::string& msg) {
    if (ok) {
        GoMainView();
        return;
    }
    ClickEnabled = true;
    ShowMsg(ExtendMethods::ToLanguage("登录失败:{0}", msg));
}

// ---- into the hall

void Window_Start::GoMainView() {
    if (isEntering_) {
        return;
    }
    isEntering_ = true;
    ClickEnabled = false;
    TransitionTool::Instance()->Play({this,
                                      [this] {
                                          StartRoutine(LoadRes());
                                          StartRoutine(CheckGameInitOk());
                                      }},
                                     true);
}

engine::Routine Window_Start::LoadRes() {
    GameManager& game = *GameManager::Instance();
    {
        const LogMilliseconds time("==AB Load total: ");
        game.LoadOtherAB();
        co_await Until([&game] { return game.OtherAbLoadOk(); });
    }
    co_await game.InitGameComponent({});
}

engine::Routine Window_Start::CheckGameInitOk() {
    co_await Until([] { return GameManager::IsGameInied(); });
    EnterHall();
    TransitionTool::Instance()->Hide({}); // this window has ended by now
}

void Window_Start::EnterHall() {
    if (!GameManager::IsGameInied()) {
        Log::w("游戏尚未成功初始化");
        return;
    }
    const LogMilliseconds time("==GameView_Main Open total: ");
    GameAdapter::ReportGameStart();
    GameDataSaveBufferHelper::Start();
    if (GameViewBase* const view = GameViewManager::Instance().GetOrLoad(GameViewName::GameView_Main, "prefabs")) {
        view->Open({this, &Window_Start::MClose}, false);
    }
}

void Window_Start::MClose() {
    WindowManager::Instance().CloseAndUnload(WindowName::Window_Start, "firstscene");
    WindowManager::Instance().UnloadFirstScene();
}

} // namespace cafe
