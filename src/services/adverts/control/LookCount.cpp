/*
 * Draws a network by weight among the ready ones and keeps it from coming up too often in a row.
 * Draw filters the given list, draws and counts; past the limit GetOkExclude draws again over the
 * whole enum, with weights of its own.
 */
#include "services/adverts/control/LookCount.h"

#include "core/LLog.h"

namespace cafe {

using engine::EnumName;

ADTYPE LookCount::Draw(const AdRandomCtr::List& weights, int maxCount, const IsReady& isReady, const Words& words) {
    AdRandomCtr::List candidates = weights;
    std::erase_if(candidates, [&](const ItemRandomObject& entry) { return !isReady(entry.adtype); });

    ADTYPE chosen = ADTYPE::A_Auto;
    std::string line;
    if (!candidates.empty()) {
        chosen = AdRandomCtr::Instance().GetItemRandom3(candidates).adtype;
        count = chosen == type ? count + 1 : 1;
        type = chosen;
        line = Format("随机命中:{0}{1}{0} 播放次数: {2}", EnumName(type), words.run, count);
        // With `maxCount` 2, the third draw in a row makes `count` 3 and is replaced. GetOkExclude
        // needs `type` to know whom to leave out, so the reset comes after it; the replacement
        // itself isn't counted.
        if (count > maxCount) {
            chosen = GetOkExclude(type, isReady);
            *this = {};
        }
    }
    Log::i(Format("{}{}{}", line, words.chosen, EnumName(chosen)));
    return chosen;
}

ADTYPE LookCount::GetOkExclude(ADTYPE excluded, const IsReady& isReady) {
    AdRandomCtr::List candidates;
    int place = 0;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ADTYPE>>([&](auto member) {
        if (member.value != excluded && isReady(member.value)) {
            candidates.push_back({{GetAdLoacWeight(member.value)}, place, member.name, member.value});
        }
        // Advances for members that were skipped too, so `item` is a place in the enum and not in
        // `candidates`.
        ++place;
    });
    return candidates.empty() ? ADTYPE::A_Auto : AdRandomCtr::Instance().GetItemRandom3(candidates).adtype;
}

int LookCount::GetAdLoacWeight(ADTYPE kind) {
    switch (kind) {
    case ADTYPE::A_Admob:
        return 50;
    case ADTYPE::A_TTAd:
    case ADTYPE::A_GDT:
        return 30;
    default:
        return 10;
    }
}

} // namespace cafe
