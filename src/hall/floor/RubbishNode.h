#pragma once

#include "engine/draw/Sprite.h"
#include "hall/floor/HallFloor.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

// A piece of rubbish as it is saved.
struct RubbishSerializeFieldInfo {
    std::string IconName, PosX, PosY, PosZ;

    RECORD(RubbishSerializeFieldInfo, IconName, PosX, PosY, PosZ)
};

// Something that a guest has dropped. A tap or the cleaner sweeps it away; nobody pays for that, but where too much of
// it lies nobody likes to stay.
class RubbishNode final : public GameBase, public ISerializeSceneObject {
public:
    static constexpr const char* TYPE = "Rubbish";

    // All that can be seen, also what is just being swept, in the order in which they fell.
    static std::vector<RubbishNode*> All();
    static int RubbishCount(); // is asked in every frame
    static int LimitCount();

    // False where there is enough of it already, or when it can't be made.
    static bool CreateRubbish(Vec2 position);
    static bool CreateRubbish(const RubbishSerializeFieldInfo& info);

    // With the player's own broom, or by somebody who has one. Once.
    void PickRubbish(bool playBesomAnim, bool isHeard = true);
    void ToggleRubbishFog(bool visible);
    bool WasPicked() const { return wasPicked_; }

    std::string Hash() const override { return std::to_string(Id()); }
    std::string Type() const override { return TYPE; }
    std::string GenericSerializeInfo() const override;

    // All that lie in the hall, at the end of a game and at the start of the next.
    static void SerializeAll();
    static void DeserializeAll();

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    static const HallFloor::Kind kKind;
    static std::vector<const ISerializeSceneObject*> Lying();
    static bool CreateRubbish(Vec2 position, std::string_view sprite);

    Ref<engine::Sprite> Icon_;
    Ref<SpriteButton> ClickRange_;
    Ref<engine::Node> RubbishAnim_; // the broom
    Ref<engine::Node> stink_;       // fumes and flies
    bool wasPicked_ = false;

    FIELDS(RubbishNode, GameBase, Icon_, ClickRange_, RubbishAnim_, stink_)
};

} // namespace cafe
