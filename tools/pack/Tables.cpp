/*
 * Turns content sources into the data assets the game loads. A table goes one of two ways: if its
 * name is in kBranchTables it stays JSON, otherwise that JSON is parsed into the protobuf message
 * of the same name and serialized. Both ways share TableJson, which has ReadTable check the
 * records against a shape. Texts skip the JSON and fill protobuf rows directly. JoinTables then
 * merges assets of one name, which sources of the same texts folder produce.
 */
#include "pack/Tables.h"

#include "config/branch/BranchPKCfg.h"
#include "config/branch/EnemyShopMgrCfg.h"
#include "config/branch/PKDebrisPoolCfg.h"
#include "config/branch/ShopManagerCfg.h"
#include "config/branch/ShopManagerDebrisCfg.h"
#include "config/branch/StorefrontCfg.h"
#include "config/branch/SubbranchAssetsCfg.h"
#include "config/branch/SubbranchCfg.h"
#include "config/branch/SubbranchSettingsCfg.h"
#include "cvgame/PB_OtherLanguages.pb.h"
#include "engine/base/Log.h"
#include "pack/ContentError.h"
#include "pack/TableReader.h"
#include "pack/Yaml.h"

#include <algorithm>
#include <google/protobuf/util/json_util.h>

namespace pack {
namespace {

using engine::Doc;
using engine::Format;

// The branch stores' tables are JSON texts with one list.
struct BranchTable {
    // `name` is compared with the source's asset name; `list` is the key that holds the records in
    // the JSON.
    std::string_view name, list;
    // A function, not a shape, so the array can be constexpr and a shape is built just for the
    // table at hand.
    RecordShape (*shape)();
};
constexpr BranchTable kBranchTables[] = {
    {"SubbranchCfgs", "subbranchCfgs", ShapeOf<cafe::SubbranchCfg>},
    {"StorefrontCfgs", "storefrontCfgs", ShapeOf<cafe::StorefrontCfg>},
    {"SubbranchSettingsCfgs", "subbranchSettingsCfgs", ShapeOf<cafe::SubbranchSettingsCfg>},
    {"SubbranchAssetsCfgs", "subbranchAssetsCfgs", ShapeOf<cafe::SubbranchAssetsCfg>},
    {"ShopManagerCfgs", "shopManagerCfgs", ShapeOf<cafe::ShopManagerCfg>},
    {"ShopManagerDebrisCfgs", "shopManagerDebrisCfgs", ShapeOf<cafe::ShopManagerDebrisCfg>},
    {"EnemyShopMgrCfgs", "enemyShopMgrCfgs", ShapeOf<cafe::EnemyShopMgrCfg>},
    {"BranchPKCfgs", "branchPKCfgs", ShapeOf<cafe::BranchPKCfg>},
    {"PKDebrisPoolCfgs", "pKDebrisPoolCfgs", ShapeOf<cafe::PKDebrisPoolCfg>},
};

// Null means the table isn't one of the branch stores' and has to be a protobuf message. Otherwise
// the pointer is into the static array and stays valid.
const BranchTable* FindBranchTable(const std::string& name) {
    const auto found = std::find_if(std::begin(kBranchTables), std::end(kBranchTables),
                                    [&](const BranchTable& table) { return table.name == name; });
    return found == std::end(kBranchTables) ? nullptr : found;
}

Asset MakeAsset(std::string name, std::string_view content) {
    const auto bytes = std::as_bytes(std::span(content));
    return {"data", std::move(name), 1, {bytes.begin(), bytes.end()}};
}

// A table is one object with one list.
std::string TableJson(std::string_view listName, const Doc& table, const RecordShape& shape) {
    // Doubled braces are literal ones in the format: listName "storefrontCfgs" gives
    // {"storefrontCfgs":[...]}.
    return Format(R"({{"{}":{}}})", listName, ReadTable(table, shape));
}

// Finds the message by name at run time, so a new table needs no code here: StaffCfgs looks for
// PB_StaffCfgs. The lookup covers just the proto file that also declares PB_OtherLanguages.
Asset BuildMessage(const Source& source, const std::string& name, const Doc& table) {
    const auto* message = PB_OtherLanguages::descriptor()->file()->FindMessageTypeByName("PB_" + name);
    if (message == nullptr) {
        throw ContentError(source.name, 0, Format("there is no table {}", name));
    }
    // The message's first declared field has to be its list of records; its name becomes the JSON
    // key and its element type gives the shape.
    const auto& list = *message->field(0);
    const std::string json = TableJson(list.name(), table, ShapeOf(*list.message_type()));

    const std::unique_ptr<google::protobuf::Message> records(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(message)->New());
    const auto status = google::protobuf::util::JsonStringToMessage(json, records.get());
    if (!status.ok()) {
        // The status speaks of the generated JSON, whose positions mean nothing in the source, so
        // no line is given.
        throw ContentError(source.name, 0, status.ToString());
    }
    return MakeAsset("ProtobufData/" + name, records->SerializeAsString());
}

// Chinese first; without a list it is the same text everywhere.
Multi_Language_Text ReadText(const Source& source, const std::string& id, const Doc& value) {
    constexpr int kLanguages = 7, kFirst = 2; // field 1 is the id
    Multi_Language_Text text;
    text.set_id(id);
    // A single text is repeated seven times, so the loop below fills the same fields either way.
    const std::vector<Doc> texts =
        value.IsText() ? std::vector<Doc>(static_cast<std::size_t>(kLanguages), value) : value.Items();
    // In a bracketed list an unquoted comma splits a text: seven texts with one such comma arrive
    // as eight.
    if (texts.size() != kLanguages) {
        throw ContentError(source.name, value.Line(),
                           Format("{} has {} texts for {} languages{}", id, texts.size(), kLanguages,
                                  texts.size() > kLanguages ? "; one with a comma needs quotes" : ""));
    }
    int field = kFirst;
    for (const Doc& one : texts) {
        // An unquoted "Note: cheap" in a list is read as a map, not as a text.
        if (!one.IsText()) {
            throw ContentError(source.name, one.Line(),
                               Format("{} needs a text for each language; one with a colon needs quotes", id));
        }
        // The order in the list decides the language: the first text goes to field 2, the seventh
        // to field 8.
        text.GetReflection()->SetString(&text, text.GetDescriptor()->FindFieldByNumber(field++), one.Text());
    }
    return text;
}

} // namespace

// The two forms are named differently too: a branch table keeps its plain name, a protobuf one
// gets "ProtobufData/" in front.
std::vector<Asset> BuildTable(const Source& source, const Art&) {
    const std::string name = source.AssetName();
    const Doc table = ReadYamlText(source.text, source.name);
    if (const BranchTable* branch = FindBranchTable(name)) {
        return {MakeAsset(name, TableJson(branch->list, table, branch->shape()))};
    }
    return {BuildMessage(source, name, table)};
}

std::vector<Asset> BuildTexts(const Source& source, const Art&) {
    const Doc texts = ReadYamlText(source.text, source.name);
    // An empty file is null and allowed; it gives a table without rows.
    if (!texts.IsMap() && !texts.IsNull()) {
        throw ContentError(source.name, texts.Line(), "ids with texts are expected here");
    }
    PB_OtherLanguages rows; // on disk all three look alike
    for (const auto& [id, value] : texts.Members()) {
        *rows.add_otherlanguages() = ReadText(source, id, value);
    }
    // The folder in the source's name picks the table; whatever is in neither view nor guide goes
    // to OtherLanguages.
    const auto isIn = [&](const char* folder) { return source.name.find(folder) != std::string::npos; };
    const char* table = isIn("texts/view") ? "ViewLanguage" : isIn("texts/guide") ? "GuideLanguages" : "OtherLanguages";
    return {MakeAsset(std::string("ProtobufData/") + table, rows.SerializeAsString())};
}

std::string TableBundle(const std::string& table) {
    return FindBranchTable(table) != nullptr ? "gamedatas" : "resources";
}

bool IsTablePiece(const Asset& asset) {
    return asset.kind == "data";
}

// Appending bytes is enough because protobuf reads serialized messages put end to end as one
// message, with their repeated fields joined. This doesn't hold for JSON. Pieces named a, b, a
// become a, b, with the third's rows behind those of the first.
void JoinTables(std::vector<Asset>& assets) {
    for (auto asset = assets.begin(); asset != assets.end();) {
        // Searches just the assets before this one, so the result is `asset` itself when it is the
        // first of its name or no table piece.
        const auto first = std::find_if(assets.begin(), asset, [&](const Asset& other) {
            return IsTablePiece(*asset) && IsTablePiece(other) && other.name == asset->name;
        });
        if (first == asset) {
            ++asset;
            continue;
        }
        first->bytes.insert(first->bytes.end(), asset->bytes.begin(), asset->bytes.end());
        // Erasing moves the later assets up and gives the next one, so there is no ++ here.
        // `first` lies before the gap and isn't disturbed.
        asset = assets.erase(asset);
    }
}

} // namespace pack
