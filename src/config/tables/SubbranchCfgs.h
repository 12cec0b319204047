#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/SubbranchCfg.h"

namespace cafe {

enum class SubbranchCityOrderInMapEnum { ChengDu, XiAn, WuHan, ShenZhen, GuangZhou, ShangHai, BeiJing };
BOOST_DESCRIBE_ENUM(SubbranchCityOrderInMapEnum, ChengDu, XiAn, WuHan, ShenZhen, GuangZhou, ShangHai, BeiJing)

// The cities with branch stores, in the order of the map. Cities, floors and rivals are counted from 0; null when there
// is no such.
class SubbranchCfgs final : public BranchCfgs<SubbranchCfg> {
public:
    const SubbranchCfg* FindCity(int orderInMap) const;
    const SubbranchCfg_EnemyCfgs* FindEnemyStore(int city, int index) const;
    const SubbranchCfg_FlagshipCfgs* FindFloor(int city, int floor) const;
    // What that floor needs to leave that level. Null: nothing.
    const SubbranchCfg_StorefrontLvCfgs* FindGate(int city, int floor, int level) const;

protected:
    void DoAfterConfigLoaded() override;
};

} // namespace cafe
