#pragma once

#include "core/Singleton.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <map>

namespace cafe {

// Bundles that the game opens before the hall is entered, in this order.
enum class AssetBundleNames {
    global = 10,
    gamedatas = 20,
    anim = 30,
    textures = 40,
    trxture_esports = 41,
    texture_viproom = 42,
    hallinternetbar = 43,
    pcgameicon = 44,
    pccomponent = 45,
    hallfacilityanimation = 46,
    roleicon = 47,
    sounds = 50,
    prefabs = 60,
    psb = 70,
    psbe = 71,
    particles = 80,
    others = 9999,
};
BOOST_DESCRIBE_ENUM(AssetBundleNames, global, gamedatas, anim, textures, trxture_esports, texture_viproom,
                    hallinternetbar, pcgameicon, pccomponent, hallfacilityanimation, roleicon, sounds, prefabs, psb,
                    psbe, particles, others)

// Those that a feature opens when it needs them.
enum class MMCustomResManifest {
    minigamecommon = 0,
    firstscene = 1,
    startplot = 2,
    archergame = 3,
    fishinggame = 4,
    flyinggame = 5,
    stickgame = 6,
    jumpinggame = 7,
    esportsmoba = 8,
    hardwaregame = 9,
    guidecharacter = 10,
    welcome = 11,
    newmoba = 12,
};
BOOST_DESCRIBE_ENUM(MMCustomResManifest, minigamecommon, firstscene, startplot, archergame, fishinggame, flyinggame,
                    stickgame, jumpinggame, esportsmoba, hardwaregame, guidecharacter, welcome, newmoba)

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
