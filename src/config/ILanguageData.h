#pragma once

#include <vector>

class Multi_Language_Text;

namespace cafe {

// Texts in all languages.
class ILanguageData {
public:
    virtual ~ILanguageData() = default;

    // Null when they couldn't be read.
    virtual const std::vector<Multi_Language_Text>* GetLanguages() const = 0;
};

} // namespace cafe
