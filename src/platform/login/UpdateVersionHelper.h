#pragma once

#include "core/JsonUtil.h"
#include "core/Singleton.h"
#include "engine/time/Routine.h"

namespace cafe {

// What the makers announce, and a few switches for the next start.
struct GetVersionInfo {
    bool update = false;
    float version = 0; // the newest version code
    std::string title, content, url;
    int splash = 0; // how often of a hundred starts a splash advert is shown
    bool share = false;

    RECORD(GetVersionInfo, update, version, title, content, url, splash, share)
};

// Asks once a run whether there is a newer version. Settings "VersionService"; without a host nobody is asked.
class UpdateVersionHelper final : public Singleton<UpdateVersionHelper> {
public:
    static constexpr bool kOutlivesGame = true;

    // Null until the answer came.
    static const GetVersionInfo* readedVersionInfo();
    static bool hasWatchedUpdateVersionPop() { return Instance().hasWatched_; }

    // The address depends on the channel; empty where there is none.
    static std::string GetVersionUpdateServiceURL();
    static void StartGetVersionInfo();
    static int GetMyVersionCode();
    // At the title: tells the player once a run that a newer version waits.
    static void OpenPopIfNewVersionIsReady();
    Callback<const GetVersionInfo&> OpenUpdateVersionPop;
    static void MovetoDownloadPage();

private:
    engine::Routine IRequest(std::string url);
    void Read(const std::string& text);

    std::optional<GetVersionInfo> info_;
    bool hasWatched_ = false;
};

} // namespace cafe
