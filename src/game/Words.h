#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace cafe {

// The text of an id in the player's language. What is no id comes back unchanged.
std::string Words(std::string_view id);

// A number as counters and prices show it: 950, 12.5K, 3.1M.
std::string ShortNumber(std::int64_t number);
// 75 seconds are 01:15.
std::string ShortTime(std::int64_t seconds);

// Shows a fixed text in the player's language. Templates write it as `words: UI_Staff`.
class LanguageTextComponent final : public engine::Component {
public:
    void Created() override;

private:
    std::string _LanguageID;

    FIELDS(LanguageTextComponent, engine::Component, _LanguageID)
};

} // namespace cafe
