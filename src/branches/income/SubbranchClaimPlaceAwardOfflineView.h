#pragma once

#include "engine/text/Text.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Diamonds that were made while nobody looked.
struct OfflineGetModel {
    std::int64_t awardAmount = 0;
    std::int64_t laidBy = 0; // of these, what lies ready in the city's record
    std::int64_t targetTime = 0;
    bool needShowOfflineView = false; // after a long absence: the rivals' stores have paid, too
};

// Welcomes the player back to a flagship store: takes what it has made, or twice as much for a film.
class SubbranchClaimPlaceAwardOfflineView final : public PopBase {
public:
    // May be called again while the pop is still open; then it counts what is new.
    static void Open(int city, std::int64_t targetTime);
    static bool IsOpenFor(int city); // or waits for its turn

private:
    static SubbranchClaimPlaceAwardOfflineView* Current();

    void Created() override;

    void AddOfflineAwardInfo(std::int64_t targetTime);
    void Claim();
    void WatchFilm();
    void ClaimDouble(std::size_t offered);
    void Pay(std::int64_t diamonds, const std::vector<OfflineGetModel>& entries);
    void ShowAmount();

    int city_ = 0;
    std::vector<OfflineGetModel> offLineGetModelL;

    Ref<engine::Text> m_Topic, m_IntroduceText, m_DiamondText;
    Ref<PreinstallButton> m_NormalButton, m_AdsButton;
    Ref<engine::Node> m_SpawnDimondPoint;

    FIELDS(SubbranchClaimPlaceAwardOfflineView, PopBase, m_Topic, m_IntroduceText, m_DiamondText, m_NormalButton,
           m_AdsButton, m_SpawnDimondPoint)
};

} // namespace cafe
