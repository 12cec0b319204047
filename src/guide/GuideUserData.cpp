/*
 * Looks up and marks tutorials by name in a saved list, where a missing entry and one with
 * HasGuide false both mean unseen.
 */
#include "guide/GuideUserData.h"

#include "startup/saves/SaveRecord.h"

#include <algorithm>

namespace cafe {

SAVE_RECORD(GuideUserData);

const GuideCompleteData* GuideUserData::FindGuideData(std::string_view name) const {
    // Searched from the back, so that the later entry is met first.
    const auto found = std::find_if(_GuideCompleteDatas.rbegin(), _GuideCompleteDatas.rend(),
                                    [&](const GuideCompleteData& each) { return each.GuideType == name; });
    return found != _GuideCompleteDatas.rend() ? &*found : nullptr;
}

bool GuideUserData::HasGuide(std::string_view name) const {
    const GuideCompleteData* const data = FindGuideData(name);
    return data != nullptr && data->HasGuide;
}

void GuideUserData::SetGuideComplete(std::string_view name) {
    // Dropping all entries of that name leaves exactly one.
    std::erase_if(_GuideCompleteDatas, [&](const GuideCompleteData& each) { return each.GuideType == name; });
    _GuideCompleteDatas.push_back({std::string(name), true});
}

} // namespace cafe
