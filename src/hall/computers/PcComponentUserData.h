#pragma once

#include "core/kinds/PCComponentTypeEnum.h"
#include "goods/Goods.h"
#include "startup/saves/BaseUserData.h"

#include <map>

class PcComponentCfg;

namespace cafe {

// A model as the player sees it beside the one in his computers.
enum class PCComponentUIStateEnum { Nil = 0, Obsolute = 1, Using = 2, NeedBuy = 3 };
BOOST_DESCRIBE_ENUM(PCComponentUIStateEnum, Nil, Obsolute, Using, NeedBuy)

// Questions to the table of models.
struct PcComponents {
    static const PcComponentCfg* Find(PCComponentTypeEnum type, int level); // null: there is none
    static std::vector<const PcComponentCfg*> Find(PCComponentTypeEnum type);
    static PCComponentTypeEnum ItemType(const PcComponentCfg& model);
    // What it takes to put it into all computers; the coins stand last.
    static std::vector<DefaultConsume> GetConsumes(const PcComponentCfg& model, bool ignoreCoinCase);
};

struct PcComponentUserDataArgs {
    int Level = 1;

    RECORD(PcComponentUserDataArgs, Level)
};

// What the café's computers are made of, and how they did in the last test.
struct PcComponentUserData final : BaseUserData<PcComponentUserData> {
    using Args = PcComponentUserDataArgs;

    PcComponentUserData();

    Args* Find(PCComponentTypeEnum type);

    void FitToTables(TableFit& fit) override;

    std::map<PCComponentTypeEnum, Args> PCComponents;
    bool isFuncUnlock = false;              // the player may improve them
    std::int64_t RunScore = 0;              // 0: not tested yet
    std::vector<std::int64_t> targetsScore; // of five rivals

    RECORD(PcComponentUserData, PCComponents, isFuncUnlock, RunScore, targetsScore)
};

} // namespace cafe
