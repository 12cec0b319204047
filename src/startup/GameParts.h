#pragma once

#include "core/ClassName.h"
#include "core/Common.h"
#include "core/ReflectTools.h"

namespace cafe {

// Objects that are there for as long as a game runs, one of each class of a family and made in its order (see
// ReflectTools.h). While they are made none may ask for another: who needs one asks when both are there.
template <class Base>
class GameParts {
public:
    // One that fails is logged and missing; the others are made.
    void MakeAll() {
        const auto& classes = ReflectTools::All<Base>();
        parts_.resize(classes.size());
        for (std::size_t i = 0; i < classes.size(); ++i) {
            parts_[i].reset();
            Callback<>([&] {
                parts_[i] = classes[i].make();
                if constexpr (requires(Base & part) { part.Init(); }) {
                    parts_[i]->Init();
                }
            })();
        }
    }
    void Forget() {
        for (std::unique_ptr<Base>& part : parts_) {
            part.reset();
        }
    }

    // Null while it isn't made; of a class that was never registered, with an error.
    template <class T>
    T* Find() const {
        static const std::optional<std::size_t> place = ReflectTools::PlaceOf<Base>(typeid(T));
        if (!place) {
            engine::log::Error("wiring", "{} was never registered", ClassName(typeid(T)));
            return nullptr;
        }
        return *place < parts_.size() ? static_cast<T*>(parts_[*place].get()) : nullptr;
    }
    template <class F>
    void ForEach(F&& call) const {
        for (const std::unique_ptr<Base>& part : parts_) {
            if (part) {
                Callback<>([&] { call(*part); })();
            }
        }
    }

private:
    std::vector<std::unique_ptr<Base>> parts_;
};

} // namespace cafe
