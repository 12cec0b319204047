#pragma once

#include "config/branch/SubbranchCfg.h"
#include "engine/base/Fields.h"

namespace cafe {

enum class SubbranchCityOrderInMapEnum { ChengDu, XiAn, WuHan, ShenZhen, GuangZhou, ShangHai, BeiJing };
BOOST_DESCRIBE_ENUM(SubbranchCityOrderInMapEnum, ChengDu, XiAn, WuHan, ShenZhen, GuangZhou, ShangHai, BeiJing)

// Cities with branch stores, counted from 0 in their order on the map. Null when there is no such.
const SubbranchCfg* FindCity(int orderInMap);
const SubbranchCfg_EnemyCfgs* FindEnemyStore(int city, int index);

} // namespace cafe
