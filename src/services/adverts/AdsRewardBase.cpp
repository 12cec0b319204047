#include "services/adverts/AdsRewardBase.h"

#include "config/LanguageManager.h"
#include "config/tables/GameConstants.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "core/Saturating.h"
#include "engine/Engine.h"
#include "engine/time/Clock.h"
#include "services/adverts/AdManager.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/UIManager.h"

namespace cafe {

using engine::Clock;

void AdsRewardBase::Init() {
    AdManager::Instance().OnRewardClose.Add(this, &AdsRewardBase::OnRewardClosed);
    engine::Engine::Get().timers.Add(this, &AdsRewardBase::GiveUpWaiting);
}

// One film at a time: another request neither replaces the one that is running nor takes its reward.
bool AdsRewardBase::IsRewardReady() const {
    return !m_CurrentRewardInfo && AdManager::Instance().IsRewardAdOk(ADTYPE::A_Auto);
}

AdsRewardPlayResult AdsRewardBase::Play(Callback<> onCompleteReward, std::string_view adsNameID) {
    std::string place = ExtendMethods::ToLanguage(adsNameID);
    std::string requestID;
    MStatistics::OnReward_Start(place, requestID);
    if (!IsRewardReady()) {
        return Refuse();
    }
    m_adsNameID = std::move(place);
    m_CurrentRewardInfo = {std::move(onCompleteReward), std::string(adsNameID), std::move(requestID),
                           Clock::Get().Now() + kLongestFilm};
    onAdsStart(m_CurrentRewardInfo->AdsName);
    MAudioManager::Instance().SoundChange(false);
    AdManager::Instance().ShowRewardAd({this, &AdsRewardBase::SetCurrentRewardMarkPlaySuc}, ADTYPE::A_Auto);
    return AdsRewardPlayResult::Suc;
}

AdsRewardPlayResult AdsRewardBase::Refuse() {
    UIManager::Refuse("Msg_Reward_NotFill");
    return AdsRewardPlayResult::NotReady;
}

// A network may ask twice whether a film was really seen: once it was, it was.
void AdsRewardBase::SetCurrentRewardMarkPlaySuc(bool isSuc) {
    if (!m_CurrentRewardInfo) {
        LogE("m_CurrentRewardInfo==null");
        return;
    }
    Verdict& verdict = m_CurrentRewardInfo->playResult;
    if (verdict == Verdict::Rewarded || verdict == Verdict::Forfeited) {
        return;
    }
    verdict = isSuc ? Verdict::Rewarded : Verdict::Failed;
    if (isSuc) {
        CountSeenFilm();
    } else {
        LogE("回调结果==false");
    }
}

void AdsRewardBase::CountSeenFilm() {
    TempUserData& texts = GameDataManager::Record<TempUserData>();
    const int count = Plus(texts.SetInt("LookAdCount"), 1);
    texts.Set("LookAdCount", count > GameConstants::everyXTimeShowShareBtn ? 0 : count);
}

// The request is cleared and the music back before the reward runs: that may lead straight to the next film.
void AdsRewardBase::OnRewardClosed() {
    if (!m_CurrentRewardInfo) {
        LLog::e("Reward", "Play CurCallBack 回调参数为空");
        return;
    }
    const RewardInfo film = *std::exchange(m_CurrentRewardInfo, std::nullopt);
    const bool isRewarded = film.playResult == Verdict::Rewarded;
    MAudioManager::Instance().SoundChange(true);
    if (isRewarded) {
        film.onCompleteReward();
    }
    onAdsComplete(film.AdsName);
    MStatistics::OnReward_Complete(film.TD_RequestID, ExtendMethods::ToLanguage(film.AdsName), isRewarded);
}

// A network that never reports the close keeps neither the music nor a reward that was earned.
void AdsRewardBase::GiveUpWaiting() {
    if (m_CurrentRewardInfo && Clock::Get().IsOver(m_CurrentRewardInfo->latestEnd)) {
        OnRewardClosed();
    }
}

void AdsRewardBase::SetSimulateCompleteReward() {
    SetCurrentRewardMarkPlaySuc(true);
    OnRewardClosed();
}

void AdsRewardBase::ForfeitReward() {
    if (m_CurrentRewardInfo) {
        m_CurrentRewardInfo->playResult = Verdict::Forfeited;
    }
}

void AdsRewardBase::LogE(std::string_view info) {
    LLog::e("播放激励广告", info);
}

} // namespace cafe
