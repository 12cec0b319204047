#include "platform/assets/AssetMobile.h"

#include "core/LLog.h"
#include "engine/files/Bundles.h"

namespace cafe {
namespace {

AssetObject FindIn(const std::string& bundle, const std::string& assetName, const std::string& tType) {
    const engine::Bundles& bundles = engine::Bundles::Get();
    if (tType == "Sprite") {
        return {bundles.FindPicture(bundle, assetName), {}};
    }
    return {nullptr, bundles.Find(bundle, tType, assetName).value_or(std::span<const std::byte>())};
}

} // namespace

void AssetMobile::LoadABAsync(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) {
    if (HasAb(sAbName)) {
        onComplete();
        return;
    }
    const auto [place, isNew] = requests_.try_emplace(sAbName);
    place->second.onComplete.Add(std::move(onComplete));
    place->second.onFailed.Add(std::move(onFailed));
    if (!isNew) {
        Log::i(Format("=={} 正在加载中...", sAbName));
        return;
    }
    engine::Bundles::Get().Load(sAbName, {this, [this, sAbName](bool isOpen) {
                                              if (const auto request = requests_.find(sAbName);
                                                  request != requests_.end()) {
                                                  request->second.isOpen = isOpen;
                                              }
                                          }});
}

void AssetMobile::LoadAB(const std::string& sAbName, Callback<> onComplete, Callback<> onFailed) {
    if (IsLoading(sAbName)) {
        Log::i(Format("=={} 正在加载中...", sAbName));
        onFailed();
        return;
    }
    LoadABAsync(sAbName, std::move(onComplete), std::move(onFailed));
}

void AssetMobile::Update() {
    std::vector<std::string> finished; // their listeners may ask for more
    for (const auto& [name, request] : requests_) {
        if (request.isOpen) {
            finished.push_back(name);
        }
    }
    for (const std::string& name : finished) {
        const AssetRequest request = requests_.extract(name).mapped();
        if (*request.isOpen) {
            loaded_[name] = name;
            request.onComplete();
        } else {
            Log::e(Format("==AssetBundle [{}] 未能加载成功!", name));
            request.onFailed();
        }
    }
}

AssetObject AssetMobile::LoadAsset(const std::string& sAbName, const std::string& assetName, const std::string& tType) {
    if (assetName.empty()) {
        Log::e("==加载的资源名称为[空]");
        return {};
    }
    const auto loaded = loaded_.find(sAbName);
    if (loaded != loaded_.end()) {
        if (!engine::Bundles::Get().IsLoaded(loaded->second)) {
            Log::e(Format("==缓存的AB资源[{}]为空", sAbName));
            return {};
        }
        if (const AssetObject found = FindIn(loaded->second, assetName, tType)) {
            return found;
        }
    }
    for (const auto& [name, bundle] : loaded_) {
        if (const AssetObject found = FindIn(bundle, assetName, tType)) {
            return found;
        }
    }
    if (loaded == loaded_.end()) {
        Log::e(Format("==AB 资源[{}]还未加载!", sAbName));
    }
    return {};
}

void AssetMobile::Unload(const std::string& sAbName, bool unloadAll) {
    const auto loaded = loaded_.extract(sAbName);
    if (unloadAll && !loaded.empty()) {
        engine::Bundles::Get().PutAway(loaded.mapped());
    }
}

std::vector<std::string> AssetMobile::GetLoadedABNames() const {
    std::vector<std::string> names;
    for (const auto& [name, bundle] : loaded_) {
        names.push_back(name);
    }
    return names;
}

} // namespace cafe
