#pragma once

#include "core/Common.h"
#include "engine/draw/Picture.h"

#include <span>

namespace cafe {

// Something out of a bundle: a picture, or the bytes of any other kind.
struct AssetObject {
    const engine::Picture* picture = nullptr;
    std::span<const std::byte> bytes;

    explicit operator bool() const { return picture != nullptr || bytes.data() != nullptr; }
};

// How the bundles of this platform are opened.
class IAssetInterface : public Object {
public:
    virtual bool IsAnyLoading() const = 0;
    virtual bool IsLoading(const std::string& sAbName) const = 0;
    virtual bool HasAb(const std::string& abName) const = 0;
    // One of the two is called, once; at once when the bundle is open. Several may wait for the same one.
    virtual void LoadABAsync(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) = 0;
    // The same, but it fails at once while somebody else is opening that bundle.
    virtual void LoadAB(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) = 0;
    // From that bundle, else from any that is open. `tType` is "Sprite" or another kind of `engine::BundleFile`.
    virtual AssetObject LoadAsset(const std::string& sAbName, const std::string& assetName,
                                  const std::string& tType) = 0;
    virtual void Unload(const std::string& sAbName, bool unloadAll) = 0;
    virtual void Update() = 0; // each frame
    virtual std::vector<std::string> GetLoadedABNames() const = 0;
    // From now on that name stands for this open bundle.
    virtual void RegisterAB(const std::string& abName, const std::string& bundle) = 0;
};

} // namespace cafe
