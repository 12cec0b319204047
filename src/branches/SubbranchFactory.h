#pragma once

#include "api/Branches.h"
#include "core/ClassName.h"
#include "engine/draw/Image.h"
#include "goods/Goods.h"
#include "startup/GameFactoryManager.h"
#include "ui/widgets/ViewController.h"

namespace cafe {

// What came of a manager's contract, for the scene that shows it.
struct SubbranchFindShopManagerInfo {
    std::string goodsId;
    std::int64_t count = 0;
    bool isDebris = false;       // he works here already; else these pieces have brought him
    bool isNormal = false;       // from elsewhere than a recruitment
    bool isSpare = false;        // he had all that he will ever need
    bool isDoubleDebris = false; // a film doubles them
};

// Makes the screens of the branch stores, finds their pictures, and gives the player what he wins there.
class SubbranchFactory final : public GameFactory {
public:
    // A hidden copy of a template, or its component of that class. Opens the bundle before; then it takes a while.
    template <class T>
    static void InstantiateComponent(std::string_view abName, std::string_view resName, Callback<T&> onReady) {
        Instantiate(abName, resName, {onReady.Owner(), [onReady, name = std::string(resName)](engine::Node& node) {
                                          if constexpr (std::is_same_v<T, engine::Node>) {
                                              onReady(node);
                                          } else if (T* const screen = node.Get<T>()) {
                                              onReady(*screen);
                                          } else {
                                              LLog::e("分店", Format("{} has no {}", name, ClassName(typeid(T))));
                                              node.Destroy();
                                          }
                                      }});
    }
    // Opens that bundle, and the one with what all its screens share.
    static void LoadBundles(std::string_view abName, Callback<> onLoaded);
    // Nothing happens when there is no such picture.
    static void LoadRes(std::string_view abName, std::string_view resName, Callback<const engine::Picture&> onLoaded);

    // The agreed time, for what can't do without. False: nobody knows it, and the player has been told.
    static bool GetTimeOrTell(std::int64_t& now);

    // ---- ranks of managers, 0 to 3. Others have neither picture nor colour.
    static const engine::Picture* LoadSpriteByRank(int rank); // bundle "subbranch" must be open
    static void SetSpriteByLeftTopRank(engine::Image& image, int rank);
    static Color GetRankColor(int rank); // of a name

    // ---- prizes. Lists of goods, pieces among them, go through `AwardHelper::AddItems`.
    // Pieces of a manager's contract: with the first one he begins to work for the player, the others lie in the bag.
    // Answers the scene that shows it; none when no manager belongs to these goods.
    static Callback<> AddDebris(std::string_view goodsID, std::int64_t count, api::PiecesFrom from);
    // The scene in which a manager arrives, or pieces of his contract.
    static void ShowUnlockView(std::string_view charaID, const SubbranchFindShopManagerInfo& info);

private:
    static void Instantiate(std::string_view abName, std::string_view resName, Callback<engine::Node&> onReady);
};

} // namespace cafe
