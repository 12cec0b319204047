#pragma once

#include <string>

namespace cafe {

// Sends somebody on an errand, and takes what he brings back.
class ExpatriatesMissionOperation {
public:
    explicit ExpatriatesMissionOperation(std::string missionID) : mission_(std::move(missionID)) {}

    // False, and nothing changes, while the time isn't agreed on or an errand runs already.
    bool AcceptMission() const;
    // False, and nothing is given, when it isn't running or its time isn't over.
    bool CompleteMission() const;

private:
    std::string mission_;
};

} // namespace cafe
