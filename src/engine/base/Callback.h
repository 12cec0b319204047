#pragma once

#include "engine/base/Log.h"
#include "engine/base/Object.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <exception>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// Something to call later: an object and one of its methods, or an owner and a lambda.
// Two callbacks can be compared, so that a listener can be found again. One whose owner is gone is skipped.
// Copies of a lambda's callback are equal to each other; two lambdas never are.
template <class... Args>
class Callback {
public:
    Callback() = default;

    template <class T, class Base>
    requires std::is_base_of_v<Base, T> Callback(T* object, void (Base::*method)(Args...)) : owner_(object) {
        using Method = void (T::*)(Args...);
        static_assert(sizeof(Method) <= sizeof(method_));
        const Method exact = method;
        std::memcpy(method_.data(), &exact, sizeof exact);
        call_ = [](const Callback& self, Args... args) {
            Method found;
            std::memcpy(&found, self.method_.data(), sizeof found);
            (static_cast<T*>(self.owner_.Get())->*found)(args...);
        };
    }

    // The owner is the object whose end ends the callback; it is usually the one that the lambda captures.
    template <class F>
    requires std::is_invocable_v<F&, Args...> Callback(Object* owner, F lambda)
        : owner_(owner), lambda_(std::make_shared<std::function<void(Args...)>>(lambda)) {
        call_ = [](const Callback& self, Args... args) { (*self.lambda_)(args...); };
    }

    // The lambda is given its owner, so that a copy of the owner can have the same callback.
    template <class F>
    requires std::is_invocable_v<F&, Object&, Args...> Callback(Object* owner, F lambda)
        : owner_(owner), shared_(std::make_shared<std::function<void(Object&, Args...)>>(std::move(lambda))) {
        call_ = [](const Callback& self, Args... args) { (*self.shared_)(*self.owner_.Get(), args...); };
    }

    // For callers that live as long as the game.
    template <class F>
    requires(std::is_invocable_v<F&, Args...> && !std::is_same_v<std::remove_cvref_t<F>, Callback>) Callback(F lambda)
        : free_(true), lambda_(std::make_shared<std::function<void(Args...)>>(std::move(lambda))) {
        call_ = [](const Callback& self, Args... args) { (*self.lambda_)(args...); };
    }

    // The same call on another object of the owner's class. A lambda that captures its owner stays with it.
    Callback For(Object* other) const {
        Callback copy = *this;
        if (lambda_ == nullptr) {
            copy.owner_ = other;
        }
        return copy;
    }

    explicit operator bool() const { return call_ != nullptr && (free_ || owner_); }
    // Nothing was ever put in here. (A callback whose owner is gone is not empty, but does nothing.)
    bool IsEmpty() const { return call_ == nullptr; }
    Object* Owner() const { return owner_.Get(); }

    // An error ends this call only: it is logged and the caller goes on.
    void operator()(Args... args) const {
        if (!*this) {
            return;
        }
        const Callback kept = *this; // the call may replace or clear the variable that holds this callback
        try {
            kept.call_(kept, args...);
        } catch (const std::exception& e) {
            const Object* const owner = kept.Owner();
            log::Error("callback", "{}{}", owner != nullptr ? owner->Whereabouts() + ": " : "", e.what());
        }
    }

    friend bool operator==(const Callback& a, const Callback& b) {
        return a.owner_.Id() == b.owner_.Id() && a.method_ == b.method_ && a.lambda_ == b.lambda_ &&
               a.shared_ == b.shared_ && a.IsEmpty() == b.IsEmpty();
    }

private:
    Ref<Object> owner_;
    bool free_ = false;
    std::array<std::byte, 2 * sizeof(void*)> method_{};
    std::shared_ptr<std::function<void(Args...)>> lambda_;
    std::shared_ptr<std::function<void(Object&, Args...)>> shared_;
    void (*call_)(const Callback&, Args...) = nullptr;
};

// Callbacks that all hear the same news, in the order in which they were added.
// A call reaches those who listened when it began, whatever they add, remove or destroy meanwhile, even this list.
template <class... Args>
class Listeners {
public:
    // False when it listens already.
    bool Add(Callback<Args...> callback) {
        if (callback.IsEmpty() || Has(callback)) {
            return false;
        }
        List& list = Own();
        std::erase_if(list, [](const auto& old) { return !old; });
        list.push_back(std::move(callback));
        return true;
    }
    template <class T, class Base>
    bool Add(T* object, void (Base::*method)(Args...)) {
        return Add(Callback<Args...>(object, method));
    }
    template <class F>
    requires std::is_invocable_v<F&, Args...>
    bool Add(Object* owner, F lambda) { return Add(Callback<Args...>(owner, std::move(lambda))); }

    bool Remove(const Callback<Args...>& callback) { return Has(callback) && std::erase(Own(), callback) > 0; }
    template <class T, class Base>
    bool Remove(T* object, void (Base::*method)(Args...)) {
        return Remove(Callback<Args...>(object, method));
    }
    void RemoveOwner(const Object* owner) {
        if (list_) {
            std::erase_if(Own(), [&](const auto& old) { return old.Owner() == owner; });
        }
    }
    void Clear() { list_.reset(); }

    bool Has(const Callback<Args...>& callback) const {
        return list_ && std::find(list_->begin(), list_->end(), callback) != list_->end();
    }
    // Those of a copied object: callbacks of objects that have a counterpart (`find` knows it, or answers null) get it
    // as their owner.
    template <class F>
    void CopyFrom(const Listeners& original, F&& find) {
        Clear();
        if (original.list_) {
            for (const Callback<Args...>& callback : *original.list_) {
                Object* const counterpart = find(callback.Owner());
                Add(counterpart != nullptr ? callback.For(counterpart) : callback);
            }
        }
    }

    bool IsEmpty() const { return !list_ || list_->empty(); }
    std::size_t Count() const { return list_ ? list_->size() : 0; }

    void operator()(Args... args) const {
        const std::shared_ptr<const List> now = list_;
        if (now) {
            for (const Callback<Args...>& callback : *now) {
                callback(args...);
            }
        }
    }

private:
    using List = std::vector<Callback<Args...>>;

    // A list that is being called stays as it is; the change happens on a copy.
    List& Own() {
        if (!list_) {
            list_ = std::make_shared<List>();
        } else if (list_.use_count() > 1) {
            list_ = std::make_shared<List>(*list_);
        }
        return *list_;
    }

    std::shared_ptr<List> list_;
};

} // namespace engine
