#include "pack/Kinds.h"

#include "engine/base/Log.h"
#include "pack/Bundle.h"
#include "pack/ContentError.h"
#include "pack/Files.h"
#include "pack/Picture.h"
#include "pack/Sound.h"
#include "pack/Tables.h"
#include "pack/Yaml.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace pack {
namespace {

using engine::Doc;

std::vector<Asset> BuildPicture(const Source& source, const Art& art) {
    const Svg svg = ReadSvg(source.text, source.name, art.Icons(), art.Parts(), art.Defs());
    return {PackPicture(source.AssetName(), 1, Draw(svg))};
}

// Only a part of other pictures: nobody sees it by itself.
std::vector<Asset> BuildPart(const Source&, const Art&) {
    return {};
}

// The names at the top of a file, each with what belongs to it.
std::vector<Doc::Member> ReadNames(const Source& source) {
    Doc names = ReadYamlText(source.text, source.name);
    if (!names.IsMap() && !names.IsNull()) {
        throw ContentError(source.name, names.Line(), "names with values are expected here");
    }
    return std::move(names.Members());
}

// coin: coin, or coin: {icon: coin, size: 64}
Asset BuildIcon(const std::string& name, const Doc& value, const Art& art) {
    std::string icon = value.Text(), size = "64";
    for (const auto& [key, member] : value.Members()) {
        if (key != "icon" && key != "size") {
            throw ContentError(name, 0, engine::Format("an icon has no \"{}\"", key));
        }
        (key == "icon" ? icon : size) = member.Text();
    }
    const std::string text =
        engine::Format("<svg width=\"{}\" height=\"{}\"><icon name=\"{}\" size=\"{}\"/></svg>", size, size, icon, size);
    return PackPicture(name, value.Line(), Draw(ReadSvg(text, name, art.Icons(), {}, {})));
}

std::vector<Asset> BuildIcons(const Source& source, const Art& art) {
    std::vector<Asset> assets;
    for (const auto& [name, value] : ReadNames(source)) {
        try {
            assets.push_back(BuildIcon(name, value, art));
        } catch (const ContentError& e) {
            throw ContentError(source.name, value.Line(), e.reason);
        }
    }
    return assets;
}

// A file holds several: each name at its top is one asset.
std::vector<Asset> BuildDocs(const Source& source, const std::string& kind) {
    std::vector<Asset> assets;
    for (const auto& [name, value] : ReadNames(source)) {
        assets.push_back({kind, name, value.Line(), value.Pack()});
    }
    return assets;
}

std::vector<Asset> BuildScreens(const Source& source, const Art&) {
    return BuildDocs(source, "screen");
}
std::vector<Asset> BuildAnimations(const Source& source, const Art&) {
    return BuildDocs(source, "animation");
}

// Each text by itself, for looking it up by its id: a list, also for one that is the same in all languages.
// BuildTexts checks them.
std::vector<Asset> BuildWords(const Source& source, const Art&) {
    std::vector<Asset> assets;
    for (const auto& [name, value] : ReadNames(source)) {
        Doc texts = value.IsText() ? Doc::MakeList({value}) : value;
        texts.SetPlace(value.File(), value.Line());
        assets.push_back({"text", name, value.Line(), texts.Pack()});
    }
    return assets;
}

std::vector<Asset> BuildSounds(const Source& source, const Art&) {
    return {{"sound", source.AssetName(), 1, BuildSound(source.file)}};
}

// Settings, named by their path: "VexSDK/VexSDKSetting". The game gets them without the comments.
std::vector<Asset> BuildSettings(const Source& source, const Art&) {
    const std::string text = nlohmann::ordered_json::parse(source.text, nullptr, true, true).dump();
    const auto bytes = std::as_bytes(std::span(text));
    std::string name = source.name.substr(source.name.find("/settings/") + 10);
    name.resize(name.size() - source.kind->ending.size());
    return {{"data", std::move(name), 1, {bytes.begin(), bytes.end()}}};
}

// Slow ones first, so that the last core isn't left alone with them.
constexpr Kind kKinds[] = {
    {"sounds", ".fx.abc", BuildSounds, ""},
    {"sounds", ".abc", BuildSounds, ""},
    {"sounds", ".fx.yaml", BuildSounds, ""},
    {"art", ".icons.yaml", BuildIcons, ""},
    {"art", ".part.svg", BuildPart, ""},
    {"art", ".svg", BuildPicture, ""},
    {"screens", ".yaml", BuildScreens, ""},
    {"animations", ".yaml", BuildAnimations, ""},
    {"texts", ".yaml", BuildTexts, "resources"},
    {"texts", ".yaml", BuildWords, "global"},
    {"tables", ".yaml", BuildTable, "resources"}, // or where TableBundle says
    {"settings", ".json", BuildSettings, "resources"},
};

} // namespace

Art::Art(std::filesystem::path icons, const std::filesystem::path& defs, std::string defsName)
    : icons_(std::move(icons)), defsName_(std::move(defsName)) {
    if (std::filesystem::exists(defs)) {
        defsText_ = ReadFile(defs);
    }
    key_ = Hash(defsText_, icons_.Key());
}

const SharedDefs& Art::Defs() const {
    std::call_once(read_, [this] {
        if (!defsText_.empty()) {
            defs_ = ReadDefs(defsText_, defsName_, icons_);
        }
    });
    return defs_;
}

std::string Source::AssetName() const {
    std::string asset = file.filename();
    asset.resize(asset.size() - kind->ending.size());
    return asset;
}

std::span<const Kind> Kinds() {
    return kKinds;
}

Asset WhitePicture(const Art& art) {
    static const std::string kText = R"(<svg width="4" height="4"><rect width="4" height="4" fill="#fff"/></svg>)";
    return PackPicture("white", 0, Draw(ReadSvg(kText, "white", art.Icons(), {}, {})));
}

} // namespace pack
