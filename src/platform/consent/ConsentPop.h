#pragma once

#include "core/Common.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"

#include <stdexcept>

namespace cafe {

// Texts of these screens stand in their templates in Chinese, since they may be shown before the tables are read. Once
// those are there, the same words are ids: this puts them into the player's language.
void TranslateBelow(engine::Node& top);

// A dialog that stands between the player and the game: outside the queue of pops, which may not even run yet.
class ConsentDialog : public engine::Component {};

// There is one at a time of each kind; a closed one is gone.
template <class T>
class ConsentPop : public ConsentDialog {
public:
    static T* instance() { return instance_.Get(); }

protected:
    // Hidden, for its maker to fill.
    static T& Make(std::string_view name, engine::Node* parent) {
        if (!engine::Templates::Get().Has(name)) {
            throw std::runtime_error(Format("no {}: the bundle \"consent\" isn't open", name));
        }
        engine::Node& node = engine::Templates::Get().Make(name, parent);
        TranslateBelow(node);
        T* const pop = node.Get<T>();
        instance_ = pop;
        return *pop;
    }

    void End() {
        GetNode().SetActive(false);
        GetNode().Destroy();
    }

private:
    inline static Ref<T> instance_;
};

} // namespace cafe
