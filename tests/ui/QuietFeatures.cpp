#include "../QuietCafe.h"

// Screens and widgets ask these features, which are no part of this program.
namespace cafe::quiet {
namespace {

ANSWERS(Branches, Branches);
ANSWERS(Decorations, Decorations);
ANSWERS(Goals, Goals);
ANSWERS(Goods, Goods);
ANSWERS(Guide, Guide);
ANSWERS(Matches, Matches);
ANSWERS(Notifications, Notifications);
ANSWERS(VipRoom, VipRoom);

} // namespace
} // namespace cafe::quiet
