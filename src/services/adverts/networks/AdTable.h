#pragma once

#include "services/adverts/networks/IAdInterface.h"

#include <memory>
#include <span>

namespace cafe {

class AdBase;

struct AdReadiness {
    bool ready = false;
    std::string names; // of all ready networks, whichever was asked for: "A_GDT,A_Auto,"
};

// The registered networks, one of a kind, in the order of their registration.
class AdTable final {
public:
    // Has this network an advert of a certain format?
    using Question = bool (*)(AdBase&);

    AdTable();
    ~AdTable();

    // The caller has made sure that the kind is new.
    void Add(std::unique_ptr<AdBase> ad);
    AdBase* Find(ADTYPE kind) const;
    auto begin() const { return networks_.begin(); }
    auto end() const { return networks_.end(); }

    // The network of that kind when it is ready; for `A_Auto` and `A_Config` the first one that is.
    AdBase* FindReady(ADTYPE kind, Question isReady) const;
    AdReadiness Readiness(ADTYPE kind, Question isReady) const;
    // The favourites for the system's language, followed by every other registered kind.
    std::vector<ADTYPE> Order(std::span<const ADTYPE> chinese, std::span<const ADTYPE> other) const;

    static bool IsSimplifiedChinese();

private:
    std::vector<std::unique_ptr<AdBase>> networks_;
};

} // namespace cafe
