#include "services/analytics/AnalyticsSetting.h"

#include "platform/AndroidJavaClassMgr.h"
#include "platform/Platform.h"
#include "platform/Settings.h"

namespace cafe {

AnalyticsSetting AnalyticsSetting::Read() {
    return Settings::Read<AnalyticsSetting>("Analytics").value_or(AnalyticsSetting());
}

AnalyticsSetting::Package AnalyticsSetting::FindPackage(std::string_view packageId, bool isiOS) const {
    if (isiOS) {
        return {"ios", trackerKeyIOS};
    }
    const std::pair<std::string_view, Package> bySuffix[] = {
        {"", {"toutiao001", trackerKey}},
        {".toutiao002", {"toutiao002", trackerKey002}},
        {".toutiao003", {"toutiao003", trackerKey003}},
        {".kesq", {"kesq", ""}},
    };
    for (const auto& [suffix, package] : bySuffix) {
        if (!mainPackageId.empty() && packageId == mainPackageId + std::string(suffix)) {
            return package;
        }
    }
    return {"corvel", ""};
}

AnalyticsSetting::Package AnalyticsSetting::ThisPackage() const {
    return FindPackage(AndroidJavaClassMgr::Instance().GetPackageName(), Platform::IsiOS);
}

} // namespace cafe
