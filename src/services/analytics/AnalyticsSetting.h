#pragma once

#include "core/Common.h"

namespace cafe {

// What the analytics services know this game by. Settings "Analytics"; its keys are never logged.
struct AnalyticsSetting {
    // The game is handed out under several package ids, one for each place that advertises it.
    struct Package {
        std::string channel;
        std::string trackerKey; // of the install tracker; empty: it isn't started
    };

    std::string projectId, receiver; // of the event analytics
    std::string mainPackageId;
    std::string trackerKey, trackerKey002, trackerKey003, trackerKeyIOS;

    static AnalyticsSetting Read();

    Package FindPackage(std::string_view packageId, bool isiOS) const;
    Package ThisPackage() const;

    RECORD(AnalyticsSetting, projectId, receiver, mainPackageId, trackerKey, trackerKey002, trackerKey003,
           trackerKeyIOS)
};

} // namespace cafe
