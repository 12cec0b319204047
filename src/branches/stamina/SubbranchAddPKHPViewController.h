#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/stamina/SubbranchAddPKHPView.h"

namespace cafe {

// Offers stamina for a film, so often a day.
class SubbranchAddPKHPViewController final
    : public SubbranchScreen<SubbranchAddPKHPViewController, SubbranchAddPKHPView> {
public:
    void Open();
    static int FilmsLeft(); // today
    // For a contest. False: there isn't enough, and more is offered.
    bool Pay(int stamina);

private:
    friend class Singleton<SubbranchAddPKHPViewController>;
    SubbranchAddPKHPViewController() = default;

    void Refresh();
    void OnClickFilm();
    void OnWatched();
};

} // namespace cafe
