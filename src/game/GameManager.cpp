/*
 * Takes the game from its first frame to the title and on to the hall. Created checks the wiring
 * and the saves, GoInit sets up settings and services, and Load brings the first bundles, the
 * roots and the first scene. On the way to the hall, LoadOtherAB fetches the remaining bundles and
 * InitGameComponent the data and managers. Loading runs in routines that wait for counters and
 * flags set by callbacks. Whatever makes a start impossible ends in StopStart, which keeps the
 * reason and asks the engine to quit.
 */
#include "game/GameManager.h"

#include "config/LanguageManager.h"
#include "core/BuildSetting.h"
#include "core/CoroutineManager.h"
#include "core/KeyValueTools.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/TimeCountdownMgr.h"
#include "core/TimeHelper.h"
#include "core/TimerManager.h"
#include "engine/Engine.h"
#include "engine/base/Random.h"
#include "engine/base/Wiring.h"
#include "engine/files/Bundles.h"
#include "game/ChosenLanguage.h"
#include "game/SaveAlerts.h"
#include "platform/GameAdapter.h"
#include "platform/ServerTimeQuery.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "platform/consent/Authentication_Flow.h"
#include "platform/login/UpdateVersionHelper.h"
#include "services/analytics/MStatistics.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/AssetBundleManager.h"
#include "startup/BundleNames.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/GameObserverManager.h"
#include "startup/IManager.h"
#include "startup/LogMilliseconds.h"
#include "startup/LogoTransition.h"
#include "startup/Moments.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"
#include "ui/GameViewManager.h"
#include "ui/InputManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/WindowManager.h"
#include "ui/redpoint/RedPointManager.h"

// From the first frame to the open hall. Leaving and beginning anew are in GameManagerEnd.cpp.
namespace cafe {

using engine::NextFrame;
using engine::Routine;
using engine::Until;

GameManager& GameManager::Create() {
    return engine::Node::Make("GameManager").Add<GameManager>();
}

void GameManager::Created() {
    BaseMonoClass::Created();
    instance_ = this;
    // Any mistake in the wiring ends the start before a save is touched; only the first one is
    // told.
    if (const std::vector<std::string> mistakes = engine::Wiring::TakeMistakes(); !mistakes.empty()) {
        StopStart(mistakes.front());
        return;
    }
    if (!SLTools::Init()) { // before anything is written, even a preference
        StopStart(EarlyText("游戏已在运行，请先关闭另一个窗口。"));
        return;
    }
    Moments::Tell(Moment::Launch);
    // The rest waits for the adapter: GoInit is its callback.
    GameAdapter::Init([this] { GoInit(); });
}

void GameManager::GoInit() {
    if (!VexSDK::Instance().CheckSupportASTC()) {
        // Without ASTC support the start goes no further: no settings, no services, no Load.
        return;
    }
    InitSettings();
    VexSDK::Instance().IsShowSplashAd = IsShowSplashAd();
    ServerTimeQuery::DataStandardTime();
    // The SDK is started here only if an id number is already stored.
    if (!KeyValueTools::GetString("AuthenticationIdNumber").empty()) {
        VexSDK::Instance().Init();
    }
    AppLogin::Instance().Init();
    StartRoutine(Load());
    MStatistics::Init();
    UpdateVersionHelper::StartGetVersionInfo();
}

void GameManager::InitSettings() {
    BuildSetting::InitSetting();
    Log::ForceOpenLog();
    // By now SLTools::Init has succeeded, so the choice may be written. Until then it was only
    // held in memory.
    ChosenLanguage::Remember();
    ChosenLanguage::Apply();
    engine::Engine::Get().paused.Add(this, &GameManager::OnApplicationPause);
}

// So many of a hundred starts show an advert; how many, an earlier start was told.
bool GameManager::IsShowSplashAd() {
    const int chance = KeyValueTools::GetInt("SplashAdNum");
    Log::i(Format("==SplashAd概率:{}", chance));
    // With 30, a draw below 30 shows it. From 100 on no draw is needed, and at 0 or below it never
    // shows.
    return chance > 99 || (chance > 0 && engine::Random::Get().Int(0, 100) < chance);
}

// ---- to the title

Routine GameManager::Load() {
    if (!AssetBundleManager::Instance().LoadNow("firstscene")) { // the logo is in it
        StopIfFilesLack();
        co_return;
    }
    if (LogoTransition* const logo = LogoTransition::Create(Tools::GetChannelID() == ChannelID::C_TapTap)) {
        logo->onComplete = {this, [this] { isLogoTransComplete_ = true; }};
    } else {
        // Without a logo nobody would call back, and the wait further down would never end.
        isLogoTransComplete_ = true;
    }
    // Set before the loads begin, since each callback counts it down. It must equal the number of
    // names below.
    abCount_ = 3;
    for (const std::string_view name : {"global", "firstscene", "gamedatas"}) {
        AssetBundleManager::Instance().LoadAssetbundleAsync(name, {this, [this] { --abCount_; }});
    }
    co_await Until([this] { return abCount_ < 1; });
    // The callbacks carry no result, so the counter says only that all three have been answered,
    // not that the files were good.
    if (StopIfFilesLack()) {
        co_return;
    }
    // The bundles load while the logo plays; the slower of the two decides when it goes on.
    co_await Until([this] { return isLogoTransComplete_; });

    co_await CreateRoot("CanvasRoot");
    co_await CreateRoot("GameRoot");
    MAudioManager::Instance().Init();
    WindowManager::Instance().Init();
    PopManager::Instance().Init();
    StackPopManager::Instance().Init();
    InputManager::Instance();
    WindowManager::Instance().OpenFirstScene();
    TKAnalytics::Init();
    GameDataSaveBufferHelper::Start();
    StartRoutine(ShowSaveAlerts());
    StartRoutine(WatchFiles());

    // The login is reported only once the player has been authenticated; the first scene is open
    // by then.
    co_await Until([] { return Authentication_Flow::isAuth(); });
    TKAnalytics::Login_events();
}

// Makes one of the root templates below this node, switches it on and calls Init on its IManager,
// which the template must have. The frame at the end lets it settle before the next root is made.
Routine GameManager::CreateRoot(std::string_view name) {
    while (AssetBundleManager::Instance().IsLoading("global")) {
        co_await NextFrame{};
    }
    engine::Node* const root = AssetBundleManager::Instance().MakeNode("global", name, &GetNode());
    if (root == nullptr) {
        StopStart(Format("no template {}", name));
        co_return;
    }
    root->SetActive(true);
    root->Get<IManager>()->Init();
    co_await NextFrame{};
}

// ---- to the hall

namespace {

template <class... T>
void ShowLoadText(std::string_view id, const T&... values) {
    // May be called when nothing covers the screen; the text is then dropped.
    if (TransitionTool* const cover = TransitionTool::Instance()) {
        cover->SetLoadText(ExtendMethods::ToLanguage(id, values...));
    }
}

} // namespace

void GameManager::LoadOtherAB() {
    otherAbLoadOk_ = false;
    downCount_ = 0;
    otherAbs_.clear();
    // Each name goes in at the front, and LoadOthers takes from the back. From A, B, C comes the
    // list C, B, A, guidecharacter, so guidecharacter loads first and then A, B, C.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<AssetBundleNames>>(
        [this](auto each) { otherAbs_.insert(otherAbs_.begin(), each.name); });
    otherAbs_.push_back(engine::EnumName(MMCustomResManifest::guidecharacter));
    maxdownCount_ = static_cast<int>(otherAbs_.size());
    ShowLoadText("资源加载中: 1/{0}", maxdownCount_);
    StartRoutine(LoadOthers());
}

Routine GameManager::LoadOthers() {
    constexpr int maxNum = 3;
    while (!otherAbs_.empty()) {
        // At most three at a time: seven bundles go as 3, 3 and 1. The next batch starts only when
        // the last one has come in completely.
        needDownCount_ = std::min(maxNum, static_cast<int>(otherAbs_.size()));
        // Counts with its own variable, as AbCame may lower needDownCount_ while this loop is
        // still running.
        for (int i = needDownCount_; i > 0; --i) {
            const std::string_view name = otherAbs_.back();
            otherAbs_.pop_back();
            AssetBundleManager::Instance().LoadAssetbundleAsync(name, {this, &GameManager::AbCame});
        }
        if (needDownCount_ > 0) {
            co_await Until([this] { return needDownCount_ < 1; });
        }
    }
    if (StopIfFilesLack()) {
        co_return;
    }
    ShowLoadText("资源解析中 ...");
    // Set only if nothing is lacking, so it stays false after a failed load.
    otherAbLoadOk_ = true;
}

// One counter runs over all bundles for the text, the other over the current batch, for which
// LoadOthers waits.
void GameManager::AbCame() {
    ++downCount_;
    --needDownCount_;
    ShowLoadText("资源加载中: {0}/{1}", downCount_, maxdownCount_);
}

// Loads the data and starts the managers once, however many ask for it. A caller who comes
// meanwhile waits, and then gets his callback through the branch for a finished game. If the data
// can't be loaded, the callback isn't called.
Routine GameManager::InitGameComponent(Callback<> loadCallBack) {
    if (isIniting_) { // somebody was faster; both go on when everything is there
        co_await Until([this] { return !isIniting_; });
    }
    if (isGameInied_) {
        // Even when all is ready the callback comes a frame later, not within the call.
        co_await NextFrame{};
        loadCallBack();
        co_return;
    }
    isIniting_ = true;
    try {
        co_await GameDataManager::InitData();
    } catch (const std::exception& e) {
        StopStart(e.what());
        co_return;
    }
    if (StopIfFilesLack()) {
        co_return;
    }
    // The name is read anew whenever it is asked for; as long as there are no records it is empty.
    LanguageManager::Instance().SetUserName(
        [] { return GameDataManager::IsInit() ? GameDataManager::Record<UserDataModel>().Name : ""; });
    GameViewManager::Instance().Init();
    {
        const LogMilliseconds time("==Other Scripts Load total: ");
        RedPointManager::Instance().Init();
        GameFactoryManager::Instance().Init();
        CoroutineManager::Instance();
        TimerManager::Instance();
        Moments::Tell(Moment::Prepare);
        // Nothing of the café can be reckoned without the right time.
        while (!TimeHelper::IsServerTimeSynced()) {
            co_await NextFrame{};
        }
        // Both flags change with no wait in between, so a caller released by the second finds the
        // first already true. They also come before the broadcast, whose listeners may ask for
        // them.
        isGameInied_ = true;
        isIniting_ = false;
        MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);
        GameObserverManager::Instance().Init();
        TimeCountdownMgr::Instance().Init();
        Moments::Tell(Moment::Ready);
    }
    loadCallBack();
    Log::i("== GameManager IsGameInied 游戏初始化完成");
}

// ---- when it can't start

namespace {

struct Failure final : Singleton<Failure> {
    static constexpr bool kOutlivesGame = true;

    std::string why;
};

} // namespace

const std::string& GameManager::StartError() {
    return Failure::Instance().why;
}

// A record is read when it is first asked for, which may be at any time.
Routine GameManager::WatchFiles() {
    // Sleeps until some record turns out to be unreadable, even long after the start.
    co_await Until([] { return !SLTools::Unreadable().empty(); });
    StopIfFilesLack();
}

// Also answers true if the start was stopped earlier for another reason, so a routine can simply
// leave on it. A lacking bundle is told before an unreadable save.
bool GameManager::StopIfFilesLack() {
    if (const std::string& bundle = AssetBundleManager::Instance().Lacking(); !bundle.empty()) {
        StopStart(EarlyText("游戏文件 {0} 缺失或已损坏，请重新安装游戏。", bundle));
    } else if (!SLTools::Unreadable().empty()) {
        StopStart(
            EarlyText("无法打开存档文件 {0}。存档未被改动，请检查该文件后重试。", SLTools::Unreadable().string()));
    }
    return !StartError().empty();
}

// The start may end before the player's language is chosen and its texts are open.
std::string GameManager::EarlyText(std::string_view id, const std::string& file) {
    // The texts are in the bundle "global". If that is the very one lacking, loading it again
    // would be of no use.
    if (AssetBundleManager::Instance().Lacking() != "global.pack") {
        engine::Bundles::Get().LoadNow("global");
    }
    ChosenLanguage::Apply();
    return ExtendMethods::ToLanguage(id, file);
}

void GameManager::StopStart(const std::string& why) {
    // Only the first reason is kept; later failures are often just its consequences.
    if (!StartError().empty()) {
        return;
    }
    Log::e("The game can't start: " + why);
    Failure::Instance().why = why;
    // The call returns and the code after it still runs, so callers have to leave by themselves.
    engine::Engine::Get().Quit();
}

} // namespace cafe
