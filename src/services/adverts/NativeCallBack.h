#pragma once

#include "core/MonoSingleton.h"

namespace cafe {

// Where a phone's native advert classes report: they know this node and these methods by name. Main thread only.
class NativeCallBack final : public MonoSingleton<NativeCallBack> {
public:
    static constexpr bool kOutlivesGame = true;
    static constexpr const char* PathInHierarchy = "Vex_SDK/NativeCallBack";

    void InterstitialClose(const std::string&);
    void RewardClose(const std::string&);
    // The film was seen. It counts unless the flag is "false" or "0".
    void RewardCallBack(const std::string& flag);
    void InitCallBack(const std::string& text);
    void AdLog(const std::string& text);
};

} // namespace cafe
