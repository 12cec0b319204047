#pragma once

#include "branches/flagship/SubbranchStorefrontView.h"
#include "ui/TapPause.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// A floor of the flagship store on show. It opens with the player's reputation, is built and raised for diamonds, and
// makes diamonds in cycles: a tap collects them, or its manager does.
class SubbranchStorefrontViewController final : public GameBase {
public:
    void Init(int city, int floor);
    const SubbranchStorefrontViewModel& Model() const { return model_; }
    SubbranchStorefrontView& View() const { return *view_; }

    // To be called after something in the player's game has changed.
    void RefreshView();
    void RefreshPlaceAward(); // only what the floor makes

    // Builds that kind of store here, without a price. False when one is built already, or nobody knows the time.
    bool BuildStore(const std::string& storeID, std::int64_t buildTime);

    void Created() override;
    void Destroyed() override;
    void Step() override;

private:
    using Tell = void (*)(std::string_view why, float scale); // null: nobody
    void MCheckUnlockFlooor(Tell tell);
    void MUnlockStore();
    void OnGoods(const OnBagGoodsItemCountChangedArgs& args);

    // ---- taps
    void MOnClickUnlockButton();
    void MOnClickBuild();
    void MClickStore();
    void MClickShopManager();
    void OnClickButton();
    void MClickLevelUp();
    void MClearBuildCDByAds();

    void MLevelUp(std::int64_t now);
    void MClearBuildCD();
    void MTryAutoClaim();
    std::string StoreName() const;

    Ref<SubbranchStorefrontView> view_; // on the same node
    SubbranchStorefrontViewModel model_;
    std::int64_t seen_ = 0; // the second that it was last looked at
    TapPause sinceClosed_;  // the button that has raised it offers a film now

    FIELDS(SubbranchStorefrontViewController, GameBase, MOnClickUnlockButton, MOnClickBuild, MClickStore,
           MClickShopManager)
};

} // namespace cafe
