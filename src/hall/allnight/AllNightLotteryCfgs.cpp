/*
 * Turns rows of prizes into a weighted pool, and a single row into goods with a count.
 */
#include "hall/allnight/AllNightLotteryCfgs.h"

#include "core/ExtendMethods.h"
#include "core/LLog.h"

namespace cafe {

std::optional<DefaultGoods> AllNightLotteryCfg::GenerateAward() const {
    if (ItemValue.empty()) {
        return std::nullopt;
    }
    const int least = ExtendMethods::ToInt(ItemValue[0]);
    // With "3" alone it gives 3; with "2" and "5" it gives 2, 3 or 4, as the upper end is left
    // out.
    return DefaultGoods(
        ItemID, ItemValue.size() > 1 ? engine::Random::Get().Int(least, ExtendMethods::ToInt(ItemValue[1])) : least);
}

AllNightLotteryCfgs::AllNightLotteryCfgs(std::vector<AllNightLotteryCfg> prizes) {
    SetList(std::move(prizes));
    GenericDicFromDeserializedList();
}

std::vector<const AllNightLotteryCfg*> AllNightLotteryCfgs::Generate(int needTotal) const {
    std::vector<const AllNightLotteryCfg*> pool = GetListCopy(), drawn;
    if (needTotal < 0) {
        LLog::e("", Format("生成奖池参数异常 neetTotal={}", needTotal));
    }
    // A row with LoopTimes 3 reports 2 and can be drawn 3 times. One with 0 would report -1, so it
    // goes before the draw.
    std::erase_if(pool, [](const AllNightLotteryCfg* prize) { return prize->LoopTimes < 1; });
    if (needTotal > 0 && !MathTools::ChooseDataByWeightAndLimit(pool, needTotal, drawn)) {
        LLog::e("大厅通宵",
                Format("通宵奖池 奖励生成数量 不符合需要 needTotal={}, result.count={}", needTotal, drawn.size()));
    }
    return drawn;
}

} // namespace cafe
