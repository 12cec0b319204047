/*
 * Gives a node the picture and the color that belong to a style.
 */
#include "game/hall/Styled.h"

#include "engine/draw/Image.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(Styled);

using namespace engine;

void Styled::Show(int style) {
    // A negative style turns into a huge index, so like one past the end of a list it leaves the
    // look as it was.
    const auto index = static_cast<std::size_t>(style);
    if (index < pictures_.size()) {
        if (auto* const sprite = GetNode().Get<Sprite>()) {
            sprite->SetPicture(pictures_[index]);
        } else if (auto* const image = GetNode().Get<Image>()) {
            image->SetPicture(pictures_[index]);
        }
    }
    if (index < colors_.size()) {
        GetNode().Get<Graphic>()->SetColor(colors_[index]);
    }
}

} // namespace cafe
