#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"

#include <string_view>

namespace cafe {

enum class ButtonLook { Go, Film, Stop, Blue, Cream, Grey };
BOOST_DESCRIBE_ENUM(ButtonLook, Go, Film, Stop, Blue, Cream, Grey)

// A button that says what the tap costs, in the colour of what it does.
class PriceButton final : public engine::Component {
public:
    // Without an icon the text stands in the middle.
    void Show(ButtonLook look, std::string_view text, const engine::Picture* icon = nullptr);
    // A price in coins; grey while it is too dear.
    void ShowPrice(std::int64_t price);

private:
    engine::Ref<engine::Image> back_, icon_;
    engine::Ref<engine::Text> label_;
    std::vector<const engine::Picture*> looks_; // in the order of ButtonLook
    const engine::Picture* coin_ = nullptr;
    float margin_ = 14, iconRoom_ = 38; // beside the words

    FIELDS(PriceButton, engine::Component, back_, icon_, label_, looks_, coin_, margin_, iconRoom_)
};

} // namespace cafe
