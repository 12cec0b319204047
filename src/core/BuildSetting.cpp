/*
 * Takes the build's settings from the content, falls back to plain defaults, and lets the marker
 * among the saves turn on the developers' mode as well.
 */
#include "core/BuildSetting.h"

#include "core/ExtendMethods.h"
#include "core/FileUtil.h"
#include "core/JsonUtil.h"
#include "engine/files/Bundles.h"

namespace cafe {

void BuildSetting::InitSetting() {
    BuildSetting setting;
    if (const auto bytes = engine::Bundles::Get().Find("resources", "data", "BuildSet"); bytes && !bytes->empty()) {
        const std::string_view text(reinterpret_cast<const char*>(bytes->data()), bytes->size());
        // Text that doesn't parse leaves `setting` with its defaults, like a missing or empty
        // file.
        setting = JsonUtil::FromJson<BuildSetting>(text).value_or(setting);
    }
    const bool isMarked = ExtendMethods::ToLong(FileUtil::ReadFile("sbc")) == kDeveloperMarker;
    isDB_ = isMarked || setting.db == kDeveloperMarker;
    isAppBundle_ = setting.isAppBundle;
}

} // namespace cafe
