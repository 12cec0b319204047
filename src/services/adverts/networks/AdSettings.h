#pragma once

#include "core/ClassName.h"
#include "platform/Settings.h"
#include "services/adverts/networks/IAdInterface.h"

#include <span>

namespace cafe {

// Reads what a network knows the game by: settings "VexSDK/PLATFORM/CHANNEL/NAME". What is missing is named in the log;
// only developers also get an alert. The values are keys and are never logged.
class AdSettings final {
public:
    // `json` receives the record as text, for the network's native side; "{}" when there is none.
    template <class T>
    static std::optional<T> GetConfig(std::string_view assetName, std::string& json) {
        const std::optional<std::string> path = FindAsset(ClassName(typeid(T)), assetName);
        std::optional<T> record = path ? Settings::Read<T>(*path) : std::nullopt;
        json = record ? JsonUtil::ToJson(*record) : "{}";
        return record;
    }
    // Complains when one of a network's ids is empty.
    static void CheckID(ADTYPE kind, std::span<const std::string> ids);

private:
    static std::optional<std::string> FindAsset(std::string_view typeName, std::string_view assetName);
    static void Complain(const std::string& message);
};

} // namespace cafe
