#pragma once

#include "engine/scene/Node.h"

#include <string_view>

namespace engine {

// Shows exactly one of its node's children: the locked, the open and the full state of a cell.
class Alternatives final : public Component {
public:
    // A name or index that no child has changes nothing.
    void Show(std::string_view name);
    void Show(int index);

    void Validate() override;

private:
    void Show(Node* child);

    Ref<Node> shown_; // the first child where nothing is said

    FIELDS(Alternatives, Component, shown_)
};

} // namespace engine
