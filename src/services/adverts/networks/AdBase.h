#pragma once

#include "core/LLog.h"
#include "services/adverts/networks/AdTable.h"

namespace cafe {

// A network as the controller knows it: its kind, and an adapter that does the work. Until its `Init` has given it an
// adapter, nothing is ready and requests do nothing.
class AdBase : public IAdInterface {
public:
    template <class T>
    static std::unique_ptr<T> CreateObj(ADTYPE kind) {
        auto ad = std::make_unique<T>();
        ad->adType = kind;
        ad->Init();
        return ad;
    }
    // Puts a new network into the table. Null when that kind is there already.
    template <class T>
    static T* CreateObj(ADTYPE kind, AdTable& table) {
        if (table.Find(kind) != nullptr) {
            Log::w(Format("== 已经创建过了:{}", engine::EnumName(kind)));
            return nullptr;
        }
        table.Add(CreateObj<T>(kind));
        return static_cast<T*>(table.Find(kind));
    }

    bool IsInitOk = false; // the network's native side has started
    std::string AppID;
    ADTYPE adType = ADTYPE::A_Auto;

    // Called each frame.
    virtual void Update() {}

    bool IsBannerReady(ADTYPE) override { return m_IAd->IsBannerReady(ADTYPE::A_Auto); }
    void ShowBannerAd(ADTYPE) override { m_IAd->ShowBannerAd(ADTYPE::A_Auto); }
    void HideBannerAd() override { m_IAd->HideBannerAd(); }

    bool IsCubeReady(ADTYPE) override { return m_IAd->IsCubeReady(ADTYPE::A_Auto); }
    void ShowClueAd(ADTYPE) override { m_IAd->ShowClueAd(ADTYPE::A_Auto); }
    void HideClueAd() override { m_IAd->HideClueAd(); }

    bool IsInterAdReady(ADTYPE) override { return m_IAd->IsInterAdReady(ADTYPE::A_Auto); }
    bool IsInterAd_WaitTimeReady(ADTYPE kind) override { return m_IAd->IsInterAd_WaitTimeReady(kind); }
    void ShowInterstitialAd_WaitTime(ADTYPE kind) override { m_IAd->ShowInterstitialAd_WaitTime(kind); }
    void ShowInterstitialAd(ADTYPE kind) override;

    bool IsRewardAdReady(ADTYPE kind) override { return m_IAd->IsRewardAdReady(kind); }
    void ShowRewardAd(ADTYPE kind) override;
    void ShowRewardAdConfig() override { m_IAd->ShowRewardAdConfig(); }
    void ShowRewardAd2() override { m_IAd->ShowRewardAd2(); }

    bool IsFullScreenVideoAdReady() override { return m_IAd->IsFullScreenVideoAdReady(); }
    void ShowFullScreenVideoAd() override;

    bool IsExpressFeedReady(ADTYPE kind) override { return m_IAd->IsExpressFeedReady(kind); }
    void ShowExpressFeedAd(ADTYPE kind) override { m_IAd->ShowExpressFeedAd(kind); }
    void HideExpressFeedAd() override { m_IAd->HideExpressFeedAd(); }

    void OnExitGame() override { m_IAd->OnExitGame(); }

protected:
    void SetAdapter(std::unique_ptr<IAdInterface> adapter) {
        m_IAd = adapter ? std::move(adapter) : std::make_unique<IAdInterface>();
    }

private:
    std::unique_ptr<IAdInterface> m_IAd = std::make_unique<IAdInterface>(); // never null
};

} // namespace cafe
