#include "branches/SubbranchScreen.h"

namespace cafe {

ViewBaseController& LaySubbranchScreen(SubbranchScreenKind kind, engine::Node& screen) {
    switch (kind) {
    case SubbranchScreenKind::Pop: {
        engine::Node* const close = screen.FindDeep("PopClose");
        return ViewController::AddPop(screen, close != nullptr ? close->Get<engine::Button>() : nullptr);
    }
    case SubbranchScreenKind::StackPop:
        return ViewController::AddStackPop(screen);
    case SubbranchScreenKind::Window:
        break;
    }
    return ViewController::AddWindow(screen);
}

} // namespace cafe
