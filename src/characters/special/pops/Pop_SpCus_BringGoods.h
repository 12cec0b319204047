/*
 * Offers goods for a film in one pop that serves two visitors, so whoever opens it sets the
 * person, picture, texts and awards.
 */
#pragma once

#include "characters/special/pops/OfferPop.h"
#include "goods/AwardHelper.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// What one of the two streamers has brought.
class Pop_SpCus_BringGoods final : public OfferPop {
public:
    enum class PersonType { Streamer2 = 0, Streamer1 = 1 };

    // Decides which ad place AdsPlace names. It stays until the next call, so it has to be set for
    // each visitor.
    void SetPersonType(PersonType personType) { personType_ = personType; }
    // Shows the goods and keeps them for ClaimGoods; a later call replaces them.
    void SetAwards(std::vector<DefaultGoods> goodsAwards);
    void SetIllusion(std::string_view illusionName);
    // Ids of texts. A content without one is hidden.
    void SetText(std::string_view topicTxtID, std::string_view content1TxtID, std::string_view content2TxtID,
                 std::string_view adsButtonTxtID);

private:
    std::string_view ShowReason() const override { return "特殊客人带货主播弹框"; }
    std::string_view AdsPlace() const override;
    void ClaimGoods() override;

    Ref<GoodsItemsGroup> m_GoodsItems;
    Ref<engine::Image> m_Illustration;
    Ref<engine::Text> m_TopicText, m_Content1Text, m_Content2Text;
    PersonType personType_ = PersonType::Streamer2;
    // Empty before SetAwards and after a claim.
    std::optional<GetGoodsAwardsOperation> claimOperation_;

    FIELDS(Pop_SpCus_BringGoods, OfferPop, m_GoodsItems, m_Illustration, m_TopicText, m_Content1Text, m_Content2Text)
};

} // namespace cafe
