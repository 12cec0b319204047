/*
 * Opens bundles and passes on what lies in them, holds the looks of the manager ranks, and books
 * the contract pieces that the player wins. Loading is asynchronous: a request copies its names
 * into a lambda that runs once the bundle is open, under the owner of the caller's callback.
 * AddDebris changes bag and staff at once but merely returns the scene, so the caller picks the
 * moment to play it. That scene ends in ShowUnlockView, which gets its view through the same
 * loading path as the other screens.
 */
#include "branches/SubbranchFactory.h"

#include "branches/Subbranch.h"
#include "branches/managers/SubbranchNewShopManagerUnlockView.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/ExtendScene.h"
#include "core/MAudioManager.h"
#include "goods/bag/BagGoodsOperation.h"
#include "platform/EventCenter.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

GAME_FACTORY(SubbranchFactory);

void SubbranchFactory::Instantiate(std::string_view abName, std::string_view resName, Callback<engine::Node&> onReady) {
    // An empty name ends the request without a callback. ShopManagerProfile::ShowRoom leans on
    // this when it has no room to show.
    if (abName.empty() || resName.empty()) {
        return;
    }
    // The lambda owns copies of both names, because the views may point at nothing by the time the
    // bundle is open.
    const auto make = [ab = std::string(abName), name = std::string(resName), onReady] {
        if (engine::Node* const node = AssetBundleManager::Instance().MakeNode(ab, name)) {
            onReady(*node);
        }
    };
    AssetBundleManager::Instance().LoadAssetbundleAsync(abName, {onReady.Owner(), make});
}

void SubbranchFactory::LoadBundles(std::string_view abName, Callback<> onLoaded) {
    const auto next = [ab = std::string(abName), onLoaded] {
        AssetBundleManager::Instance().LoadAssetbundleAsync(ab, onLoaded);
    };
    // The loads are chained, not started side by side: the second one begins in the callback of
    // the first, so onLoaded runs after both.
    AssetBundleManager::Instance().LoadAssetbundleAsync(Subbranch::ab_global, {onLoaded.Owner(), next});
}

void SubbranchFactory::LoadRes(std::string_view abName, std::string_view resName,
                               Callback<const engine::Picture&> onLoaded) {
    if (abName.empty() || resName.empty()) {
        return;
    }
    const auto load = [ab = std::string(abName), name = std::string(resName), onLoaded] {
        if (const engine::Picture* const picture = AssetBundleManager::Instance().LoadPicture(ab, name)) {
            onLoaded(*picture);
        } else {
            LLog::e("分店", Format("Load Res Fail , abName={},resName={}", ab, name));
        }
    };
    AssetBundleManager::Instance().LoadAssetbundleAsync(abName, {onLoaded.Owner(), load});
}

// On false the caller should drop its action without a message of its own, since the refusal is
// already on the screen.
bool SubbranchFactory::GetTimeOrTell(std::int64_t& now) {
    if (GameDataManager::GetServerTimeStamp(now)) {
        return true;
    }
    UIManager::Refuse("Msg_NoServerTime");
    return false;
}

// ---- ranks

namespace {

struct Rank {
    std::string_view frame, corner;
    Color name;
};
// The rank is the index, so the order of the rows matters: 0 is white, 3 is orange. RankOf takes
// its bound from the size of the array.
constexpr Rank kRanks[] = {
    {"Subbranch_Manager_NormalWhite", "Subbranch_Manager_Debris_icon_White", {1, 1, 1}},
    {"Subbranch_Manager_RareBlue", "Subbranch_Manager_Debris_icon_Blue", {0.31F, 0.65F, 1}},
    {"Subbranch_Manager_EpicPurple", "Subbranch_Manager_Debris_icon_Pink", {0.97F, 0.4F, 0.64F}},
    {"Subbranch_Manager_LegendaryOrange", "Subbranch_Manager_Debris_icon_Orange", {1, 0.55F, 0.27F}},
};
// Stands in for ranks outside the table, such as -1 or 4. Its empty names tell the functions below
// to leave pictures alone.
constexpr Rank kNoRank{"", "", {0, 0, 0, 0}};

const Rank& RankOf(int rank) {
    return rank >= 0 && rank < static_cast<int>(std::size(kRanks)) ? kRanks[rank] : kNoRank;
}

} // namespace

const engine::Picture* SubbranchFactory::LoadSpriteByRank(int rank) {
    const std::string_view frame = RankOf(rank).frame;
    return frame.empty() ? nullptr : AssetBundleManager::Instance().LoadPicture(Subbranch::ab_global, frame);
}

void SubbranchFactory::SetSpriteByLeftTopRank(engine::Image& image, int rank) {
    // An unknown rank leaves the image as it is, so a reused image keeps its earlier corner.
    if (const std::string_view corner = RankOf(rank).corner; !corner.empty()) {
        ExtendClass::SetSprite(&image, corner);
    }
}

Color SubbranchFactory::GetRankColor(int rank) {
    return RankOf(rank).name;
}

// ---- prizes

Callback<> SubbranchFactory::AddDebris(std::string_view goodsID, std::int64_t count, api::PiecesFrom from) {
    const ShopManagerCfg* const manager = SubbranchShopManagerUtility::GetShopManagerConfigByDebrisGoodsID(goodsID);
    if (manager == nullptr) {
        return {};
    }
    const BagGoodsOperation pieces(goodsID);
    SubbranchShopManagerUserData& staff = SubbranchShopManagerUtility::User();
    SubbranchFindShopManagerInfo info{std::string(goodsID), count};
    if (staff.HasShopManagerByID(manager->ID)) {
        // Has to be asked before Add, as it is about what he had without the new pieces.
        info.isSpare = SubbranchShopManagerUtility::HasAllPieces(goodsID);
        pieces.Add(count);
        info.isDebris = true;
        // Gathering sets both this flag and isDoubleDebris, Recruiting sets neither, and other
        // sources set this one alone.
        info.isNormal = from != api::PiecesFrom::Recruiting;
        info.isDoubleDebris = from == api::PiecesFrom::Gathering;
    } else {
        // With a count of 5 he joins the staff and 4 pieces go into the bag, while info.count
        // stays 5 for the scene. The flags stay false, which marks an arrival.
        staff.AddShopManager(manager->ID);
        if (count >= 2) { // the first one is what brought him
            pieces.Add(count - 1);
        }
    }
    // The records are changed by now, whether or not the scene is ever played.
    return [id = manager->ID, info] {
        MAudioManager::Instance().PlaySound("SoundEffect_GetManager");
        ShowUnlockView(id, info);
    };
}

void SubbranchFactory::ShowUnlockView(std::string_view charaID, const SubbranchFindShopManagerInfo& info) {
    const ShopManagerCfg* const manager = GameDataManager::ShopManagerCfgs().FindConfig(charaID);
    if (manager == nullptr) {
        LLog::e("分店", Format("尝试播放解锁动画，但未发现id={}的配置", charaID));
        return;
    }
    using View = SubbranchNewShopManagerUnlockView;
    // The config is captured by pointer, so its table has to stay in place until the view is
    // ready.
    const auto play = [manager, info](View& view) {
        ViewBaseController& content = ViewController::AddStackPop(view.GetNode());
        // Added before Play, so that the event is not missed however soon the scene closes.
        content.onClose.Add([] { EventCenter::SendEvent("NewShopManagerUnlockViewClose"); });
        view.Play(content, *manager, info);
    };
    InstantiateComponent<View>(Subbranch::ab_global, "SubbranchNewShopManagerUnlockView",
                               {GameFactoryManager::Find<SubbranchFactory>(), play});
}

} // namespace cafe
