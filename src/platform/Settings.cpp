/*
 * Finds the text of a record by its name: one given by Set comes before the packed one, and for an
 * unknown name Text returns an empty text, which Read turns into none.
 */
#include "platform/Settings.h"

#include "engine/files/Bundles.h"

namespace cafe {

bool Settings::Has(const std::string& name) const {
    return set_.contains(name) || engine::Bundles::Get().Find("resources", "data", name);
}

std::string Settings::Text(const std::string& name) const {
    if (const auto found = set_.find(name); found != set_.end()) {
        return found->second;
    }
    const auto bytes = engine::Bundles::Get().Find("resources", "data", name);
    if (!bytes) {
        Log::w("settings", "there is no " + name);
        return "";
    }
    // The length goes along because the text is raw bytes, with no closing zero to rely on.
    return {reinterpret_cast<const char*>(bytes->data()), bytes->size()};
}

} // namespace cafe
