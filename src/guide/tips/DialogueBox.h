#pragma once

#include "core/GameBase.h"
#include "engine/anim/Tween.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"

namespace cafe {

// Lines that are typed out one after the other. A tap finishes the one being typed, or asks for the next.
class DialogueBox final : public GameBase {
public:
    Listeners<int> onStepStart, onStepComplete; // the line's index
    Listeners<int> onCharUpdate;                // how many letters there are now
    Listeners<> onCompleteAll;

    void SetTexts(std::vector<std::string> texts); // finished ones
    // False when there is none left.
    bool PlayNext();
    void PlayCurrentImmidiately() { engine::CompleteTweens(typing_); }
    void FinishDia() { onCompleteAll(); }
    bool IsTyping() const { return static_cast<bool>(typing_); }

    void Created() override;

private:
    void Type(const std::string& line);
    void TriggerDialogueBox();

    float _DelayPerDialogueCross = 0.5F; // a line stays for so long at least, from its first letter
    float _PerCharShowTime = 0.1F;
    Ref<engine::Button> _ClickTrigger;
    Ref<engine::Text> _TextContent;

    std::vector<std::string> texts_;
    int playIndex_ = -1;
    double lineBegan_ = 0;
    Ref<engine::Tween> typing_;

    FIELDS(DialogueBox, GameBase, _DelayPerDialogueCross, _PerCharShowTime, _ClickTrigger, _TextContent)
};

} // namespace cafe
