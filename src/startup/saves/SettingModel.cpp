/*
 * Makes the switches one of the records that are saved.
 */
#include "startup/saves/SettingModel.h"

#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(SettingModel);

} // namespace cafe
