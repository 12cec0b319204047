#pragma once

#include "core/Common.h"

// What each network knows the game and its advert slots by. `AdSettings` reads them.
namespace cafe {

struct AdmobAsset {
    std::string AdMobAppId, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID;

    RECORD(AdmobAsset, AdMobAppId, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID)
};

struct VivoAsset {
    std::string UnionAppId, AdAppId, BannerCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
        SplashCodeID;

    RECORD(VivoAsset, UnionAppId, AdAppId, BannerCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
           SplashCodeID)
};

struct VungleAdAsset {
    std::string AdId, DefaultID, RewardedID;

    RECORD(VungleAdAsset, AdId, DefaultID, RewardedID)
};

struct EngineAdAsset {
    std::string AdId;

    RECORD(EngineAdAsset, AdId)
};

struct OppoAsset {
    std::string AppSecret, AdAppId, BannerCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
        SplashCodeID, FullScreenVideoCodeID;

    RECORD(OppoAsset, AppSecret, AdAppId, BannerCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
           SplashCodeID, FullScreenVideoCodeID)
};

struct FBAdAsset {
    std::string BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID;
    std::vector<std::string> TestDeviceID;
    std::string GameName, PackageName;

    RECORD(FBAdAsset, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID, TestDeviceID, GameName,
           PackageName)
};

struct M4399Asset {
    std::string AdAppId, BannerCodeID, CubeCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
        SplashCodeID, FullScreenVideoCodeID;

    RECORD(M4399Asset, AdAppId, BannerCodeID, CubeCodeID, InterteristalCodeID, InterteristalCodeID2, RewardVideoCodeID,
           SplashCodeID, FullScreenVideoCodeID)
};

struct TTAdAsset {
    std::string AdAppId, AppName, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID,
        FullScreenVideoCodeID, SplashCodeID, FeedCodeID, GameName, PackageName;

    RECORD(TTAdAsset, AdAppId, AppName, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID,
           FullScreenVideoCodeID, SplashCodeID, FeedCodeID, GameName, PackageName)
};

struct GDTAdAsset {
    std::string AdAppId, SplashCodeID, BannerCodeID, CubeCodeID, NativeExpressID, InterteristalCodeID,
        RewardVideoCodeID, GameName, PackageName;

    RECORD(GDTAdAsset, AdAppId, SplashCodeID, BannerCodeID, CubeCodeID, NativeExpressID, InterteristalCodeID,
           RewardVideoCodeID, GameName, PackageName)
};

struct MTGAdAsset {
    std::string AdAppId, AppKey, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID,
        FullScreenVideoCodeID, SplashCodeID, GameName, PackageName;

    RECORD(MTGAdAsset, AdAppId, AppKey, BannerCodeID, CubeCodeID, InterteristalCodeID, RewardVideoCodeID,
           FullScreenVideoCodeID, SplashCodeID, GameName, PackageName)
};

struct VornADAsset {
    std::string UserId, AdAppId, AppKey;
    bool HaveInterteristalAd = false;
    bool HaveRecommendAd = false;
    std::string AdmobID;
    bool isCheckUmeng = true;
    std::string payTitle, GameName, PackageName;

    RECORD(VornADAsset, UserId, AdAppId, AppKey, HaveInterteristalAd, HaveRecommendAd, AdmobID, isCheckUmeng, payTitle,
           GameName, PackageName)
};

} // namespace cafe
