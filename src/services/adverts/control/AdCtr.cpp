/*
 * Gathers the advert networks in one table and answers for them through a single interface. Init
 * and RegisterAd fill the table; the choosers for films, interstitials and the three lasting
 * formats hold references to it and so see later additions too. Readiness answers pass through the
 * log helpers on their way back, while Update and OnExitGame go straight to each network in the
 * table.
 */
#include "services/adverts/control/AdCtr.h"

#include "services/adverts/networks/NetworkManagers.h"
#include "services/analytics/ConversionTrackers.h"

namespace cafe {
namespace {

// The names decide whether a line is written, `ready` alone decides the answer.
bool LogReadiness(std::string_view heading, const AdReadiness& readiness) {
    if (!readiness.names.empty()) {
        Log::i(Format("{}{}", heading, readiness.names));
    }
    return readiness.ready;
}

// Banners are only mentioned when the one that was asked for is ready.
bool LogWhenReady(std::string_view heading, const AdReadiness& readiness) {
    return readiness.ready && LogReadiness(heading, readiness);
}

} // namespace

void AdCtr::Init() {
    Google_AdmobAdMgr::Create(ADTYPE::A_Admob, m_AdDic);
    TTAdsMgr::Create(ADTYPE::A_TTAd, m_AdDic);
    EngineAdMgr::Create(ADTYPE::A_EngineAd, m_AdDic);
    VungleAdMgr::Create(ADTYPE::A_VungleAd, m_AdDic);
    GDTAdsMgr::Create(ADTYPE::A_GDT, m_AdDic);
    VornADManager::Create(ADTYPE::A_VornAD, m_AdDic);
    MintegralAdMgr::Create(ADTYPE::A_MTGAD, m_AdDic);
    VIVOAdsMgr::Create(ADTYPE::A_VIVO, m_AdDic);
    OPPOAdsMgr::Create(ADTYPE::A_OPPO, m_AdDic);
    M4399Ads::Create(ADTYPE::A_M4399, m_AdDic);
    GDTActionTrackAdapter::Init();
    BDTrackAdapter::Init();

    std::string line = "===使用了的广告:";
    for (const auto& ad : m_AdDic) {
        line.append(engine::EnumName(ad->adType)).append("  ");
    }
    Log::i(line);
}

void AdCtr::RegisterAd(std::unique_ptr<AdBase> ad) {
    if (!ad) {
        return;
    }
    // Compares the kind alone. A refused network is destroyed with `ad`, which owns it.
    if (m_AdDic.Find(ad->adType) != nullptr) {
        Log::w(Format("==  已经创建过了:{}", engine::EnumName(ad->adType)));
        return;
    }
    m_AdDic.Add(std::move(ad));
}

void AdCtr::Update() {
    for (const auto& ad : m_AdDic) {
        ad->Update();
    }
}

bool AdCtr::IsBannerReady(ADTYPE kind) {
    return LogWhenReady("======准备好了的Banner广告======:", bottom_.IsReady(kind));
}

void AdCtr::ShowBannerAd(ADTYPE kind) {
    // With this check a named network that isn't ready shows nothing. AdBanner::Show by itself
    // would go on to the others, as it does for ShowClueAd and ShowExpressFeedAd.
    if (IsBannerReady(kind)) {
        bottom_.Show(kind);
    }
}

bool AdCtr::IsCubeReady(ADTYPE kind) {
    return LogWhenReady("======准备好了的 中间方形 Banner广告======:", cube_.IsReady(kind));
}

bool AdCtr::IsInterAdReady(ADTYPE kind) {
    return LogReadiness("======准备好了的插页广告======:", interstitial_.IsInterAdReady(kind));
}

void AdCtr::ShowInterstitialAd(ADTYPE kind) {
    // `A_Config` has to be caught here, since the chooser would take it for a network and look it
    // up in the table.
    if (kind == ADTYPE::A_Config) {
        ShowInterstitialAdConfig();
    } else {
        interstitial_.ShowInterstitialAd(kind);
    }
}

bool AdCtr::IsRewardAdReady(ADTYPE kind) {
    return LogReadiness("======准备好了的激励广告======:", reward_.IsRewardAdReady(kind));
}

void AdCtr::ShowRewardAd(ADTYPE kind) {
    if (kind == ADTYPE::A_Config) {
        ShowRewardAdConfig();
    } else {
        reward_.ShowRewardAd(kind);
    }
}

bool AdCtr::IsExpressFeedReady(ADTYPE kind) {
    return LogWhenReady("======准备好了的 信息流广告======:", feed_.IsReady(kind));
}

void AdCtr::OnExitGame() {
    for (const auto& ad : m_AdDic) {
        ad->OnExitGame();
    }
}

} // namespace cafe
