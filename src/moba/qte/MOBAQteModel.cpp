/*
 * Starts a round as neither running nor won, and lets only the first Finish of it count.
 */
#include "moba/qte/MOBAQteModel.h"

#include <utility>

namespace cafe {

void MOBAQteModel::Reset() {
    isGameRunning = isGameWin = false;
}

void MOBAQteModel::Finish(bool isWin, float resultDelay) {
    if (std::exchange(isGameRunning, false)) {
        // Set before the callback, since the controller reads it there.
        isGameWin = isWin;
        onFinish(resultDelay);
    }
}

} // namespace cafe
