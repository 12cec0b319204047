#pragma once

#include "services/adverts/networks/AdTable.h"

namespace cafe {

// Chooses the network for a format that stays on the screen until it is hidden: any ready one, at random.
class AdBanner final {
public:
    struct Shape {
        std::string_view name; // in the log
        AdTable::Question isReady;
        void (IAdInterface::*show)(ADTYPE);
        void (IAdInterface::*hide)();
    };
    static const Shape kBottom, kCube, kExpressFeed;

    AdBanner(const AdTable& table, const Shape& shape) : table_(table), shape_(shape) {}

    AdReadiness IsReady(ADTYPE kind) const { return table_.Readiness(kind, shape_.isReady); }
    // Shows that network's, when it is ready.
    void Show(ADTYPE kind) const;
    // Whichever network shows one.
    void Hide() const;

private:
    bool BannerShow(ADTYPE kind) const;

    const AdTable& table_;
    const Shape& shape_;
};

} // namespace cafe
