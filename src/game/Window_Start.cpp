/*
 * Runs the start screen from the agreement to the opening of the hall. Open asks for consent, and
 * Permitted then starts tracking and shows the comic first or goes straight to the title. The
 * title's onComplete leads through Asked to Login, and a successful answer leads to GoMainView.
 * There the transition's callback starts two routines side by side: LoadRes does the loading,
 * while CheckGameInitOk waits until the game is ready and opens the hall. ClickEnabled holds back
 * taps during a login, and isEntering_ lets the entry happen once.
 */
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
#include "services/analytics/Tracking.h"
#include "startup/AssetBundleManager.h"
#include "startup/LogMilliseconds.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/WindowName.h"

namespace cafe {

using engine::Until;

COMPONENT(Window_Start);

namespace {

constexpr std::string_view kPlotBundle = "startplot";

} // namespace

void Window_Start::Open() {
    WindowBase::Open();
    ShowTitle(true);
    if (m_AgeImage) {
        engine::FadeTo(m_AgeImage, 1, 3.5F);
    }
    AssetBundleManager::Instance().LoadAssetbundleAsync("sounds"); // its buttons click
    // Taps count from here on, but Asked is reached only through the title's onComplete, which
    // StartAnim sets after the agreement.
    ClickEnabled = true;
    Authentication_Flow::Init(UIManager::StackPopParent(), {this, &Window_Start::ShowMsg});
    Authentication_Flow::IfNeedRun({this, &Window_Start::Permitted});
}

void Window_Start::ShowTitle(bool isShown) {
    const bool isChinese = LanguageManager::Instance().Language() <= MultiLanguageType::Chinese;
    scene_->SetActive(isShown);
    m_Logo->SetActive(isShown && isChinese);
    m_LogoWords->SetActive(isShown && !isChinese);
    if (m_AgeImage) {
        m_AgeImage->GetNode().SetActive(isShown);
    }
}

void Window_Start::ShowMsg(const std::string& text) {
    UIManager::Refuse(text); // something is missing or wrong
}

// Comic and title wait for this: nobody sees what happens behind the agreement.
void Window_Start::Permitted() {
    TKAnalytics::register_event();
    Tracking::Start();
    Tools::GetIdfa();
    StartAnim();
}

void Window_Start::Btn_AgeTip() {
    Authentication_Flow::OpenAgeTip(ExtendMethods::ToLanguage("UI_AgeTip"));
}

// ---- comic and title

void Window_Start::StartAnim() {
    m_StartAnim->onComplete = {this, &Window_Start::Asked};
    if (FirstPlotPlayer::HasWatch()) {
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
    ShowTitle(false);
    m_PlotPlayer = node.Get<FirstPlotPlayer>();
    // Set before Play, so that even a comic that ends at once leads on to the title.
    m_PlotPlayer->onClose = {this, &Window_Start::PlotClosed};
    m_PlotPlayer->Play();
    MAudioManager::Instance().PlayBGM("BGM_Comics", kPlotBundle);
}

void Window_Start::PlotClosed() {
    ShowTitle(true);
    PlayGameEnterAnim();
    // The node was made from the plot bundle, so it goes before the bundle is unloaded; by then
    // the title's music has been asked for in place of the comic's.
    if (m_PlotPlayer) {
        m_PlotPlayer->GetNode().Destroy();
    }
    AssetBundleManager::Instance().Unload(kPlotBundle);
}

void Window_Start::PlayGameEnterAnim() {
    m_StartAnim->Play();
    MAudioManager::Instance().PlayBGM("BGM_TitleTheme", "firstscene");
    // The lambda captures nothing of this window, so it may run after the window has gone.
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
    // Unlocks taps after a wait, unless the way into the hall has begun by then; a late timer
    // therefore can't unlock a window that is entering.
    const Callback<> again(this, [this] { ClickEnabled = !isEntering_; });
    // A tap while locked isn't kept for later: it only sets a timer that unlocks, so the player
    // has to tap again.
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
    // With WeChat a second login can start before the first has answered, so two successes may
    // arrive; the later one stops here.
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
        // The inner braces end the timer before InitGameComponent, so it covers only the loading
        // of the bundles.
        const LogMilliseconds time("==AB Load total: ");
        game.LoadOtherAB();
        co_await Until([&game] { return game.OtherAbLoadOk(); });
    }
    co_await game.InitGameComponent({});
}

engine::Routine Window_Start::CheckGameInitOk() {
    co_await Until([] { return GameManager::IsGameInied(); });
    // Must stay the last step that uses this object, since the hall gets MClose to end the window.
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
