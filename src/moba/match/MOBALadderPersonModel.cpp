/*
 * Picks one of a person's four strengths by its kind, so callers needn't know the fields; any
 * other value gives 0.
 */
#include "moba/match/MOBALadderPersonModel.h"

#include "core/kinds/MOBARuneEnum.h"

namespace cafe {

int MOBAUserData_SimulateEnemyArgs::GetAttributeByType(MOBARuneEnum type) const {
    switch (type) {
    case MOBARuneEnum::operation:
        return operation;
    case MOBARuneEnum::support:
        return support;
    case MOBARuneEnum::consciousness:
        return consciousness;
    case MOBARuneEnum::coordination:
        return coordination;
    }
    return 0;
}

} // namespace cafe
