#pragma once

#include "core/GameBase.h"
#include "core/Singleton.h"
#include "engine/scene/Scene.h"

#include <typeinfo>

namespace cafe {

// The node at a path from the top of the scene; what is missing there is made.
engine::Node& NodeAtPath(std::string_view path);
// A class's name without its namespace.
std::string SimpleName(const std::type_info& type);

// One component of its class for the whole run. One that lies in the scene is adopted; otherwise it is made, on the
// node "[MonoSingelton]/Class", or where the class says: `static constexpr const char* PathInHierarchy =
// "Vex_SDK/AdManager";`
template <class T>
class MonoSingleton : public BaseMonoClass {
public:
    static T& Instance() {
        if (T* const there = instance_.Get()) {
            return *there;
        }
        T* found = engine::Scene::Get().FindFirst<T>();
        if (found == nullptr) {
            std::string path = "[MonoSingelton]/" + SimpleName(typeid(T));
            if constexpr (requires { T::PathInHierarchy; }) {
                path = T::PathInHierarchy;
            }
            found = &NodeAtPath(path).template Add<T>();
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
    inline static Ref<T> instance_;
};

} // namespace cafe
