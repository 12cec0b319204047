#pragma once

#include "core/MonoSingleton.h"
#include "platform/assets/IAssetInterface.h"

#include <memory>

namespace cafe {

// The maker's own way to bundles, for parts of the SDK that bring theirs. The game asks `AssetBundleManager`.
//
//     Asset::LoadAssetAsync("goods", "coin", "Sprite", {this, &X::Loaded});    void Loaded(const AssetObject& asset)
class Asset final : public MonoSingleton<Asset> {
public:
    static constexpr bool kOutlivesGame = true;

    static IAssetInterface& Loader() { return *Instance().loader_; }

    // Opens several bundles: `callback` once all are open, or `onFailed` once. Empty names don't count.
    static void LoadABAsync(std::vector<std::string> abNames, Callback<> callback, Callback<> onFailed);
    // Nothing, with a line in the log, when it isn't there. Names of bundles are written small.
    static AssetObject LoadAsset(std::string abName, const std::string& assetName, const std::string& tType);
    // Opens the bundle first. A missing picture is a transparent one; nothing when there is no such bundle.
    static void LoadAssetAsync(const std::string& abName, const std::string& assetName, const std::string& tType,
                               Callback<const AssetObject&> callback);

    void OnSingletonInit() override;
    void Step() override { loader_->Update(); }

private:
    std::unique_ptr<IAssetInterface> loader_;
};

// The same for a routine: `const AssetAsyncYieid icon("goods", "coin", "Sprite"); co_await Until([&] { ... });`
class AssetAsyncYieid final : public Object {
public:
    AssetAsyncYieid(const std::string& abName, const std::string& fileName, const std::string& tType);

    bool keepWaiting() const { return !isLoadOk_; }
    const AssetObject& assetObj() const { return assetObj_; }

private:
    AssetObject assetObj_;
    bool isLoadOk_ = false;
};

} // namespace cafe
