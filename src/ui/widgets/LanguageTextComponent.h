#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe::Language {

// Shows a fixed text in the player's language, also after he has chosen another one. Templates write it as
// `words: UI_Staff`. What code puts into the text instead stays until then.
class LanguageTextComponent final : public BaseMonoClass {
public:
    const std::string& LanguageID() const { return _LanguageID; }
    void UpdateLanguage();

    void Validate() override;
    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    std::string _LanguageID;
    Ref<engine::Text> Text; // the one on this node where nothing is said
    std::string shownLanguage_;

    FIELDS(LanguageTextComponent, BaseMonoClass, _LanguageID, Text)
};

} // namespace cafe::Language
