/*
 * Shows one bubble at a time over somebody's head. The ShowBubble_ methods go through ShowBubble,
 * which checks the lock and a waiting wish, switches the style and starts the animation; they then
 * fill in the words or pictures. HideBubble ends it, called by a tap, a delay or the last loop.
 * Shown bubbles also join a list, and the area methods tell which parts of them others shouldn't
 * cover.
 */
#include "characters/base/BubblesNode.h"

#include "api/Guide.h"
#include "characters/base/SpokenBubble.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/scene/LiveList.h"
#include "engine/templates/ComponentType.h"
#include "ui/PlaySoundInSight.h"

namespace cafe {

COMPONENT(BubblesNode);

using engine::Node;

void BubblesNode::Created() {
    GameBase::Created();
    // May be empty, if no one above can walk; IsFaceIn allows for that.
    walker_ = GetNode().GetAbove<engine::PathAgent>();
}

void BubblesNode::Shown() {
    GameBase::Shown();
    engine::LiveList<BubblesNode>::Join(*this);
}

void BubblesNode::Hidden() {
    GameBase::Hidden();
    engine::LiveList<BubblesNode>::Leave(*this);
}

// ---- one at a time

void BubblesNode::ShowBubble(Types bubbleType, int loopTimes) {
    if (lockBubble) {
        return;
    }
    // A new wish may replace an old one, but other kinds are turned away until the wish is hidden.
    if (IsGameBubble() && bubbleType != Types::PlayGameBubble) {
        LLog::e("气泡", Format("正在播放游戏气泡，但是尝试播放 {}", engine::EnumName(bubbleType)));
        return;
    }
    BubbleState_ = bubbleType;
    if (hideDelay_) {
        hideDelay_->Kill(); // it was for the one before
    }
    ChatBubbleStylesDisObj_->Display(bubbleType);
    PlayGameBubbleAnim(loopTimes);
    onBubbleShow();
    // Display may have ended up with another style, for instance if the group has none of this
    // name; that is logged.
    if (ChatBubbleStylesDisObj_->CurrentShownKey() != engine::EnumName(bubbleType)) {
        LLog::e("气泡", "ShowBubble 失败");
    }
}

// Swells a little every 3.5 s, to be noticed.
void BubblesNode::PlayGameBubbleAnim(int loopTimes) {
    // One loop is a swing of 0.5 s and a rest of 3 s. A chat with 2 loops is hidden after 7 s,
    // while an endless one waits for a tap, a delay or a call of HideBubble.
    constexpr float kStrength = 0.05F, kSeconds = 0.5F, kSwings = 3, kRest = 3;
    Node& bubble = ChatBubbleStylesDisObj_->GetNode();
    // Ends the previous animation and restores the scale, so the new one starts from full size.
    StopBubbleAnim();
    engine::PopIn(&GetNode());
    m_SeqBubbleAnimScale = engine::Sequence(&bubble)
                               .Append(engine::Punch(bubble, kStrength, kSeconds, kSwings))
                               .Pause(kRest)
                               .Loop(loopTimes)
                               .OnDone(this, &BubblesNode::HideBubble);
}

void BubblesNode::StopBubbleAnim() {
    if (m_SeqBubbleAnimScale) {
        m_SeqBubbleAnimScale->Kill();
    }
    // A swing that is cut short would otherwise leave the bubble too large or too small.
    ChatBubbleStylesDisObj_->GetNode().SetScale(1);
}

void BubblesNode::HideBubble() {
    if (lockBubble || !ChatBubbleStylesDisObj_) {
        return;
    }
    StopBubbleAnim();
    BubbleState_ = Types::NoBubble;
    ChatBubbleStylesDisObj_->Display(Types::NoBubble);
}

// ---- the kinds

void BubblesNode::ShowBubble_Dispoint(float hideDelay) {
    PlaySoundInSight(GetNode(), "SoundEffect_Refuse_NoGame");
    ShowBubble(Types::DisPointBubble, engine::kEndless);
    // After ShowBubble, which kills any delay it finds and would end this one too.
    hideDelay_ = engine::Hold(this, hideDelay).OnDone(this, &BubblesNode::HideBubble);
}

void BubblesNode::ShowBubble_PlayGame(const engine::Picture* gameIcon, bool isGameLocked, const std::string& gameID) {
    ShowBubble(Types::PlayGameBubble, engine::kEndless);
    if (gameIcon != nullptr) { // else the one that stands for any game
        wantPlayGameBubbleSR->SetPicture(gameIcon);
        const float largest = std::max(gameIcon->size.x, gameIcon->size.y) * engine::Sprite::kUnit;
        // Brings the longer side to GameIconSize, whatever the picture's size: one of 200 by 100
        // pixels gets half the scale of one of 100 by 100. The divisor is at least one pixel, so
        // an empty picture doesn't divide by zero.
        wantPlayGameBubbleSR->GetNode().SetScale(GameIconSize / std::max(largest, engine::Sprite::kUnit));
    }
    // Emptied for a game the player owns, or the next tap would report the one locked before.
    LockgameID = isGameLocked ? gameID : "";
    wantPlayGameBubble_Bg_SR->SetPicture(isGameLocked ? m_wantPlayGameBubble_Bg_Sprite_Locked
                                                      : m_wantPlayGameBubble_Bg_Sprite_Unlock);
}

void BubblesNode::ShowBubble_Chat(std::string_view text, int loopCount) {
    ShowBubble(Types::ChatBubble, loopCount);
    Write(*chatContentTxt, ExtendMethods::ToLanguage(text));
}

void BubblesNode::ShowBubble_NoLike(const std::string& text) {
    ShowBubble(Types::NotHaveLikeGameBubble, engine::kEndless);
    Write(*notHaveLikeGameChatContentTxt, text);
}

void BubblesNode::ShowBubble_Exclamation() {
    ShowBubble(Types::ExclamationBubble, engine::kEndless);
}

void BubblesNode::Write(engine::Text& text, const std::string& words) {
    text.SetText(words);
    // After the text is set, since the bubble is fitted to the words. The text has to lie below a
    // SpokenBubble.
    text.GetNode().GetAbove<SpokenBubble>()->Fit();
}

// ---- what mustn't be covered

float BubblesNode::Pixel() const {
    // The parent's scale, because PopIn animates this node's own and areas would shrink with it.
    return GetNode().Parent()->WorldScale().y * engine::Sprite::kUnit;
}

bool BubblesNode::IsSignIn(const Rect& area) const {
    // Centred on the tip, 42 pixels to either side.
    constexpr Rect kSign{-42, 0, 84, 84}; // pixels from the tip
    const bool isSign =
        IsGameBubble() || BubbleState_ == Types::DisPointBubble || BubbleState_ == Types::ExclamationBubble;
    return isSign && area.Overlaps(InWorld(kSign));
}

bool BubblesNode::IsFaceIn(const Rect& area) const {
    constexpr Rect kFace{-14, -44, 28, 24};
    // Somebody without a walker counts as standing, so his face is kept clear.
    return !(walker_ && walker_->IsWalking()) && area.Overlaps(InWorld(kFace));
}

// From pixels around this node to the world. At 0.02 per pixel, kSign begins 0.84 to the left of
// the node and is 1.68 wide and high.
Rect BubblesNode::InWorld(const Rect& pixels) const {
    const float pixel = Pixel();
    const Vec2 corner = Vec2(GetNode().WorldPosition()) + pixels.Min() * pixel;
    return Rect::Between(corner, corner + pixels.Size() * pixel);
}

// ---- taps

bool BubblesNode::HideGameBubble() {
    if (!IsGameBubble()) {
        return false;
    }
    // Before the listeners are called: one of them may show another bubble, which a waiting wish
    // would turn away.
    HideBubble();
    onClickGameBubble();
    return true;
}

void BubblesNode::ClickGameBubble() {
    // The guide hears of the player's tap, and only if a wish was there. The admin's tap takes the
    // same path without telling it.
    if (HideGameBubble()) {
        api::Guide::Get().OnTouchGameBubble(LockgameID);
    }
}

void BubblesNode::WangGuanClick() {
    HideGameBubble();
}

void BubblesNode::OnClickExclamationBubble() {
    // The listeners run while the bubble is still up, the other way round than with a wish.
    onClickExclamation();
    HideBubble();
}

} // namespace cafe
