#include "platform/assets/Asset.h"

#include "core/LLog.h"
#include "engine/files/Bundles.h"
#include "platform/assets/AssetMobile.h"

#include <boost/algorithm/string/case_conv.hpp>

namespace cafe {

void Asset::OnSingletonInit() {
    loader_ = std::make_unique<AssetMobile>();
}

void Asset::LoadABAsync(std::vector<std::string> abNames, Callback<> callback, Callback<> onFailed) {
    std::erase(abNames, "");
    if (abNames.empty()) {
        callback();
        return;
    }
    const auto left = std::make_shared<std::size_t>(abNames.size());
    const auto failed = std::make_shared<Callback<>>(std::move(onFailed));
    for (const std::string& name : abNames) {
        const auto opened = [=] {
            if (--*left == 0) {
                callback();
            }
        };
        Loader().LoadABAsync(name, {opened}, {[=] { std::exchange(*failed, {})(); }});
    }
}

AssetObject Asset::LoadAsset(std::string abName, const std::string& assetName, const std::string& tType) {
    boost::algorithm::to_lower(abName);
    const AssetObject asset = Loader().LoadAsset(abName, assetName, tType);
    if (!asset) {
        Log::e(Format("AssetBundle加载 {} [{}]  in AB  [{}]  失败", tType, assetName, abName));
    }
    return asset;
}

void Asset::LoadAssetAsync(const std::string& abName, const std::string& assetName, const std::string& tType,
                           Callback<const AssetObject&> callback) {
    Loader().LoadABAsync(
        abName, {[=] {
            AssetObject asset = LoadAsset(abName, assetName, tType);
            if (!asset && tType == "Sprite") {
                Log::i(Format("===未找到资源[{}] int ABName[{}] 默认使用透明图片代替", assetName, abName));
                asset.picture = &engine::Bundles::Get().GetPicture("TolvexMask_a");
            }
            callback(asset);
        }},
        {[callback] { callback({}); }});
}

AssetAsyncYieid::AssetAsyncYieid(const std::string& abName, const std::string& fileName, const std::string& tType) {
    Asset::LoadAssetAsync(abName, fileName, tType, {this, [this](const AssetObject& asset) {
                                                        assetObj_ = asset;
                                                        isLoadOk_ = true;
                                                    }});
}

} // namespace cafe
