#pragma once

#include "api/Feature.h"

namespace cafe::api {

// Films and banners.
struct Adverts : Feature<Adverts> {
    // A screen opens, or closes, that has room for a banner beside it.
    virtual void ShowBanner_H5() const = 0;
    virtual void HideBanner_H5() const = 0;
};

} // namespace cafe::api
