#include "startup/Moments.h"

#include <map>

namespace cafe {

Listeners<>& Moments::Of(Moment moment) {
    static std::map<Moment, Listeners<>> moments; // filled before `main`, in any order of files
    return moments[moment];
}

} // namespace cafe
