/*
 * Writes property values as text and whole lists as a JSON object, keeping the order of the list.
 * `PropertiesJson` relies on `PropertyText` for each value and only decides about the quotes.
 */
#include "services/analytics/Properties.h"

#include "core/JsonUtil.h"
#include "core/TimeHelper.h"

namespace cafe {

std::string PropertyText(const PropertyValue& value) {
    return std::visit(
        []<class T>(const T& each) {
            if constexpr (std::is_same_v<T, UtcTime>) {
                const std::optional<std::tm> date = DateTimeExtension::ToDateTime(each.unixSeconds);
                // A time that can't be turned into a date becomes an empty text.
                return date ? DateTimeExtension::ToText(*date, "%Y-%m-%dT%H:%M:%SZ") : std::string();
            } else {
                return Format("{}", each);
            }
        },
        value);
}

std::string PropertiesJson(const Properties& properties) {
    JsonWriter out(false);
    out.Begin('{');
    for (const auto& [key, value] : properties) {
        out.Name(key);
        if (std::holds_alternative<std::string>(value) || std::holds_alternative<UtcTime>(value)) {
            out.Text(PropertyText(value));
        } else {
            // Numbers and bools go in without quotes, so that a reader gets them as numbers and
            // bools.
            out.Raw(PropertyText(value));
        }
    }
    out.End('}');
    return out.Take();
}

} // namespace cafe
