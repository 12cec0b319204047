/*
 * Adds rows behind the hall's; hallCount_ stays, so VipDecorates shows them.
 */
#include "config/tables/HallDecoratCfgs.h"

namespace cafe {

void HallDecoratCfgs::Append(std::span<const HallDecorateCfg> appendConfigs) {
    Join(appendConfigs);
    GenericDicFromDeserializedList();
}

} // namespace cafe
