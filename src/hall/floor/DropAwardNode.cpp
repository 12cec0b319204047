#include "hall/floor/DropAwardNode.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "core/JsonUtil.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/GoodsFactory.h"
#include "goods/GoodsID.h"
#include "goods/screens/CurrencyButtons.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/GameViewManager.h"
#include "ui/SortingOrderLayerTool.h"
#include "ui/widgets/AwardFloatText.h"

namespace cafe {

COMPONENT(DropAwardNode);

namespace {

// Whoever pays into the hall's floor, in the order in which it fell.
std::vector<DropAwardNode*> AllDrops() {
    std::vector<DropAwardNode*> drops;
    for (DropAward* const drop : DropAward::All()) {
        if (auto* const node = dynamic_cast<DropAwardNode*>(drop)) {
            drops.push_back(node);
        }
    }
    return drops;
}

void RestoreDrop(const std::string& info) {
    const auto saved = JsonUtil::FromJson<DropAwardSerializeFieldInfo>(info);
    auto type = DropAbleAwardType::Coins;
    if (saved && engine::ParseEnum(saved->type, type)) {
        constexpr std::int64_t kMost = 1'000'000'000'000'000; // many of them can still be added up
        const Vec2 place{ExtendMethods::ToFloat(saved->x), ExtendMethods::ToFloat(saved->y)};
        GoodsFactory::CreateDropAwardInstance(type, std::min(ExtendMethods::ToLong(saved->count), kMost),
                                              HallFloor::WithinReach(place));
    }
}

} // namespace

const HallFloor::Kind DropAwardNode::kKind{TYPE, &DropAwardNode::Lying, &RestoreDrop};

// ---- lying there

void DropAwardNode::Created() {
    DropAward::Created();
    place_ = GetNode().WorldPosition();
    m_ClickButton->onClick.Add(this, &DropAwardNode::Touched);
    m_ClickButton->onOver.Add(this, &DropAwardNode::Touched);
    // It is thrown a little, and bounces.
    engine::Node& body = picture_->GetNode();
    const Vec2 rest = body.Position();
    body.SetPosition(rest + Vec2{0, 0.5F});
    engine::MoveTo(body, rest, 0.45F).Eased(engine::Ease::OutBounce);
}

void DropAwardNode::OnGoodsChanged() {
    const auto reached = std::count_if(from_.begin(), from_.end(),
                                       [count = GoodsAward().Count()](std::int64_t from) { return count >= from; });
    if (reached > 0 && std::cmp_less_equal(reached, pictures_.size())) {
        picture_->SetPicture(pictures_[static_cast<std::size_t>(reached) - 1]);
    }
    if (IsLive()) {                     // another one has joined it
        engine::CompleteTweens(punch_); // or this one would take the swollen size for its own
        punch_ = engine::Punch(picture_, 0.25F, 0.4F, 4);
        HallFloor::Instance().Changed(kKind);
    }
}

// ---- taken

void DropAwardNode::Touched() {
    isTouched_ |= !HasPicked();
    PickUp();
}

void DropAwardNode::PickUp(bool pickRound) {
    if (HasPicked()) {
        return;
    }
    SetPicked();
    const std::string& id = GoodsAward().GetGoodsID();
    std::int64_t count = GoodsAward().Count();
    const Vec2 place = GetNode().WorldPosition();
    for (DropAwardNode* const other : pickRound ? AllDrops() : std::vector<DropAwardNode*>()) {
        const float distance = (Vec2(other->GetNode().WorldPosition()) - place).Length();
        if (!other->HasPicked() && distance < PICK_ROUND_RANGE && other->GoodsAward().GetGoodsID() == id) {
            count += other->GoodsAward().Count();
            other->FlyToUI({other, &DropAwardNode::Land});
        }
    }
    api::Guide::Get().OnPickUpDrop();
    if (count < 1) {
        LLog::e("", "=== 钞票数量小于0, 默认将钞票设置为1");
        count = 1;
    }
    due_ = DefaultGoods(id, count);
    ShowNumber(count);
    FlyToUI({this, &DropAwardNode::Land});
}

void DropAwardNode::FlyToUI(Callback<> callback) {
    SetPicked();
    isFlying_ = true;
    picture_->SetTouchable(false); // it passes over the screen's buttons
    if (GoodsAward().GetGoodsID() == GoodsID::ID_GOLD) {
        FuncButton_Gold::MoveToWithEffect(&GetNode(), std::move(callback));
    } else if (GoodsAward().GetGoodsID() == GoodsID::ID_VIP) {
        FuncButton_VIP::MoveToWithEffect(&GetNode(), std::move(callback));
    }
}

// The cashier collects without a sound: it would ring every two seconds, all day.
void DropAwardNode::Land() {
    if (due_ && isTouched_) {
        MAudioManager::Instance().PlaySound("SoundEffect_Recieved");
    }
    GetDue();
    GetNode().Destroy();
}

// From here on it is the player's, and no longer the floor's.
void DropAwardNode::GetDue() {
    isFlying_ = false;
    if (const auto goods = std::exchange(due_, std::nullopt)) {
        AwardHelper::GetAwardByGoods(*goods);
        HallFloor::Instance().Keep(kKind);
        MEventCentre::Broadcast(MEventType::OnPickUpDropNode, OnPickUpDropNodeArgs{*goods});
    }
}

void DropAwardNode::LoseDestroy(float delay) {
    SetPicked();
    HallFloor::Instance().Changed(kKind);
    GetNode().Destroy(delay);
}

// The hall's cashier works on while the player is elsewhere.
void DropAwardNode::ShowNumber(std::int64_t count) const {
    if (GameViewManager::IsGameOn()) {
        return;
    }
    if (AwardFloatText_UI* const text = AwardFloatText_UI::Create()) {
        const bool isDouble = showTextEffectFlag && ExtraCoinsController::Instance().GetIfBuff();
        text->SetText(ExtendMethods::ToLanguage(isDouble ? "UI_DropGoodsClaimedFloatNumber_ExtraCoins_Format1"
                                                         : "UI_DropGoodsClaimedFloatNumber_Format1",
                                                count));
        text->SetColor(numberColor_);
        text->SetPosition(GetNode().WorldPosition());
        SortingOrderLayerTool::ForceSetOrder(&text->GetNode(), SortingOrderLayerTool::kBehindScreens);
    }
}

// ---- from one game to the next

void DropAwardNode::Shown() {
    DropAward::Shown();
    HallFloor::Instance().Changed(kKind);
}

// The counter to which it flies may be hidden with its screen: then it is there at once.
void DropAwardNode::Hidden() {
    DropAward::Hidden();
    if (isFlying_ && GameDataManager::Exists()) {
        GetDue();
        GetNode().Destroy();
    }
}

std::string DropAwardNode::GenericSerializeInfo() const {
    return JsonUtil::ToJson(DropAwardSerializeFieldInfo{std::string(engine::EnumName(AwardType())),
                                                        (due_ ? *due_ : GoodsAward()).GetGoodsCount(),
                                                        Format("{}", place_.x), Format("{}", place_.y)});
}

// What is on its way to the player still counts as lying there, until he has it.
std::vector<const ISerializeSceneObject*> DropAwardNode::Lying() {
    std::vector<const ISerializeSceneObject*> lying;
    for (const DropAwardNode* const drop : AllDrops()) {
        if (!drop->HasPicked() || drop->due_) {
            lying.push_back(drop);
        }
    }
    return lying;
}

void DropAwardNode::SerializeAll() {
    for (DropAwardNode* const drop : AllDrops()) {
        drop->GetDue();
    }
    HallFloor::Instance().Close(kKind);
}

void DropAwardNode::DeserializeAll() {
    HallFloor::Instance().Restore(kKind);
}

AT_MOMENT(Keep, [] { DropAwardNode::SerializeAll(); });

} // namespace cafe
