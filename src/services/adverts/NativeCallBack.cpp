/*
 * Passes on what native advert code reports by class and method name: the two closes and the
 * reward become EventCenter events, the other two only a line in the log. The NATIVE_ANSWER lines
 * tie the methods to those names, so renaming a method here cuts off its caller on the phone's
 * side.
 */
#include "services/adverts/NativeCallBack.h"

#include "core/LLog.h"
#include "platform/EventCenter.h"
#include "platform/NativeAnswers.h"

#include <boost/algorithm/string/predicate.hpp>

namespace cafe {

NATIVE_ANSWER("NativeCallBack", NativeCallBack, InterstitialClose);
NATIVE_ANSWER("NativeCallBack", NativeCallBack, RewardClose);
NATIVE_ANSWER("NativeCallBack", NativeCallBack, RewardCallBack);
NATIVE_ANSWER("NativeCallBack", NativeCallBack, InitCallBack);
NATIVE_ANSWER("NativeCallBack", NativeCallBack, AdLog);

void NativeCallBack::InterstitialClose(const std::string&) {
    EventCenter::SendEvent(EventCenterName::InterstitialClose);
}

void NativeCallBack::RewardClose(const std::string&) {
    EventCenter::SendEvent(EventCenterName::RewardClose);
}

void NativeCallBack::RewardCallBack(const std::string& flag) {
    // The case of "false" doesn't matter: "False" gives false, while "1" and "yes" both give true.
    const bool isVerified = flag != "0" && !boost::algorithm::iequals(flag, "false");
    EventCenter::SendEvent(EventCenterName::RewardComplete, std::any(isVerified));
}

void NativeCallBack::InitCallBack(const std::string& text) {
    Log::i("===InitCallBack:" + text);
}

void NativeCallBack::AdLog(const std::string& text) {
    Log::i("[NativeLog]" + text);
}

} // namespace cafe
