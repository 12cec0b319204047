#pragma once

#include "core/GameBase.h"
#include "engine/text/TextField.h"

namespace cafe {

// Looks at a name that the player types. What to do about it is the screen's business.
class InputFieldHelp final : public BaseMonoClass {
public:
    // The first word of the list content/settings/SensitiveWords.json that stands in the text; empty when none does.
    std::string GetSensitiveWords() const;
    // The first character that belongs in no name: neither letter nor digit of any script. Emoji don't count.
    std::string GetNotNameWords() const;
    // What the player is told when his text is no name, in his language; empty for a name.
    std::string WhyNoName() const;

    void Validate() override;
    void Created() override;

private:
    Ref<engine::TextField> InputField; // the one on this node where nothing is said
    std::vector<std::string> words_;

    FIELDS(InputFieldHelp, BaseMonoClass, InputField)
};

} // namespace cafe
