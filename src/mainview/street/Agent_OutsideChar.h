#pragma once

#include "engine/anim/Animator.h"
#include "engine/anim/Particles.h"
#include "engine/anim/Tween.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

enum class Agent_OutsideChar_Emoji {
    Nil = 0,    // hasn't made up his mind
    Boring = 1, // walks on
    Smile = 2,  // takes the flyer
};
BOOST_DESCRIBE_ENUM(Agent_OutsideChar_Emoji, Nil, Boring, Smile)

// A passer-by. A tap offers him a flyer; he thinks about it, once.
class Agent_OutsideChar final : public GameBase {
public:
    using Emoji = Agent_OutsideChar_Emoji;

    // The kind of guest that he would be.
    void SetID(const std::string& targetID);
    // In his parent's units, in a straight line. A walk that he is on ends without its callback.
    void Move(Vec2 from, Vec2 to, float movetime, Callback<> callback);
    Emoji CurEmoji() const { return curEmoji_; }
    SpriteButton* Button() const { return Button_.Get(); }

    Callback<> onClick;
    Callback<> onNoFlyer;           // he was tapped with empty hands
    Callback<> interestingCallBack; // he has taken one
    Callback<> moveEntrance;        // and sets out for the door

    void Created() override;

private:
    void Dress(engine::Node* model);
    void ShowWalk();
    void OnClickButton();
    void Bounce();
    Emoji Decide();
    void Think();
    void PlayEmoji(Emoji emoji);
    void ShowEmoji(Emoji emoji);

    Ref<DisplayObjectGroup> DiffEmoji_;
    Ref<SpriteButton> Button_;
    Ref<engine::Particles> Effect_;
    Ref<engine::Node> figure_; // holds the model, and is mirrored with his way
    float stride_ = 1;         // so far does the walking clip carry in a second

    Ref<engine::Node> instance_;
    Ref<engine::Animator> animator_;
    Emoji curEmoji_ = Emoji::Nil;
    Ref<engine::Tween> moveTween_;
    Vec2 velocity_;
    bool hasBounced_ = false;

    FIELDS(Agent_OutsideChar, GameBase, DiffEmoji_, Button_, Effect_, figure_, stride_)
};

} // namespace cafe
