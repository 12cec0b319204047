/*
 * Finds the largest upper bound among the rows' rank ranges.
 */
#include "config/tables/NewMOBALadderEnemyCfgs.h"

#include "core/ExtendMethods.h"

namespace cafe {

std::int64_t NewMOBALadderEnemyCfgs::MaxRank() const {
    std::int64_t last = 0;
    for (const NewMOBALadderEnemyCfg& band : DesList()) {
        // A range of 11 and 20 counts as 20; without exactly two entries a row counts as 0.
        last = std::max(last, band.ranking_size() == 2 ? ExtendMethods::ToLong(band.ranking(1)) : 0);
    }
    return last;
}

} // namespace cafe
