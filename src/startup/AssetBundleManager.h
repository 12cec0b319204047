#pragma once

#include "core/Singleton.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <map>

namespace cafe {

// Opens bundles by the names that the game has for them, and takes out what is in them. A bundle stays open for the
// whole run. Names of pictures and templates are unique over all bundles, so what any open one has is found.
class AssetBundleManager final : public Singleton<AssetBundleManager> {
public:
    static constexpr bool kOutlivesGame = true;

    // Calls back once, whether or not there is such a bundle: at once when it is open, else in a later frame. Several
    // callers may wait for the same one.
    void LoadAssetbundleAsync(std::string_view abName, Callback<> callback = {});
    // The same for a routine: `co_await AssetBundleManager::ILoadAssetbundleAsync("welcome")`.
    static engine::Routine ILoadAssetbundleAsync(std::string sAbName);
    // One of them was opened and has called back.
    Listeners<const std::string&> onLoadAssetbundleComplete;
    bool IsLoading(std::string_view abName) const;
    bool IsAnyLoading() const;
    // It is open, or known to be missing.
    bool HasAb(std::string_view abName) const;
    // One file without its companions, on this thread: for the first picture.
    bool LoadNow(const std::string& file);
    // Gives back the memory of its pictures. It stays open.
    void Unload(std::string_view abName);
    // The first file that the game can't do without and that was missing or damaged: "hall.pack". Empty: none was.
    const std::string& Lacking() const { return lacking_; }

    // From a bundle that isn't open yet: null, and its loading begins. What is missing is named in the log.
    const engine::Picture* LoadPicture(std::string_view abName, std::string_view assetName);
    // A hidden copy of a template, which bears its name.
    engine::Node* MakeNode(std::string_view abName, std::string_view assetName, engine::Node* parent = nullptr);
    bool HasTemplate(std::string_view assetName) const;

private:
    friend class Singleton<AssetBundleManager>;
    AssetBundleManager() = default;

    struct Ab {
        int filesLeft = 0; // that are still being opened
        std::vector<Callback<>> callbacks;
    };
    void FileCame(const std::string& abName, const std::string& file, bool isOpen);
    void Note(const std::string& file, bool isOpen);
    void Missing(std::string_view abName, std::string_view assetName);

    std::map<std::string, Ab, std::less<>> m_Bundles;
    std::string lacking_;
};

} // namespace cafe
