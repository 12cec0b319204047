#pragma once

#include "services/adverts/control/AdRandomCtr.h"

#include <functional>

namespace cafe {

// Which network the weights chose last for one format, and how often in a row.
class LookCount final {
public:
    using IsReady = std::function<bool(ADTYPE)>;
    // How the log calls the format.
    struct Words {
        std::string_view run, chosen;
    };

    ADTYPE type = ADTYPE::A_Auto;
    int count = 0;

    // Draws among the ready networks of the list; `A_Auto` when none is. A network that is drawn more than `maxCount`
    // times in a row gives way to a second draw without it, and the count starts again.
    ADTYPE Draw(const AdRandomCtr::List& weights, int maxCount, const IsReady& isReady, const Words& words);

    // The second draw of `Draw`: among all kinds, by fixed weights. `A_Auto` and `A_Config` take part.
    static ADTYPE GetOkExclude(ADTYPE excluded, const IsReady& isReady);

private:
    static int GetAdLoacWeight(ADTYPE kind);
};

} // namespace cafe
