#pragma once

#include "core/MEventType.h"
#include "core/Singleton.h"

#include <memory>
#include <typeindex>
#include <unordered_map>

namespace cafe {

// Who listens to which event. Use it through `MEventCentre`.
class GameEventCentre final : public Singleton<GameEventCentre> {
public:
    static constexpr bool kOutlivesGame = true;

    struct Event {
        struct Typed {
            virtual ~Typed() = default;
        };
        template <class T>
        struct Of final : Typed {
            Listeners<const T&> listeners;
        };

        Listeners<> plain;
        std::unordered_map<std::type_index, std::unique_ptr<Typed>> typed; // by the record that they take

        template <class T>
        Listeners<const T&>& Taking() {
            auto& found = typed[typeid(T)];
            if (!found) {
                found = std::make_unique<Of<T>>();
            }
            return static_cast<Of<T>&>(*found).listeners;
        }
    };

    Event& Get(MEventType type) { return events_[static_cast<int>(type)]; }
    Event* Find(MEventType type) {
        const auto found = events_.find(static_cast<int>(type));
        return found == events_.end() ? nullptr : &found->second;
    }

    // True when the owner has no listener for that event yet; `remove` takes the new one away again.
    bool AddOwned(const Object* owner, MEventType type, std::function<void()> remove);
    void RemoveOwned(const Object* owner);
    void RemoveAllListeners(MEventType type);
    void RemoveAll();

private:
    struct Owned {
        MEventType type;
        std::function<void()> remove;
    };
    std::unordered_map<int, Event> events_;
    std::unordered_map<std::uint64_t, std::vector<Owned>> owners_;
};

// How features tell each other what happened, without knowing each other. An event goes out alone or with one record;
// it reaches those who listened when it was sent, in the order in which they began to. To send it or listen to it with
// another record than its own (see MEventType.h) is an error, and does nothing.
//
//     MEventCentre::AddListener(this, MEventType::OnLanguageChanged_NoArgs, {this, &Pop_Setting::Refresh});
//     MEventCentre::AddListener<OnAppAFKArgs>(this, MEventType::OnAppAFK, {this, &MOBAOfflineController::MOnAppAFK});
//     MEventCentre::Broadcast(MEventType::OnAppAFK, OnAppAFKArgs{true});
class MEventCentre {
public:
    static void AddListener(MEventType type, Callback<> callBack) {
        if (Fits<void>(type)) {
            Add(Centre().Get(type).plain, type, callBack);
        }
    }
    template <class T>
    static void AddListener(MEventType type, std::type_identity_t<Callback<const T&>> callBack) {
        if (Fits<T>(type)) {
            Add(Centre().Get(type).template Taking<T>(), type, callBack);
        }
    }

    // For an owner that drops all its listeners with one call. It may have one for each event.
    static void AddListener(const Object* owner, MEventType type, Callback<> callBack) {
        if (Fits<void>(type) && Centre().AddOwned(owner, type, [=] { RemoveListener(type, callBack); })) {
            AddListener(type, callBack);
        }
    }
    template <class T>
    static void AddListener(const Object* owner, MEventType type, std::type_identity_t<Callback<const T&>> callBack) {
        if (Fits<T>(type) && Centre().AddOwned(owner, type, [=] { RemoveListener<T>(type, callBack); })) {
            AddListener<T>(type, callBack);
        }
    }

    static void RemoveListener(MEventType type, const Callback<>& callBack) {
        Centre().Get(type).plain.Remove(callBack);
    }
    template <class T>
    static void RemoveListener(MEventType type, const std::type_identity_t<Callback<const T&>>& callBack) {
        Centre().Get(type).template Taking<T>().Remove(callBack);
    }
    static void RemoveListener(const Object* owner) { Centre().RemoveOwned(owner); }
    static void RemoveAllListeners(MEventType type) { Centre().RemoveAllListeners(type); }
    static void RemoveAll() { Centre().RemoveAll(); }

    static void Broadcast(MEventType type) {
        if (auto* const event = Centre().Find(type); Fits<void>(type) && event != nullptr) {
            const Listeners<> now = event->plain; // a listener may take away all events
            now();
        }
    }
    template <class T>
    static void Broadcast(MEventType type, const T& arg) {
        if (auto* const event = Centre().Find(type); Fits<T>(type) && event != nullptr) {
            const Listeners<const T&> now = event->template Taking<T>();
            now(arg);
        }
    }

private:
    static GameEventCentre& Centre() { return GameEventCentre::Instance(); }
    template <class T>
    static bool Fits(MEventType type) {
        if (!IsRecordOf<T>(type)) {
            LogWrongRecord(type, typeid(T));
            return false;
        }
        return true;
    }
    template <class List, class Listener>
    static void Add(List& list, MEventType type, const Listener& listener) {
        if (!listener.IsEmpty() && !list.Add(listener)) {
            WarnOfTwin(type, typeid(listener));
        }
    }
    static void WarnOfTwin(MEventType type, const std::type_info& listener);
    static void LogWrongRecord(MEventType type, const std::type_info& record);
};

} // namespace cafe
