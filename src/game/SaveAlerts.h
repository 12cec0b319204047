#pragma once

#include "engine/time/Routine.h"

namespace cafe {

// Tells the player, in the middle of the screen, when a record was lost, which game he has after he asked for the
// cloud's, and each minute while saving fails. Never ends.
engine::Routine ShowSaveAlerts();

} // namespace cafe
