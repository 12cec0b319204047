#pragma once

#include "core/Common.h"

// What the optional analytics know the game by on its channel: settings "VexSDK/PLATFORM/CHANNEL/NAME". `GetConfig`
// answers null while there is no such text. A `Check` is true when its service isn't set up; one that is set up isn't
// part of this build, and an alert says so.
namespace cafe {

struct AnalyzeAsset {
    std::string BuglyAppID;
    std::string TalkingDataAppId, TalkingDataChannel;
    std::string UmengAppKey, UmengChannel;
    std::string GDTActionAppID, GDTActionSecretKey, GDTActionChannel;
    std::string BDActionAppID, BDActionAppName;

    static AnalyzeAsset* GetConfig();
    static bool CheckUmeng(const AnalyzeAsset& config);
    static bool CheckGDTAction(const AnalyzeAsset& config);
    static bool CheckBDAction(const AnalyzeAsset& config);

    RECORD(AnalyzeAsset, BuglyAppID, TalkingDataAppId, TalkingDataChannel, UmengAppKey, UmengChannel, GDTActionAppID,
           GDTActionSecretKey, GDTActionChannel, BDActionAppID, BDActionAppName)
};

struct BeaconAsset {
    std::string AppKey, ChannelID, Version;

    static BeaconAsset* GetConfig();
    static bool CheckBeacon(const BeaconAsset& config);

    RECORD(BeaconAsset, AppKey, ChannelID, Version)
};

} // namespace cafe
