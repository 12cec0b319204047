#pragma once

#include "core/Common.h"
#include "engine/time/Clock.h"

#include <map>
#include <memory>

namespace cafe {

// How the objects of a pool are made, switched on and off, and ended.
template <class T>
class IObjectPoolHelper {
public:
    virtual ~IObjectPoolHelper() = default;
    virtual T getInstance(const std::string& resName) = 0;
    virtual void destroy(const T& instance) = 0;
    virtual void resetBeforeSpawn(const T& instance) = 0;
    virtual void disableBeforeUnspawn(const T& instance) = 0;
};

// What a pool has handed out. Each hand-out has a number of its own: giving it back twice, or after somebody else has
// got the same object, does nothing.
template <class T>
struct Spawned {
    T instance{};
    std::uint64_t number = 0; // 0: nothing

    explicit operator bool() const { return number != 0; }
    const T& operator->() const { return instance; }
};

// Keeps costly objects for their next use, by the name of what they are made from. Main thread only.
template <class T>
class SimpleObjectPool {
public:
    // `poolCapacity`: so many wait for each name; those beyond are destroyed. `waitForDestroy`: when nothing came back
    // under a name for so many seconds, all that wait there are destroyed; 0: never.
    explicit SimpleObjectPool(std::unique_ptr<IObjectPoolHelper<T>> helper, int poolCapacity = 10,
                              float waitForDestroy = 5)
        : helper_(std::move(helper)), capacity_(static_cast<std::size_t>(poolCapacity)), wait_(waitForDestroy) {}

    Spawned<T> Spawn(const std::string& resNameKey) {
        std::vector<T>& idle = idle_[resNameKey].instances;
        T instance{};
        if (idle.empty()) {
            instance = helper_->getInstance(resNameKey);
        } else {
            instance = std::move(idle.back());
            idle.pop_back();
        }
        helper_->resetBeforeSpawn(instance);
        active_.emplace(++last_, Active{resNameKey, instance});
        return {instance, last_};
    }

    // False when it isn't out any more.
    bool UnSpawn(const Spawned<T>& spawned) {
        auto out = active_.extract(spawned.number);
        if (out.empty()) {
            return false;
        }
        auto& [key, instance] = out.mapped();
        Idle& idle = idle_[key];
        if (idle.instances.size() >= capacity_) {
            helper_->destroy(instance);
            return true;
        }
        helper_->disableBeforeUnspawn(instance);
        idle.instances.push_back(std::move(instance));
        idle.since = engine::Clock::Get().Now();
        return true;
    }

    // To be called every now and then.
    void Update() {
        if (wait_ <= 0) {
            return;
        }
        for (auto each = idle_.begin(); each != idle_.end();) {
            const Idle& idle = each->second;
            if (!idle.instances.empty() && !engine::Clock::Get().IsOver(idle.since + wait_)) {
                ++each;
                continue;
            }
            DestroyAll(idle.instances);
            each = idle_.erase(each);
        }
    }

    // Ends all objects, also those that are out. The pool can be used again.
    void Dispose() {
        for (const auto& [number, out] : std::exchange(active_, {})) {
            helper_->destroy(out.instance);
        }
        for (auto& [key, idle] : std::exchange(idle_, {})) {
            DestroyAll(idle.instances);
        }
    }

    std::size_t ActiveCount() const { return active_.size(); }

private:
    struct Active {
        std::string key;
        T instance;
    };
    struct Idle {
        std::vector<T> instances; // the last one is the first to go out
        double since = 0;         // the last one came back
    };

    void DestroyAll(const std::vector<T>& instances) {
        for (std::size_t i = instances.size(); i-- > 0;) {
            helper_->destroy(instances[i]);
        }
    }

    std::unique_ptr<IObjectPoolHelper<T>> helper_;
    std::size_t capacity_;
    double wait_;
    std::map<std::uint64_t, Active> active_;
    std::map<std::string, Idle> idle_;
    std::uint64_t last_ = 0;
};

} // namespace cafe
