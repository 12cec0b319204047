#include "characters/special/roles/SpecialCustomer_Overwrite_SongHuoYuan.h"

#include "api/Club.h"
#include "characters/special/pops/Pop_SpCus_Salesman.h"
#include "core/ExtendLists.h"
#include "core/ReflectTools.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_SongHuoYuan);

namespace {

// Something that the club is short of, or the film would hardly be worth it.
std::string_view ChooseParcel() {
    std::vector<std::string_view> parcels{"item1001", "item1002", "item1003", "item1004", "item1005"};
    const auto held = [](std::string_view id) { return GoodsBagUtility::GetGoods(id).GetGoodsCount(); };
    if (held(parcels.back()) > 0) {
        parcels.pop_back(); // a tape saves two minutes
    }
    const std::int64_t fewest = held(*std::ranges::min_element(parcels, {}, held));
    std::erase_if(parcels, [&](std::string_view id) { return held(id) > fewest; });
    return ExtendMethods::GetRandElement(parcels);
}

} // namespace

bool SpecialCustomer_Overwrite_SongHuoYuan::MayCome() const {
    return api::Club::Get().CanLearn();
}

engine::Routine SpecialCustomer_Overwrite_SongHuoYuan::ILoop() {
    co_await IWaitToBeHeard("bubble_offer_parcel", "WorkLoop");
    Offer<Pop_SpCus_Salesman>(PopName::Pop_SpCus_Salesman,
                              [](Pop_SpCus_Salesman& pop) { pop.SetAwards({DefaultGoods(ChooseParcel(), 1)}); });
    co_await IWaitUntilGone(PopName::Pop_SpCus_Salesman);
    SetExit();
}

} // namespace cafe
