/*
 * Puts a SubbranchStorefrontViewModel on screen for one floor: the room, its manager, the strip
 * with level and price, and the animations between states. RefreshView fills the room's parts,
 * then hands over to SetState and RefreshPlaceAward; the latter can also be called alone when just
 * the income has changed. Two things carry over from one refresh to the next: the last state,
 * which decides whether a change is animated, and the room instance, which is kept while its name
 * fits. Nothing here changes the player's records.
 */
#include "branches/flagship/SubbranchStorefrontView.h"

#include "branches/flagship/SubbranchStorefrontStyleSelectViewModel.h"
#include "config/LanguageManager.h"
#include "config/tables/ShopManagerCfgs.h"
#include "core/DecimalMark.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchStorefrontView);

using engine::Node;
using ExtendMethods::ToBigNumStr;
using ExtendMethods::ToLanguage;
using State = SubbranchStorefrontViewStateEnum;

namespace {

constexpr float kCurtainFalls = 1; // until the new room is seen

bool IsRoom(State state) {
    return state == State::Building || state == State::Normal;
}

void Show(const Ref<Node>& node, bool isShown) {
    node->SetActive(isShown);
}

} // namespace

void SubbranchStorefrontView::RefreshView(const SubbranchStorefrontViewModel& model) {
    if (model.state == State::Lock) {
        m_UnlockPriceText->SetText(ToLanguage("<Color=#FF579C>{0}</Color> 解锁", ToBigNumStr(model.reputation)));
    } else if (model.state == State::Build) {
        // City and floor are captured by value, because the widget may ask again after the model
        // passed in here is gone.
        buildGround_->SetWouldBuy([city = model.city, floor = model.index] {
            return SubbranchStorefrontStyleSelectViewModel::CanBuildAny(city, floor);
        });
    }
    if (IsRoom(model.state)) {
        const ShopManagerCfg* const manager = GameDataManager::ShopManagerCfgs().FindConfig(model.managerID);
        const std::string person = manager != nullptr ? manager->ItemPrefab : "";
        site_->SetManager(person);
        // The room must be in place before level and manager are set, or a freshly made one would
        // miss both until the next refresh.
        ReplaceSkin(model.store != nullptr ? model.store->PrefabName : "");
        if (m_ContentInstance) {
            m_ContentInstance->SetLevel(model.level);
            m_ContentInstance->SetManager(person);
        }
        // Without a table row for the manager the invitation to choose one is shown.
        Show(m_ShopManagerSelect, manager == nullptr);
        SetButton(model);
        m_LvNameText->SetText(ToLanguage("UI_Level_Format", model.level) + " " +
                              (model.store != nullptr ? ToLanguage(model.store->NameID) : ""));
        Show(m_BuffObj, model.state == State::Normal && model.buff > 0);
        m_BuffTxt->SetText(ToLanguage("+{0}%店长加成", ExtendMethods::ToDecimal(model.buff, 2)));
    }
    SetState(model.state, model.level);
    RefreshPlaceAward(model);
}

void SubbranchStorefrontView::RefreshPlaceAward(const SubbranchStorefrontViewModel& model) {
    const bool isWorking = model.state == State::Normal;
    const bool isFull = isWorking && model.isPlaceAwardFull;
    Show(m_Progress, isWorking);
    Show(m_StoreContentButton, isFull);
    Show(m_HintClaim, isFull);
    if (model.state == State::Building) {
        m_BuildBar->SetCountdownTime(model.buildEndTime, model.buildTimeMax);
    }
    if (isWorking) {
        const std::string amount = ToBigNumStr(model.perAward);
        m_ProgressLeftText->SetText(amount);
        m_HintClaimText->SetText(amount);
        // The bar gets the end and the full length of the cycle: begun at 1000 with a delay of 60,
        // it ends at 1060.
        m_FillAmount->SetCountdownTime(model.lastGetAwardTime + model.placeAwardDelay, model.placeAwardDelay);
    }
}

void SubbranchStorefrontView::SetButton(const SubbranchStorefrontViewModel& model) {
    if (model.state == State::Building) {
        m_Button->SetRewardText("加速");
    } else if (model.level < Subbranch::LIMIT_BUILD_LEVEL) {
        m_Button->SetPrice(model.levelupPrice, "UI_Flagship_LevelUp", GoodsResNameString::RES_ICON_DIAMOND);
        // Tests the same diamonds and gate as MClickLevelUp, so that the button's look agrees with
        // what a tap does.
        m_Button->SetWouldBuy(
            [city = model.city, floor = model.index, level = model.level, price = model.levelupPrice] {
                return GoodsBagUtility::Diamond().GetGoodsCount() >= price &&
                       !SubbranchStorefrontViewModel::MissingForNextLevel(city, floor, level);
            });
    } else {
        m_Button->SetDisableText("已满级");
    }
}

// ---- how it changes

void SubbranchStorefrontView::SetState(SubbranchStorefrontViewStateEnum state, int level) {
    // The old state is taken out in the same step, so a second refresh in the same state stops
    // below without restarting an animation.
    const auto before = std::exchange(m_CurrentState, state);
    Show(m_OnlyLockShow, state == State::Lock);
    Show(m_OnlyBuildShow, state == State::Build);
    Show(m_OnlyRoomShow, IsRoom(state));
    Show(m_Handle, IsRoom(state));
    if (state == before) {
        return;
    }
    // Default means that nothing was shown yet. Works already going on then start in their loop,
    // and a finished room appears without the exit animation.
    const bool isFirst = before == State::Default;
    if (state == State::Building) {
        m_BuildingAnim->Play(isFirst ? "Subbranch_Flagship_Room_Building_Loop"
                                     : "Subbranch_Flagship_Room_Building_Enter");
    } else if (state == State::Normal && !isFirst) {
        m_BuildingAnim->Play("Subbranch_Flagship_Room_Building_Exit");
        // Works that end at level 1 or below get no level-up show. A higher level has already been
        // counted when its works began.
        if (level > 1) {
            StartRoutine(IShowNewLevel());
        }
    } else {
        m_BuildingAnim->Play("Subbranch_Flagship_Room_Unlocked_Loop");
    }
}

engine::Routine SubbranchStorefrontView::IShowNewLevel() {
    co_await engine::Seconds(kCurtainFalls);
    MPlayUpLevelAnim();
}

void SubbranchStorefrontView::MPlayUpLevelAnim() {
    MAudioManager::Instance().PlaySound("SoundEffect_LevelUp");
    m_LevelUpAnim->Play("EsportsFacilityLevelUP_Animation");
}

// ---- the room and who runs it

void SubbranchStorefrontView::ReplaceSkin(const std::string& resName) {
    // The node's name tells which room stands there. An equal name keeps it, so ordinary refreshes
    // don't rebuild it.
    if (m_ContentInstance && m_ContentInstance->GetNode().Name() == resName) {
        return;
    }
    if (m_ContentInstance) {
        m_ContentInstance->GetNode().Destroy();
    }
    Node* const room = AssetBundleManager::Instance().MakeNode(Subbranch::ab_flagship, resName, m_ContentSlot.Get());
    // Null when the room couldn't be made or has no StoreRoom. The callers test for that, and the
    // next refresh tries again.
    m_ContentInstance = room != nullptr ? room->Get<StoreRoom>() : nullptr;
    if (m_ContentInstance) {
        room->SetActive(true);
        // Rooms have their manager in different places, so the button moves along whenever the
        // room is replaced.
        m_ShopManagertButton->SetWorldPosition(m_ContentInstance->ManagerPlace().WorldPosition());
    }
}

} // namespace cafe
