#pragma once

#include "engine/base/Wiring.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace cafe {

// What an item does when it is used up. Made for one use, so it can look around when it is made.
class IUseConsumeRealize {
public:
    virtual ~IUseConsumeRealize() = default;
    virtual bool CanUse() = 0; // tells the player why not
    virtual bool Use() = 0;    // false: it did nothing after all
};

// Knows the effects by the ids of their goods. A feature brings its own, once, in a .cpp:
//
//     USE_EFFECT("item1001", UseGoodsRealize_item1001);
class UseGoodsRealizeFilter {
public:
    using Maker = std::unique_ptr<IUseConsumeRealize> (*)();

    // Null: such goods do nothing.
    static std::unique_ptr<IUseConsumeRealize> Find(std::string_view id);
    template <class T>
    static bool Add(std::string_view id) {
        const Maker make = []() -> std::unique_ptr<IUseConsumeRealize> { return std::make_unique<T>(); };
        return All().try_emplace(std::string(id), make).second || engine::Wiring::Twice("effect of", id);
    }

private:
    static std::map<std::string, Maker, std::less<>>& All();
};

#define USE_EFFECT(id, Class)                                                                                          \
    [[maybe_unused]] static const bool kIsEffect##Class = ::cafe::UseGoodsRealizeFilter::Add<Class>(id)

// Something owned is put to use, if that is possible now.
class BaseUseGoodsOperation {
public:
    virtual ~BaseUseGoodsOperation() = default;
    // False, and nothing has changed, when it isn't.
    bool Use() { return CheckUse() && OnUseSuc(); }

protected:
    virtual bool CheckUse() = 0;
    virtual bool OnUseSuc() = 0;
};

// Uses up some of an item, for its effect.
class UseConsumeGoodsItemOperation final : public BaseUseGoodsOperation {
public:
    UseConsumeGoodsItemOperation(std::string_view goodsID, std::int64_t count);

protected:
    bool CheckUse() override;
    bool OnUseSuc() override;

private:
    std::string m_GoodsID;
    std::int64_t m_Count;
    std::unique_ptr<IUseConsumeRealize> goodsRealizer;
};

// Puts an owned decoration in its place. A computer needs the desk it stands on.
class UseHallDecOperation final : public BaseUseGoodsOperation {
public:
    explicit UseHallDecOperation(std::string_view goodsID) : m_GoodsID(goodsID) {}

    bool showMessage = true; // what is missing

protected:
    bool CheckUse() override;
    bool OnUseSuc() override;

private:
    std::string m_GoodsID;
};

} // namespace cafe
