#pragma once

#include "engine/anim/Tween.h"
#include "engine/draw/Sprite.h"
#include "engine/path/PathAgent.h"
#include "engine/text/Text.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

enum class BubblesNode_BulbleTypes {
    NoBubble = 0,
    DisPointBubble = 1,        // disappointed
    NotHaveLikeGameBubble = 2, // says why
    PlayGameBubble = 3,        // the game that he wants to play; waits for a tap
    ChatBubble = 4,
    ExclamationBubble = 5, // waits for a tap, too
};
BOOST_DESCRIBE_ENUM(BubblesNode_BulbleTypes, NoBubble, DisPointBubble, NotHaveLikeGameBubble, PlayGameBubble,
                    ChatBubble, ExclamationBubble)

// What somebody says or thinks, over his head: one thing at a time. A wish for a game stays until it is tapped or
// hidden; nothing else takes its place.
class BubblesNode final : public GameBase {
public:
    using Types = BubblesNode_BulbleTypes;

    Types BubbleState() const { return BubbleState_; }
    bool IsGameBubble() const { return BubbleState_ == Types::PlayGameBubble; }

    void ShowBubble_Dispoint(float hideDelay);
    void ShowBubble_PlayGame(const engine::Picture* gameIcon, bool isGameLocked, const std::string& gameID);
    void ShowBubble_Chat(std::string_view text, int loopCount = 1); // a text's id; each loop takes 3.5 s
    void ShowBubble_NoLike(const std::string& text);
    void ShowBubble_Exclamation();
    void HideBubble();

    // Nothing is shown or hidden any more until it is unlocked: the last word of somebody who leaves angry.
    void SetLockBubble(bool isLocked) { lockBubble = isLocked; }

    Listeners<> onBubbleShow;
    Listeners<> onClickGameBubble; // by the player or by the staff; the bubble is gone by then
    Listeners<> onClickExclamation;

    void ClickGameBubble();
    void WangGuanClick(); // the network admin's tap
    void OnClickExclamationBubble();

    // ---- for spoken bubbles, which keep clear of these. Areas are the world's.
    bool IsSignIn(const Rect& area) const; // a bubble without words
    bool IsFaceIn(const Rect& area) const; // of an owner who isn't just passing by
    float Pixel() const;                   // of a bubble at its full size

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void ShowBubble(Types bubbleType, int loopTimes);
    void PlayGameBubbleAnim(int loopTimes);
    void StopBubbleAnim();
    bool HideGameBubble();
    Rect InWorld(const Rect& pixels) const;
    static void Write(engine::Text& text, const std::string& words);

    Ref<DisplayObjectGroup> ChatBubbleStylesDisObj_;
    Ref<engine::Text> chatContentTxt, notHaveLikeGameChatContentTxt;
    Ref<engine::Sprite> wantPlayGameBubbleSR, wantPlayGameBubble_Bg_SR;
    const engine::Picture* m_wantPlayGameBubble_Bg_Sprite_Locked = nullptr;
    const engine::Picture* m_wantPlayGameBubble_Bg_Sprite_Unlock = nullptr;

    Types BubbleState_ = Types::NoBubble;
    Ref<engine::Tween> m_SeqBubbleAnimScale;
    bool lockBubble = false;
    std::string LockgameID; // the wished game, when the player doesn't own it
    Ref<engine::Tween> hideDelay_;
    Ref<engine::PathAgent> walker_; // of the owner
    float GameIconSize = 0.6F;      // before the guest's own scale

    FIELDS(BubblesNode, GameBase, ChatBubbleStylesDisObj_, chatContentTxt, notHaveLikeGameChatContentTxt,
           wantPlayGameBubbleSR, wantPlayGameBubble_Bg_SR, m_wantPlayGameBubble_Bg_Sprite_Locked,
           m_wantPlayGameBubble_Bg_Sprite_Unlock, GameIconSize, ClickGameBubble, OnClickExclamationBubble)
};

} // namespace cafe
