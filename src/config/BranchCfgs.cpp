/*
 * Finds a store table's text in the bundle, deciphers it where needed, reads its one list and
 * hands that to the base, which indexes it.
 */
#include "config/BranchCfgs.h"

#include "config/branch/BranchPKCfg.h"
#include "config/branch/EnemyShopMgrCfg.h"
#include "config/branch/PKDebrisPoolCfg.h"
#include "config/branch/ShopManagerCfg.h"
#include "config/branch/ShopManagerDebrisCfg.h"
#include "config/branch/StorefrontCfg.h"
#include "config/branch/SubbranchAssetsCfg.h"
#include "config/branch/SubbranchCfg.h"
#include "config/branch/SubbranchSettingsCfg.h"
#include "core/JsonUtil.h"
#include "core/SecretHelper.h"
#include "engine/files/Bundles.h"

namespace cafe {

template <class TValue>
void BranchCfgs<TValue>::Init() {
    // typeid sees the real class of the table even here in the base, so each table finds its file
    // by its own name.
    const std::string name = ClassName(typeid(*this));
    const auto bytes = engine::Bundles::Get().Find("gamedatas", "data", name);
    if (!bytes) {
        engine::log::WriteLine(engine::log::Level::Error, "$Load " + name + " Fail");
        return;
    }
    std::string text(reinterpret_cast<const char*>(bytes->data()), bytes->size());
    // A plain text has to begin with the brace itself; even a space before it would send the text
    // to be deciphered.
    if (!text.starts_with('{')) {
        text = SecretHelper::AESDecrypt(text);
    }
    std::string listName = name;
    // "SubbranchCfgs" looks for "subbranchCfgs"; the first letter must be a capital.
    listName[0] += 'a' - 'A';
    std::optional<std::vector<TValue>> list;
    const auto read = [&](JsonValue table) {
        // Without that list the text isn't broken, but the table counts as unread.
        if (const std::optional<JsonValue> rows = table.Find(listName)) {
            detail::Read(*rows, list.emplace());
        }
    };
    isBroken_ = !JsonUtil::ReadInto(text, name, read);
    if (!isBroken_) {
        this->SetList(std::move(list));
        this->AfterLoaded();
    } else {
        this->OnLoadFailAndNew();
    }
}

template class BranchCfgs<BranchPKCfg>;
template class BranchCfgs<EnemyShopMgrCfg>;
template class BranchCfgs<PKDebrisPoolCfg>;
template class BranchCfgs<ShopManagerCfg>;
template class BranchCfgs<ShopManagerDebrisCfg>;
template class BranchCfgs<StorefrontCfg>;
template class BranchCfgs<SubbranchAssetsCfg>;
template class BranchCfgs<SubbranchCfg>;
template class BranchCfgs<SubbranchSettingsCfg>;

} // namespace cafe
