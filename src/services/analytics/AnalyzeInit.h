#pragma once

#include "platform/Platform.h"

namespace cafe {

// Starts the optional analytics and the crash reporter when `VexSDK` starts, each if it is set up and built in.
class AnalyzeInit {
public:
    static void Init();

    static void TalkingDataInit(bool isBuiltIn = Platform::IsTalkingData);
    static void UmengInit();
    static void BeaconInit();
    static void InitBugly(bool isBuiltIn = Platform::IsBugly);
};

} // namespace cafe
