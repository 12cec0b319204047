/*
 * Runs a visit in one line: he waits to be heard, opens the salesman pop with a parcel in it,
 * waits until the pop is gone, and leaves. He leaves in the same way however the pop was answered.
 */
#include "characters/special/roles/SpecialCustomer_Overwrite_SongHuoYuan.h"

#include "characters/special/pops/Pop_SpCus_Salesman.h"
#include "core/ExtendLists.h"
#include "core/ReflectTools.h"
#include "ui/names/PopName.h"

namespace cafe {

INHERIT(SpecialCustomer_Overwrite_Template, SpecialCustomer_Overwrite_SongHuoYuan);

namespace {

// Draws one of the five ids, with a count of 1, each time a pop is filled.
DefaultGoods ChooseParcel() {
    const std::vector<std::string_view> parcels{"item1001", "item1002", "item1003", "item1004", "item1005"};
    return {ExtendMethods::GetRandElement(parcels), 1};
}

} // namespace

engine::Routine SpecialCustomer_Overwrite_SongHuoYuan::ILoop() {
    co_await IWaitToBeHeard("bubble_offer_parcel", "WorkLoop");
    Offer<Pop_SpCus_Salesman>(PopName::Pop_SpCus_Salesman,
                              [](Pop_SpCus_Salesman& pop) { pop.SetAwards({ChooseParcel()}); });
    co_await IWaitUntilGone(PopName::Pop_SpCus_Salesman);
    SetExit();
}

} // namespace cafe
