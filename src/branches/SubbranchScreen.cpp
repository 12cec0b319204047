/*
 * Lays a new screen over the others in the way asked for, and looks up the closing button that
 * belongs to that way.
 */
#include "branches/SubbranchScreen.h"

namespace cafe {

ViewBaseController& LaySubbranchScreen(SubbranchScreenKind kind, engine::Node& screen) {
    const auto button = [&screen](std::string_view name) {
        // The result is null when the template has no node of that name, or when the node bears no
        // button.
        const engine::Node* const close = screen.FindDeep(name);
        return close != nullptr ? close->Get<engine::Button>() : nullptr;
    };
    switch (kind) {
    case SubbranchScreenKind::Pop:
        return ViewController::AddPop(screen, button("PopClose"));
    case SubbranchScreenKind::StackPop:
        return ViewController::AddStackPop(screen, button("Close"));
    case SubbranchScreenKind::Window:
        break;
    }
    return ViewController::AddWindow(screen);
}

} // namespace cafe
