#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

struct GuideCompleteData {
    std::string GuideType; // the name of a GuideGroupType
    bool HasGuide = false;

    RECORD(GuideCompleteData, GuideType, HasGuide)
};

// The tutorials that the player has behind him. One that was cut short leaves no trace, and begins anew.
struct GuideUserData final : BaseUserData<GuideUserData> {
    // Of two entries with one name the later counts.
    const GuideCompleteData* FindGuideData(std::string_view name) const;
    bool HasGuide(std::string_view name) const;
    // Whoever calls this saves.
    void SetGuideComplete(std::string_view name);

    std::vector<GuideCompleteData> _GuideCompleteDatas;

    RECORD(GuideUserData, _GuideCompleteDatas)
};

} // namespace cafe
