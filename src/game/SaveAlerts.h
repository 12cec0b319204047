#pragma once

#include "engine/time/Routine.h"

namespace cafe {

// Tells the player, in the middle of the screen, when saving keeps failing and when a record was lost. Never ends.
engine::Routine ShowSaveAlerts();

} // namespace cafe
