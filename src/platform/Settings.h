#pragma once

#include "core/JsonUtil.h"
#include "core/Singleton.h"

#include <map>

namespace cafe {

// What a build is set up with: its channel, hosts, keys. One JSON text a record, content/settings/NAME.json.
// As delivered no host is named, and the game asks nobody.
class Settings final : public Singleton<Settings> {
public:
    static constexpr bool kOutlivesGame = true;

    // None, with a line in the log, when there is no such text or it can't be read.
    template <class T>
    static std::optional<T> Read(const std::string& name) {
        const std::string text = Instance().Text(name);
        return text.empty() ? std::nullopt : JsonUtil::FromJson<T>(text, name);
    }

    bool Has(const std::string& name) const;
    std::string Text(const std::string& name) const;
    // Instead of what was packed.
    void Set(const std::string& name, std::string json) { set_[name] = std::move(json); }

private:
    std::map<std::string, std::string, std::less<>> set_;
};

} // namespace cafe
