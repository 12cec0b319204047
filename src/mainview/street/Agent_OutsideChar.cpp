/*
 * Runs one passer-by: his model, his walk and his answer to a flyer. SetID asks for a model and
 * Dress puts it on when it comes; Move starts the walk. The first tap with a flyer at hand draws
 * the answer in Decide, which acts on it at once, while Think halts him before PlayEmoji shows it.
 * On a yes, moveEntrance lets the owner send him to the door with a new Move.
 */
#include "mainview/street/Agent_OutsideChar.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/MathTools.h"
#include "core/events/HallEvents.h"
#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/templates/ComponentType.h"
#include "hall/street/OutsideController.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Agent_OutsideChar);

void Agent_OutsideChar::Created() {
    GameBase::Created();
    Button_->onClick.Add(this, &Agent_OutsideChar::OnClickButton);
}

void Agent_OutsideChar::SetID(const std::string& targetID) {
    const CustomerCfg* const config = GameDataManager::CustomerCfgs().FindConfig(targetID);
    if (config == nullptr) {
        LLog::e("", Format("没有找到配置为{}的顾客", targetID));
        return;
    }
    curEmoji_ = Emoji::Nil;
    CustomerFactory::SpawnSkinByCustomResConfig(
        GameFactoryManager::Find<CustomerFactory>()->NextLook(config->itemprefab()), {this, &Agent_OutsideChar::Dress});
}

// The model comes by callback, perhaps after Move. Both call ShowWalk, and whichever is later
// finds model and walk together.
void Agent_OutsideChar::Dress(engine::Node* model) {
    if (model == nullptr) {
        return;
    }
    if (instance_) {
        instance_->Destroy();
    }
    model->SetParent(*figure_);
    model->SetActive(true);
    instance_ = model;
    animator_ = model->Get<engine::Animator>();
    ShowWalk();
}

// ---- walking

void Agent_OutsideChar::Move(Vec2 from, Vec2 to, float movetime, Callback<> callback) {
    if (moveTween_) {
        moveTween_->Kill();
    }
    GetNode().SetPosition(from);
    // Way divided by time: 14 units to the right in 7 seconds give (2, 0). A movetime of 0 would
    // give no usable speed.
    velocity_ = (to - from) * (1 / movetime);
    moveTween_ = engine::MoveTo(this, to, movetime).Eased(engine::Ease::Linear).OnDone(std::move(callback));
    ShowWalk();
}

void Agent_OutsideChar::ShowWalk() {
    using Facing = AStarAgentForCharacter::Facing;
    const bool isRightwards = velocity_.x > 0;
    figure_->SetScale(Vec3(isRightwards ? -1 : 1, 1, 1)); // everybody is drawn walking to the left
    if (!animator_ || !moveTween_) {
        return;
    }
    animator_->SetFloat("moveSpeed", 1);
    animator_->SetFloat("velocityX", isRightwards ? 1 : -1);
    // The clip is paced to the ground covered: at speed 3 with a stride of 2 it runs at 1.5. Below
    // 0.5 it doesn't go, so slow walkers still move their legs.
    animator_->SetFloat("pace", std::max(velocity_.Length() / stride_, 0.5F));
    // Seen from behind only when he climbs more than he goes sideways: (1, 2) is Away, while (2,
    // 1) and (1, -2) are Side.
    animator_->SetInteger("Direction",
                          static_cast<int>(velocity_.y > std::abs(velocity_.x) ? Facing::Away : Facing::Side));
    animator_->Play("Move");
}

// ---- the flyer

void Agent_OutsideChar::OnClickButton() {
    // With a full queue the tap counts for nothing: no callback, no bounce, no flyer spent.
    if (CustomerFactory::IsCustomerQueueFull(true)) {
        return;
    }
    onClick();
    Bounce();
    if (OutsideController::Instance().GetFlyerCount() < 1) {
        UIManager::Refuse("Msg_NotEnoughPaper");
        onNoFlyer();
        return;
    }
    // The answer is drawn once. Later taps, even while he is still thinking, find curEmoji_ set
    // and cost no flyer.
    if (curEmoji_ == Emoji::Nil) {
        curEmoji_ = Decide();
        Think();
    }
}

void Agent_OutsideChar::Bounce() {
    // The model is asked for first, so a tap before it has come doesn't use up the one bounce.
    if (!instance_ || std::exchange(hasBounced_, true)) {
        return;
    }
    engine::NewSequence bounce(this);
    for (const float step : {0.1F, -0.1F, 0.025F, -0.025F}) {
        bounce.Append(engine::ScaleBy(instance_, step, 0.1F));
    }
}

// The guest is in the hall at once, so the player loses nothing by leaving the street before this one is at the door.
Agent_OutsideChar::Emoji Agent_OutsideChar::Decide() {
    const auto percent = static_cast<float>(GameDataManager::GameSetting().outsidecustominterestingprob());
    // The setting is in percent: 30 becomes a chance of 0.3. A no leaves before the flyer is
    // released.
    if (!MathTools::Simulation(percent * 0.01F)) {
        return Emoji::Boring;
    }
    OutsideController::Instance().ReleaseFlyer();
    Effect_->Play();
    interestingCallBack();
    MEventCentre::Broadcast(MEventType::OnGetOutCharSuc, OnGetOutCharSucArgs{});
    return Emoji::Smile;
}

void Agent_OutsideChar::Think() {
    constexpr float kThinking = 1;
    if (!moveTween_) {
        return;
    }
    // Paused, not killed, so the walk keeps its goal and the callback for its end.
    moveTween_->Pause();
    if (animator_) {
        animator_->SetFloat("moveSpeed", 0);
        animator_->Play("Idle");
    }
    ShowEmoji(Emoji::Nil);
    engine::Hold(this, kThinking).OnDone(this, [this] {
        if (moveTween_) {
            moveTween_->Resume();
        }
        // Before PlayEmoji: a yes may start the walk to the door there, and that walk's direction
        // must be shown last.
        ShowWalk();
        PlayEmoji(curEmoji_);
    });
}

void Agent_OutsideChar::PlayEmoji(Emoji emoji) {
    if (emoji == Emoji::Smile) {
        moveEntrance();
    }
    MAudioManager::Instance().PlaySound(emoji == Emoji::Smile ? "SoundEffect_OutsideAccept"
                                                              : "SoundEffect_Refuse_NoGame");
    ShowEmoji(emoji);
}

void Agent_OutsideChar::ShowEmoji(Emoji emoji) {
    DiffEmoji_->GetNode().SetActive(true);
    DiffEmoji_->Display(emoji);
    // Starts at half size so that it can pop up to full size.
    DiffEmoji_->GetNode().SetScale(0.5F);
    engine::ScaleTo(DiffEmoji_, 1, 0.5F).Eased(engine::Ease::OutBack);
}

} // namespace cafe
