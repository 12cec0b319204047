#include "config/tables/HallDecoratCfgs.h"

namespace cafe {

void HallDecoratCfgs::Append(std::span<const HallDecorateCfg> appendConfigs) {
    List().insert(List().end(), appendConfigs.begin(), appendConfigs.end());
    GenericDicFromDeserializedList();
}

} // namespace cafe
