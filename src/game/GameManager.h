#pragma once

#include "core/GameBase.h"
#include "engine/time/Routine.h"
#include "platform/login/LoginGame.h"

#include <string_view>

namespace cafe {

// Leads the game from its first frame to the open hall, lets it rest and end, and begins it anew without closing it.
// Nothing in this waits only for a while: what doesn't come is waited for, and the game goes on meanwhile.
class GameManager final : public BaseMonoClass {
public:
    // The whole game starts with this.
    static GameManager& Create();
    static GameManager* Instance() { return instance_.Get(); }

    // The hall is open or opens; from then on there is something to lose when the player leaves.
    static bool IsGameInied() { return Instance() != nullptr && Instance()->isGameInied_; }
    // Why it can't start, for those who started it; empty while all is well.
    static const std::string& StartError();

    // ---- for the title
    // Opens the remaining bundles, three at a time.
    void LoadOtherAB();
    bool OtherAbLoadOk() const { return otherAbLoadOk_; }
    // Tables, records and whoever works with them. Calls back when everything is there.
    engine::Routine InitGameComponent(Callback<> loadCallBack);

    // Begins anew without being closed: with what is saved here, or with the game that lies in the cloud. Until that is
    // there nobody can log in.
    void ReStartGame(bool onCloudData = false);
    bool IsRestarting() const { return isRestarting_; }

    // ---- by the host
    void OnApplicationPause(bool pause);
    void OnApplicationQuit();

    void Created() override;

private:
    void GoInit();
    void InitSettings();
    static bool IsShowSplashAd();
    engine::Routine Load();
    engine::Routine CreateRoot(std::string_view name);
    engine::Routine LoadOthers();
    void AbCame();

    engine::Routine WatchFiles();
    // True when the start has ended: a vital bundle or a save file can't be opened.
    bool StopIfFilesLack();
    static std::string EarlyText(std::string_view id, const std::string& file = "");
    void StopStart(const std::string& why);

    static bool KeepEverything();
    void TearDown();
    engine::Routine BackToTitle();
    void GetUserData();
    void SynchronouCloud();
    void CloudCame(const CosResult& result);
    void GoOn();

    inline static Ref<GameManager> instance_;

    bool isGameInied_ = false;
    bool isIniting_ = false;
    bool isRestarting_ = false;
    bool wantsCloudData_ = false; // from this restart

    int abCount_ = 0; // bundles that the logo hides
    bool isLogoTransComplete_ = false;

    std::vector<std::string_view> otherAbs_; // still to be asked for, the next one last
    int needDownCount_ = 0;                  // of those asked for, how many are on their way
    int downCount_ = 0, maxdownCount_ = 0;
    bool otherAbLoadOk_ = false;

    FIELDS(GameManager, BaseMonoClass)
};

} // namespace cafe
