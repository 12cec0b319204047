#pragma once

#include "engine/anim/Tween.h"
#include "engine/draw/Sprite.h"
#include "goods/drops/DropAward.h"
#include "hall/floor/HallFloor.h"
#include "ui/widgets/SpriteButton.h"

#include <optional>

namespace cafe {

// Coins or a member's card on the hall's floor. A tap, a finger that sweeps over it or the cashier sends it to its
// counter, together with the same kind nearby; the player has it when it lands there.
class DropAwardNode final : public DropAward, public ISerializeSceneObject {
public:
    static constexpr float PICK_ROUND_RANGE = 1;
    static constexpr const char* TYPE = "DropAward";

    bool showTextEffectFlag = false; // paid for playing, so that it may have been doubled

    void PickUp() { PickUp(true); }
    void PickUp(bool pickRound);
    // Nobody else can take it from now on. `callback` hears of its arrival.
    void FlyToUI(Callback<> callback);
    // A thief has it: it is gone after some seconds, for nothing.
    void LoseDestroy(float delay);

    std::string Hash() const override { return std::to_string(Id()); }
    std::string Type() const override { return TYPE; }
    std::string GenericSerializeInfo() const override;

    // All that lie in the hall, at the end of a game and at the start of the next.
    static void SerializeAll();
    static void DeserializeAll();

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void OnGoodsChanged() override;

private:
    static const HallFloor::Kind kKind;
    static std::vector<const ISerializeSceneObject*> Lying();
    void Touched();
    void Land();
    void GetDue();
    void ShowNumber(std::int64_t count) const;

    Ref<SpriteButton> m_ClickButton;
    Ref<engine::Sprite> picture_;
    std::vector<const engine::Picture*> pictures_; // from a coin to a heap
    std::vector<std::int64_t> from_;               // the count from which each is shown
    Color numberColor_;                            // of what it brought, over the place

    Ref<engine::Tween> punch_;
    bool isFlying_ = false, isTouched_ = false; // by the player
    std::optional<DefaultGoods> due_;           // what the player gets when it lands
    Vec2 place_;                                // where it fell

    FIELDS(DropAwardNode, DropAward, m_ClickButton, picture_, pictures_, from_, numberColor_)
};

// A drop as it is saved.
struct DropAwardSerializeFieldInfo {
    std::string type, count, x, y;

    RECORD(DropAwardSerializeFieldInfo, type, count, x, y)
};

} // namespace cafe
