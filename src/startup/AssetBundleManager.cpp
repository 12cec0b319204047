/*
 * Maps the game's bundle names to pack files, loads those files and looks up pictures and
 * templates in whatever is open. The first request for a bundle makes an entry in m_Bundles with a
 * count of files still to come; FileCame counts down and, at zero, runs the waiting callbacks and
 * then the general listeners. Entries are never removed, so a later request finds the count at
 * zero and calls back at once. Failures of vital files are kept in lacking_ through Note.
 */
#include "startup/AssetBundleManager.h"

#include "core/LLog.h"
#include "engine/Engine.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Templates.h"

namespace cafe {
namespace {

// What comes along with a bundle, or stands in for one that has no file of its own.
struct Companions {
    std::string_view abName;
    std::initializer_list<const char*> files;
};
const Companions kCompanions[] = {
    {"global", {"kit", "ui", "consent"}},
    {"gamedatas", {"resources"}},
    {"textures", {"global"}},
    {"prefabs", {"people", "hall", "goods", "characters", "economy", "mainview", "club"}},
};

// The game can't run without these, nor without any companion. Other bundles hold sounds, pictures and extras.
bool IsVital(std::string_view file) {
    constexpr std::string_view kVital[] = {"firstscene", "gamedatas", "prefabs"};
    // Serves both the array above and, through the projection, each companion list. So "hall" is
    // vital because "prefabs" brings it along, and "global" because "textures" does.
    const auto lists = [&](const auto& files) {
        return std::find(std::begin(files), std::end(files), file) != std::end(files);
    };
    return lists(kVital) || std::ranges::any_of(kCompanions, lists, &Companions::files);
}

// Companions are followed one step only: "textures" gives "textures" and "global", but not "kit",
// "ui" or "consent", which belong to a request for "global".
std::vector<std::string> FilesOf(std::string_view abName) {
    std::vector<std::string> files{std::string(abName)};
    for (const Companions& each : kCompanions) {
        if (each.abName == abName) {
            files.insert(files.end(), each.files.begin(), each.files.end());
        }
    }
    const std::filesystem::path& folder = engine::Engine::Get().Options().content;
    std::erase_if(files, [&](const std::string& file) {
        std::error_code error;
        // A vital file stays in the list even when absent, so that its loading fails and is noted.
        // Others are dropped quietly. The error code keeps exists from throwing; a failed query
        // counts as absent.
        return !IsVital(file) && !std::filesystem::exists(folder / (file + ".pack"), error);
    });
    return files;
}

} // namespace

void AssetBundleManager::LoadAssetbundleAsync(std::string_view abName, Callback<> callback) {
    const auto [place, isNew] = m_Bundles.try_emplace(std::string(abName));
    // A map doesn't move its entries when others are added, which is why the lambda below may hold
    // a reference to the name.
    auto& [name, ab] = *place; // stays in its place, whatever the callbacks ask for
    if (isNew) {
        const std::vector<std::string> files = FilesOf(abName);
        // Set before the first Load, so that FileCame counts down from the full number however
        // soon a file arrives. With no files left in the list it is zero, and the caller is called
        // back at once.
        ab.filesLeft = static_cast<int>(files.size());
        for (const std::string& file : files) {
            engine::Bundles::Get().Load(file,
                                        {this, [this, &name, file](bool isOpen) { FileCame(name, file, isOpen); }});
        }
    }
    if (ab.filesLeft > 0) {
        ab.callbacks.push_back(std::move(callback));
    } else {
        callback();
    }
}

bool AssetBundleManager::LoadNow(const std::string& file) {
    const bool isOpen = engine::Bundles::Get().LoadNow(file);
    Note(file, isOpen);
    return isOpen;
}

void AssetBundleManager::Unload(std::string_view abName) {
    engine::Bundles::Get().PutAway(abName);
}

void AssetBundleManager::Note(const std::string& file, bool isOpen) {
    // Only the first vital failure is kept: if "hall" fails and then "club", this stays
    // "hall.pack".
    if (!isOpen && IsVital(file) && lacking_.empty()) {
        lacking_ = file + ".pack";
    }
}

// The name is taken by value because the routine sleeps between frames, and a reference could
// outlive the caller's string.
engine::Routine AssetBundleManager::ILoadAssetbundleAsync(std::string sAbName) {
    Instance().LoadAssetbundleAsync(sAbName);
    while (Instance().IsLoading(sAbName)) {
        co_await engine::NextFrame{};
    }
}

void AssetBundleManager::FileCame(const std::string& abName, const std::string& file, bool isOpen) {
    // The entry exists already: it is made before any file is asked for.
    Ab& ab = m_Bundles.find(abName)->second;
    Note(file, isOpen);
    if (--ab.filesLeft == 0) {
        // The list is emptied before the calls, so a callback may ask for this bundle again
        // without changing the vector being walked. The count is zero by then, and such a request
        // is answered at once.
        for (const Callback<>& callback : std::exchange(ab.callbacks, {})) {
            callback();
        }
        onLoadAssetbundleComplete(abName);
    }
}

bool AssetBundleManager::IsLoading(std::string_view abName) const {
    const auto found = m_Bundles.find(abName);
    return found != m_Bundles.end() && found->second.filesLeft > 0;
}
bool AssetBundleManager::IsAnyLoading() const {
    return std::any_of(m_Bundles.begin(), m_Bundles.end(), [](const auto& each) { return each.second.filesLeft > 0; });
}
bool AssetBundleManager::HasAb(std::string_view abName) const {
    const auto found = m_Bundles.find(abName);
    return found != m_Bundles.end() && found->second.filesLeft == 0;
}

const engine::Picture* AssetBundleManager::LoadPicture(std::string_view abName, std::string_view assetName) {
    LoadAssetbundleAsync(abName);
    const engine::Picture& picture = engine::Bundles::Get().GetPicture(assetName);
    // The placeholder stands for "not found" and is told apart by its address, so callers get null
    // instead of it.
    if (&picture != &engine::Bundles::Get().Placeholder()) {
        return &picture;
    }
    Missing(abName, assetName);
    return nullptr;
}

engine::Node* AssetBundleManager::MakeNode(std::string_view abName, std::string_view assetName, engine::Node* parent) {
    LoadAssetbundleAsync(abName);
    // Checked right after the request, without waiting: a template from any bundle already open is
    // found, else the caller must try again later.
    if (HasTemplate(assetName)) {
        return &engine::Templates::Get().Make(assetName, parent);
    }
    Missing(abName, assetName);
    return nullptr;
}

bool AssetBundleManager::HasTemplate(std::string_view assetName) const {
    return engine::Templates::Get().Has(assetName);
}

void AssetBundleManager::Missing(std::string_view abName, std::string_view assetName) {
    LLog::e("AssetBundle", Format("加载  {} in [{}] 失败", assetName, abName));
}

} // namespace cafe
