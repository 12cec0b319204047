/*
 * Switches one child of the node on and the others off, through a single private step that ignores
 * null.
 */
#include "engine/ui/Alternatives.h"

#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(Alternatives);

void Alternatives::Show(std::string_view name) {
    Show(GetNode().Find(name));
}
void Alternatives::Show(int index) {
    // The cast would turn a negative index into a huge one.
    Show(index < 0 ? nullptr : GetNode().Child(static_cast<std::size_t>(index)));
}
void Alternatives::Validate() {
    Show(shown_ ? shown_.Get() : GetNode().Child(0));
}

void Alternatives::Show(Node* child) {
    if (child == nullptr) {
        return;
    }
    shown_ = child;
    for (std::size_t i = 0; i < GetNode().ChildCount(); ++i) {
        Node& each = *GetNode().Child(i);
        each.SetActive(&each == child);
    }
}

} // namespace engine
