#pragma once

#include "platform/assets/IAssetInterface.h"

#include <map>
#include <optional>

namespace cafe {

// Bundles from the folder of the packed content. Their answers come with `Update`.
class AssetMobile final : public IAssetInterface {
public:
    bool IsAnyLoading() const override { return !requests_.empty(); }
    bool IsLoading(const std::string& sAbName) const override { return requests_.contains(sAbName); }
    bool HasAb(const std::string& abName) const override { return loaded_.contains(abName); }
    void LoadABAsync(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) override;
    void LoadAB(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) override;
    AssetObject LoadAsset(const std::string& sAbName, const std::string& assetName, const std::string& tType) override;
    void Unload(const std::string& sAbName, bool unloadAll) override;
    void Update() override;
    std::vector<std::string> GetLoadedABNames() const override;
    void RegisterAB(const std::string& abName, const std::string& bundle) override { loaded_[abName] = bundle; }

private:
    struct AssetRequest {
        Listeners<> onComplete, onFailed;
        std::optional<bool> isOpen; // none until the file was read
    };

    std::map<std::string, AssetRequest> requests_;
    std::map<std::string, std::string> loaded_; // which bundle it is
};

} // namespace cafe
