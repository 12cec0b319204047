#include "characters/special/roles/SpecialCustomer_Overwrite_SongHuoYuan.h"

#include "characters/special/pops/Pop_SpCus_Salesman.h"
#include "core/ExtendLists.h"
#include "core/ReflectTools.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_SongHuoYuan);

engine::Routine SpecialCustomer_Overwrite_SongHuoYuan::ILoop() {
    static constexpr std::array<std::string_view, 5> kParcels{"item1001", "item1002", "item1003", "item1004",
                                                              "item1005"};
    co_await IWaitToBeHeard("bubble_offer_parcel", "WorkLoop");
    Offer<Pop_SpCus_Salesman>(PopName::Pop_SpCus_Salesman, [](Pop_SpCus_Salesman& pop) {
        pop.SetAwards({DefaultGoods(ExtendMethods::GetRandElement(kParcels), 1)});
    });
    co_await IWaitUntilGone(PopName::Pop_SpCus_Salesman);
    SetExit();
}

} // namespace cafe
