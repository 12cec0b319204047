#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// "+50" where goods were collected. Its own animation moves it and takes it away.
class AwardFloatText : public GameBase {
public:
    void SetText(std::string_view text) { Text->SetText(text); }
    void SetColor(Color color) { Text->SetColor(color); }
    void SetPosition(Vec2 worldPosition) { GetNode().SetWorldPosition(Vec3(worldPosition)); }
    void Destroy() { GetNode().Destroy(); }

private:
    Ref<engine::Text> Text;

    FIELDS(AwardFloatText, GameBase, Text, Destroy)
};

// The text in front of the hall, below all pops.
class AwardFloatText_UI final : public AwardFloatText {
public:
    static AwardFloatText_UI* Create(); // null without a root of screens

    FIELDS(AwardFloatText_UI, AwardFloatText)
};

// The text in the hall itself.
class AwardFloatText_Quill final : public AwardFloatText {
public:
    static AwardFloatText_Quill* Create(); // null while there is no main view
    void SetSize(float mul) { GetNode().SetScale(scaleBase_ * mul); }

    void Created() override;

private:
    Vec3 scaleBase_;

    FIELDS(AwardFloatText_Quill, AwardFloatText)
};

} // namespace cafe
