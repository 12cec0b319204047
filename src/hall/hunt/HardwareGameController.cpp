/*
 * Keeps a hunt and its save record in step, so that a hunt cut short can still be settled. A play
 * is spent and noted as owed, the view opens, PlayGame clears the last round and starts a new one,
 * and AddGoods writes each find into the record, which cancels the debt. The claims then empty the
 * record into the bag, and Settle does the same for whatever is left over. The taps and the
 * round's own list of goods live in memory only, while unclaimed and isPlayOwed are saved.
 */
#include "hall/hunt/HardwareGameController.h"

#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/hunt/GameView_HardwareGame.h"
#include "hall/hunt/HardwareGameFactory.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

AT_MOMENT(Ready, [] { HardwareGameController::Instance().Settle(); });

namespace {

using HuntPlays = UserDataRecoverPointByTimeExtendMethods;

// Opening and closing must name the same bundle, so that what one loads the other unloads.
constexpr std::string_view kHuntBundle = "hardwaregame";

HardwareGameUserData& HuntRecord() {
    return GameDataManager::Record<HardwareGameUserData>();
}

// The materials, or the others. The caller puts them into the bag in the same frame.
std::vector<HardwareGameFind> TakeUnclaimed(bool isChip) {
    const auto isWanted = [isChip](const HardwareGameFind& find) {
        return HardwareGameTreasure::IsChip(find.ID) == isChip;
    };
    // Copied before the erase below, which would leave nothing to return.
    std::vector<HardwareGameFind> taken = ExtendMethods::Where(HuntRecord().unclaimed, isWanted);
    if (std::erase_if(HuntRecord().unclaimed, isWanted) > 0) {
        HuntRecord().SaveData();
    }
    return taken;
}

// Takes the materials out of the record as it adds them up: finds of 3 and 5 give 8, and a second
// call gives 0.
std::int64_t TakeUnclaimedChips() {
    std::int64_t chips = 0;
    for (const HardwareGameFind& find : TakeUnclaimed(true)) {
        chips = MathTools::Calculate(chips, find.Count, MathOperator::Add);
    }
    return chips;
}

} // namespace

AT_MOMENT(EachSecond, [] { HuntPlays::GoOnAfterWrongClock(HuntRecord()); });

// ---- there and back

bool HardwareGameController::SpendPlayAndOpen() {
    HardwareGameUserData& record = HuntRecord();
    HuntPlays::UpdateInfo(record); // stops the clock of a full store, or the time before would bring this one back
    // isAway_ is tested first, so that asking again during a hunt costs no play.
    if (isAway_ || !HuntPlays::ReleasePoint(record, 1)) {
        return false;
    }
    HuntPlays::UpdateInfo(record); // the next one is on its way from now on
    // Noted and saved before the view opens, because a failed opening calls Settle, which needs
    // this flag to give the play back.
    record.isPlayOwed = true;
    record.SaveData();
    OpenView();
    return true;
}

void HardwareGameController::OpenView(Callback<GameView_HardwareGame&> onOpen) {
    // Set before loading starts, so a second request is refused while the view is still on its
    // way.
    isAway_ = true;
    const auto opened = [this, onOpen](GameView_HardwareGame* view) {
        if (view != nullptr) {
            onOpen(*view);
        } else {
            isAway_ = false;
            Settle();
        }
    };
    GameViewManager::Instance().LoadAndOpen<GameView_HardwareGame>(GameViewName::GameView_HardwareGame, kHuntBundle,
                                                                   {this, opened});
}

void HardwareGameController::CloseView() {
    // isAway_ falls only once the closing has finished; until then SpendPlayAndOpen refuses a new
    // hunt.
    GameViewManager::Instance().CloseAndUnload(GameViewName::GameView_HardwareGame, kHuntBundle,
                                               {this, [this] { isAway_ = false; }});
}

void HardwareGameController::Settle() {
    HardwareGameUserData& record = HuntRecord();
    // The exchange clears the debt as it reads it, so a second call gives no second play.
    if (std::exchange(record.isPlayOwed, false)) {
        HuntPlays::AddCurrentValue(record, 1);
        record.SaveData();
    }
    ClaimItems();
    // Here the counts are paid one to one, without the multiplier of ClaimMaterials and without an
    // award message.
    if (const std::int64_t chips = TakeUnclaimedChips(); chips > 0) {
        GoodsBagUtility::Chip().Add(chips);
    }
}

// ---- a play

void HardwareGameController::PlayGame(HardwareGameView& view) {
    constexpr int kMaterials = 3;
    // Comes before StartGame, so that the view begins with no finds and 15 taps.
    Reset();
    view.StartGame(GameDataManager::GameSetting().hardwaregamegridhp2count(),
                   HardwareGameFactory::GetTreasureGoodsAwards(kMaterials));
    onPlayGame();
    MEventCentre::Broadcast(MEventType::OnPlayHardwareGame_NoArgs);
}

void HardwareGameController::Reset() {
    goodsData_.clear();
    collected_.clear();
    gameState_ = HardwareGameStateEnum::Null;
    handleCount_ = MaxHandleCount;
}

void HardwareGameController::SetState(HardwareGameStateEnum state) {
    gameState_ = state;
    // A hunt that ends without a find has still used up its play; clearing the debt keeps Settle
    // from giving it back.
    if (state == HardwareGameStateEnum::GameFinish && std::exchange(HuntRecord().isPlayOwed, false)) {
        HuntRecord().SaveData();
    }
}

// ---- taps

bool HardwareGameController::ReleaseHandleCount(int count) {
    if (handleCount_ < count) {
        return false;
    }
    handleCount_ -= count;
    return true;
}

void HardwareGameController::AddHandleCount(int count) {
    constexpr int kTwoDigits = 99;
    // 97 taps and 5 more stop at 99.
    handleCount_ = std::min(handleCount_ + count, kTwoDigits);
}

// ---- finds

bool HardwareGameController::CanAddGoods(std::size_t limit, const Ref<HardwareGameTreasure>& treasure) const {
    // These tests change nothing, and AddGoods doesn't repeat them, so ask here first. With a
    // limit of 4 the fourth find is let in and the fifth refused.
    if (!treasure) {
        LLog::e("", "尝试添加已销毁的宝物实例");
        return false;
    }
    if (std::ranges::find(collected_, treasure.Id()) != collected_.end()) {
        LLog::e("", Format("添加了重复的宝物{}", treasure->GoodsAward().GetGoodsID()));
        return false;
    }
    if (goodsData_.size() >= limit) {
        LLog::e("", Format("物品数量{}>=格子数量{}", goodsData_.size(), limit));
        return false;
    }
    return true;
}

void HardwareGameController::AddGoods(const HardwareGameTreasure& treasure) {
    const DefaultGoods& goods = treasure.GoodsAward();
    goodsData_.push_back(goods);
    collected_.push_back(treasure.Id());
    HardwareGameUserData& record = HuntRecord();
    // The find goes in and the debt goes out with one save, so the record never holds this find
    // together with a play still owed.
    record.unclaimed.push_back({goods.GetGoodsID(), goods.Count()});
    record.isPlayOwed = false;
    record.SaveData();
}

std::vector<DefaultGoods> HardwareGameController::GetGoods(bool findChipFlag) const {
    return ExtendMethods::Where(goodsData_, [findChipFlag](const DefaultGoods& goods) {
        return HardwareGameTreasure::IsChip(goods.GetGoodsID()) == findChipFlag;
    });
}

void HardwareGameController::ClaimItems() {
    const auto finds = TakeUnclaimed(false);
    for (const HardwareGameFind& find : finds) {
        GoodsBagUtility::GetGoods(find.ID).Add(find.Count);
    }
    if (!finds.empty()) {
        MAudioManager::Instance().PlaySound("SoundEffect_Award");
    }
}

void HardwareGameController::ClaimMaterials(int mul) {
    // The record is emptied before the chips are paid: 40 with a mul of 2 pay 80, and a repeated
    // call pays nothing.
    PayChips(TakeUnclaimedChips() * mul);
}

void HardwareGameController::PayChips(std::int64_t count) {
    if (count > 0) {
        GoodsBagUtility::Chip().Add(count);
        UIManager::Award(Format("{} x{}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_CHIP), count));
    }
}

} // namespace cafe
