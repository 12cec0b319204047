/*
 * Fills a streamer's offer and gives its goods out once. SetAwards has to come before the pop
 * closes, as ClaimGoods hands over what it stored.
 */
#include "characters/special/pops/Pop_SpCus_BringGoods.h"

#include "api/Goals.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Pop_SpCus_BringGoods);

void Pop_SpCus_BringGoods::SetAwards(std::vector<DefaultGoods> goodsAwards) {
    // Shown first, since the next line moves the list away.
    m_GoodsItems->SetGoods(goodsAwards);
    claimOperation_.emplace(std::move(goodsAwards));
}

void Pop_SpCus_BringGoods::SetIllusion(std::string_view illusionName) {
    m_Illustration->SetPicture(GameFactoryManager::LoadIcon(illusionName));
}

void Pop_SpCus_BringGoods::SetText(std::string_view topicTxtID, std::string_view content1TxtID,
                                   std::string_view content2TxtID, std::string_view adsButtonTxtID) {
    const auto write = [](engine::Text& text, std::string_view id) {
        // Set both ways, so that a text hidden by an earlier call comes back.
        text.GetNode().SetActive(!id.empty());
        if (!id.empty()) {
            text.SetText(ExtendMethods::ToLanguage(id));
        }
    };
    write(*m_TopicText, topicTxtID);
    write(*m_Content1Text, content1TxtID);
    write(*m_Content2Text, content2TxtID);
    // OfferPop::Opened writes its own text on this button, so a call made before it is
    // overwritten.
    AdsButton().SetRewardText(adsButtonTxtID);
}

std::string_view Pop_SpCus_BringGoods::AdsPlace() const {
    return personType_ == PersonType::Streamer1 ? "Ads_Reward_BringGoods1" : "Ads_Reward_BringGoods2";
}

void Pop_SpCus_BringGoods::ClaimGoods() {
    // Taken out before use: a second claim without new awards finds nothing and only logs.
    auto awards = std::exchange(claimOperation_, std::nullopt);
    if (!awards) {
        LLog::e("", "无法领取奖励，因为没有SetAwards");
        return;
    }
    api::Goals::Get().OnClaimBringGoods(awards->Goods());
    awards->ClaimAwards();
}

} // namespace cafe
