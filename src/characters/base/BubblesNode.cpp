#include "characters/base/BubblesNode.h"

#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(BubblesNode);

using engine::Node;

// ---- one at a time

void BubblesNode::ShowBubble(Types bubbleType, int loopTimes) {
    if (lockBubble) {
        return;
    }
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
    if (ChatBubbleStylesDisObj_->CurrentShownKey() != engine::EnumName(bubbleType)) {
        LLog::e("气泡", "ShowBubble 失败");
    }
}

// Swells a little every 3.5 s, to be noticed.
void BubblesNode::PlayGameBubbleAnim(int loopTimes) {
    constexpr float kStrength = 0.05F, kSeconds = 0.5F, kSwings = 3, kRest = 3;
    Node& bubble = ChatBubbleStylesDisObj_->GetNode();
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
    MAudioManager::Instance().PlaySound("SoundEffect_Refuse_NoGame");
    ShowBubble(Types::DisPointBubble, engine::kEndless);
    hideDelay_ = engine::Hold(this, hideDelay).OnDone(this, &BubblesNode::HideBubble);
}

void BubblesNode::ShowBubble_PlayGame(const engine::Picture* gameIcon, bool isGameLocked, const std::string& gameID) {
    ShowBubble(Types::PlayGameBubble, engine::kEndless);
    if (gameIcon != nullptr) { // else the one that stands for any game
        wantPlayGameBubbleSR->SetPicture(gameIcon);
        const float largest = std::max(gameIcon->size.x, gameIcon->size.y) * engine::Sprite::kUnit;
        wantPlayGameBubbleSR->GetNode().SetScale(GameIconSize / std::max(largest, engine::Sprite::kUnit));
    }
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

// The bubble is as large as its words.
void BubblesNode::Write(engine::Text& text, const std::string& words) {
    constexpr float kWidest = 190, kLeast = 34;
    constexpr Vec2 kBorder{36, 30};
    text.SetText(words);
    const float width = std::clamp(text.PreferredSize().x + 1, kLeast, kWidest);
    m_Spoken = text.GetNode().Parent();
    m_Spoken->SetSize(Vec2{width, text.PreferredHeight(width)} + kBorder);
    KeepOnScreen(*m_Spoken);
}

void BubblesNode::Step() {
    if (m_Spoken && (BubbleState_ == Types::ChatBubble || BubbleState_ == Types::NotHaveLikeGameBubble)) {
        KeepOnScreen(*m_Spoken);
    }
}

// What somebody says can be read to its end where he walks along the edge, too.
void BubblesNode::KeepOnScreen(Node& body) const {
    const Rect view = engine::Camera::Main().View();
    const float place = GetNode().WorldPosition().x, half = body.Size().x / 2 * engine::Sprite::kUnit;
    const float left = view.Min().x + half, right = view.Min().x + view.width - half;
    const float tail = half - 0.3F; // so far the body may be moved above it
    const float shift = left < right ? std::clamp(std::clamp(place, left, right) - place, -tail, tail) : 0;
    const Vec2 anchored{shift / engine::Sprite::kUnit, body.Anchored().y};
    if (anchored != body.Anchored()) {
        body.SetAnchored(anchored);
    }
}

// ---- taps

bool BubblesNode::HideGameBubble() {
    if (!IsGameBubble()) {
        return false;
    }
    HideBubble();
    onClickGameBubble();
    return true;
}

void BubblesNode::ClickGameBubble() {
    if (HideGameBubble()) {
        api::Guide::Get().OnTouchGameBubble(LockgameID);
    }
}

void BubblesNode::WangGuanClick() {
    HideGameBubble();
}

void BubblesNode::OnClickExclamationBubble() {
    onClickExclamation();
    HideBubble();
}

} // namespace cafe
