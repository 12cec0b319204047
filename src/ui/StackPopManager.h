#pragma once

#include "core/MonoSingleton.h"
#include "ui/ScreenSet.h"
#include "ui/StackPopBase.h"

namespace cafe {

// Keeps the open stacked pops, the newest on top. One mask lies below the top one; a tap on it closes that.
class StackPopManager final : public MonoSingleton<StackPopManager> {
public:
    static constexpr bool kOutlivesGame = true;

    void Init(); // when the root of all screens is there

    // Null when there is no such template, or when the pop that it belongs to isn't open.
    template <class T = StackPopBase>
    T* Open(StackPopEnum name, std::string_view abName = "") {
        StackPopBase* const pop = LoadAndInitIfNeed(name, abName);
        if (pop == nullptr || !pop->CanOpen()) {
            return nullptr;
        }
        pop->Open();
        return dynamic_cast<T*>(pop);
    }
    // Makes the pop, if it isn't there yet, without opening it.
    StackPopBase* LoadAndInitIfNeed(StackPopEnum name, std::string_view abName = "");

    // The topmost open one of that name, or null.
    template <class T = StackPopBase>
    T* GetInstance(StackPopEnum name) const {
        return dynamic_cast<T*>(FindOpen(name));
    }
    StackPopBase* HandingStackPop() const { return m_Stack.empty() ? nullptr : m_Stack.back().Get(); } // the top
    std::size_t HanddingCount() const { return m_Stack.size(); }
    StackPopBase* TopOpen() const; // the one that can be seen and tapped, or null
    bool IsCloseAll() const { return !m_Mask || !m_Mask->IsActive(); }

    void ClosePeekByClickMask();
    // For a new start of the game.
    void CloseAll();

    void OnStackPopOpened(StackPopBase& pop);
    void OnStackPopClosed(const StackPopBase& pop);

    void Step() override;

private:
    StackPopBase* FindOpen(StackPopEnum name) const;
    void UpdateMaskSibling();

    ScreenSet<StackPopEnum, StackPopBase> m_Pops;
    // One that was closed while others lay on it stays here until they are gone.
    std::vector<Ref<StackPopBase>> m_Stack;
    Ref<engine::Node> m_Mask;
};

} // namespace cafe
