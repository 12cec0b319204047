#include "services/analytics/ConversionTrackers.h"

#include "services/analytics/AnalyzeAsset.h"

namespace cafe {

void GDTActionTrackAdapter::Init() {
    if (const AnalyzeAsset* const config = AnalyzeAsset::GetConfig()) {
        AnalyzeAsset::CheckGDTAction(*config);
    }
}

void BDTrackAdapter::Init() {
    if (const AnalyzeAsset* const config = AnalyzeAsset::GetConfig()) {
        AnalyzeAsset::CheckBDAction(*config);
    }
}

} // namespace cafe
