/*
 * Holds only the save registration; this record has no logic here.
 */
#include "branches/records/SubbranchStoreFrontAwardUserData.h"

#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(SubbranchStoreFrontAwardUserData);

} // namespace cafe
