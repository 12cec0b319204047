#pragma once

#include "core/ClassName.h"
#include "core/GameBase.h"
#include "core/Singleton.h"
#include "engine/scene/Scene.h"

namespace cafe {

// The node at a path from the top of the scene; what is missing there is made.
engine::Node& NodeAtPath(std::string_view path);

// One component of its class. One that lies in the scene is adopted; otherwise it is made, on the
// node "[MonoSingelton]/Class", or where the class says: `static constexpr const char* PathInHierarchy =
// "Vex_SDK/AdManager";` One that was made ends with its game, like a `Singleton`; an adopted one, with its node.
template <class T>
class MonoSingleton : public BaseMonoClass {
public:
    static T& Instance() {
        if (T* const there = instance_.Get()) {
            return *there;
        }
        T* found = engine::Scene::Get().FindFirst<T>();
        if (found == nullptr) {
            std::string path = "[MonoSingelton]/" + ClassName(typeid(T));
            if constexpr (requires { T::PathInHierarchy; }) {
                path = T::PathInHierarchy;
            }
            found = &NodeAtPath(path).template Add<T>();
            if constexpr (!OutlivesGame<T>) {
                Singletons::Add(&DisposeMade, false);
            }
        }
        instance_ = found;
        found->OnSingletonInit();
        return *found;
    }
    static bool Exists() { return static_cast<bool>(instance_); }

    // Ends the component with its node; the next access makes a new one.
    void Dispose() { GetNode().Destroy(); }

    virtual void OnSingletonInit() {}

private:
    static void DisposeMade() {
        if (T* const made = instance_.Get()) {
            made->GetNode().DestroyNow();
        }
    }

    inline static Ref<T> instance_;
};

} // namespace cafe
