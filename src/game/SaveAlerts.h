#pragma once

#include "engine/time/Routine.h"

namespace cafe {

// Tells the player, in the middle of the screen, when saving keeps failing, when a record was lost, and which game he
// has after he asked for the cloud's. Never ends.
engine::Routine ShowSaveAlerts();

} // namespace cafe
