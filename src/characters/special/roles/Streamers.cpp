/*
 * Gives both streamers one shared visit and lets each reckon an award of his own. ILoop waits
 * until the streamer is heard, opens the pop and leaves when it is gone. Fill sets the pop up,
 * with Person choosing the picture and texts and the virtual GetAward supplying the goods. The
 * first award scales with what the hall has and is capped by settings; the second depends on the
 * best match.
 */
#include "characters/special/roles/Streamers.h"

#include "api/Matches.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/LLog.h"
#include "core/ReflectTools.h"
#include "core/kinds/AffectTypeEnum.h"
#include "goods/GoodsID.h"
#include "goods/PracticeAwards.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/decorations/HallDecController.h"
#include "startup/GameDataManager.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_DaiHuoZhuBo);
INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_DaiHuoZhuBo2);

engine::Routine Streamer::ILoop() {
    const bool isFirst = Person() == Pop_SpCus_BringGoods::PersonType::Streamer1;
    co_await IWaitToBeHeard(isFirst ? "bubble_offer_stream" : "bubble_offer_practice", "WorkLoop");
    Offer<Pop_SpCus_BringGoods>(PopName::Pop_SpCus_BringGoods, [this](Pop_SpCus_BringGoods& pop) { Fill(pop); });
    co_await IWaitUntilGone(PopName::Pop_SpCus_BringGoods);
    SetExit();
}

void Streamer::Fill(Pop_SpCus_BringGoods& pop) const {
    pop.SetPersonType(Person());
    // Reckoned when the pop is filled, so it reflects the hall at that moment and not at his
    // arrival.
    pop.SetAwards(GetAward());
    if (Person() == Pop_SpCus_BringGoods::PersonType::Streamer1) {
        pop.SetIllusion("Streamer1_Illustration");
        pop.SetText("UI_PopSpCusBringGoods1_Topic", "UI_PopSpCusBringGoods1_Content", "",
                    "UI_PopSpCusBringGoods1_AdsButton");
    } else {
        pop.SetIllusion("Streamer2_Illustration");
        pop.SetText("UI_PopSpCusBringGoods2_Topic", "UI_PopSpCusBringGoods2_Content", "",
                    "UI_PopSpCusBringGoods2_AdsButton");
    }
}

namespace {

// The zeros stand for no award: a factor of 0 makes a count of 0, which GetAward leaves out.
struct StreamerShare {
    std::int64_t factor = 0, most = 0;
};

// "30:20000"
StreamerShare ReadStreamerShare(int entry, std::string_view what) {
    const std::string& text = GameDataManager::GameSetting().spcus2003_params(entry);
    // The text must hold exactly one colon, with the factor before it and the cap after it.
    // Anything else is logged and costs the player just this one award, not the whole offer.
    if (std::ranges::count(text, ':') != 1) {
        LLog::e("", Format("== SpecialCustomer_Overwrite_DaiHuoZhuBo {} 配置表错误!", what));
        return {};
    }
    return {ExtendMethods::ToLong(ExtendMethods::SubString(text, ':')),
            ExtendMethods::ToLong(ExtendMethods::SplitLast(text, ':'))};
}

} // namespace

std::vector<DefaultGoods> SpecialCustomer_Overwrite_DaiHuoZhuBo::GetAward() const {
    std::vector<DefaultGoods> awards;
    const auto add = [&](std::string_view id, std::int64_t has, StreamerShare share, double per) {
        // With a factor of 30 and per at 100, 250 members give 75, 5 give 1.5 and so 1, and 3 give
        // 0.9 and so nothing. Doubles keep the product from overflowing an integer.
        const double count = static_cast<double>(has) * static_cast<double>(share.factor) / per;
        if (count >= 1) {
            // The cap comes before the cast, so a huge count is cut down while it is still a
            // double: 1000 times 30 with a cap of 20000 gives 20000.
            awards.emplace_back(id, static_cast<std::int64_t>(std::min(count, static_cast<double>(share.most))));
        }
    };
    add(GoodsID::ID_GOLD, HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::placeAward),
        ReadStreamerShare(0, "gold"), 1);
    // The divisor of 100 makes this factor a percentage of the members, whereas the one for gold
    // is a plain multiplier.
    add(GoodsID::ID_VIP, GoodsBagUtility::VIP().GetGoodsCount(), ReadStreamerShare(1, "vip"), 100);
    return awards;
}

std::vector<DefaultGoods> SpecialCustomer_Overwrite_DaiHuoZhuBo2::GetAward() const {
    const std::string best = api::Matches::Get().GetMaxMatchID();
    // A player without a best match yet is treated as if it were match_1001. An id that the table
    // doesn't know gives an empty list.
    const ESportsMatchCfg* const series =
        GameDataManager::ESportsMatchCfgs().FindConfig(best.empty() ? "match_1001" : best);
    return series != nullptr ? PracticeAwards::ZhuBoDaiHuoGetPracticeAwards(*series) : std::vector<DefaultGoods>();
}

} // namespace cafe
