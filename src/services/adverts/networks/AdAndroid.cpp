#include "services/adverts/networks/AdAndroid.h"

#include "core/LLog.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/Platform.h"

namespace cafe {

std::unique_ptr<AdAndroid> AdAndroid::Create(const std::string& jsonConfig, std::string javaClass) {
    if (!Platform::IsRuntimeAndroid()) {
        return nullptr;
    }
    auto adapter = std::make_unique<AdAndroid>();
    adapter->javaClass_ = std::move(javaClass);
    adapter->Call("init", {jsonConfig});
    return adapter;
}

bool AdAndroid::Call(std::string_view method, const std::vector<std::string>& arguments) const {
    try {
        return AndroidJavaClassMgr::Instance().CallStatic(javaClass_, method, arguments);
    } catch (const std::exception& e) {
        Log::e(javaClass_, e.what());
        return false;
    }
}

} // namespace cafe
