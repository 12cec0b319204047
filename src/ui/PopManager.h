#pragma once

#include "core/MonoSingleton.h"
#include "ui/PopBase.h"
#include "ui/ScreenSet.h"

#include <deque>

namespace cafe {

// Shows pops one after the other, in the order in which they were asked for.
//
//     PopManager::Instance().Open<Pop_Skin>(PopName::Pop_Skin)->SetPage(2);
class PopManager final : public MonoSingleton<PopManager> {
public:
    static constexpr bool kOutlivesGame = true;

    using ExcuteOnPopCreate = Callback<PopBase&>;

    void Init(); // when the root of all screens is there

    // Only puts it in the queue, so the caller can still fill it. Null when there is no such template.
    template <class T = PopBase>
    T* Open(PopName name, std::string_view abName = "") {
        Open(name, abName, {});
        return GetActive<T>(name);
    }
    // `excuteOnOpen` is called when it is shown. The same pop with the same callback waits only once.
    void Open(PopName name, ExcuteOnPopCreate excuteOnOpen) { Open(name, "", std::move(excuteOnOpen)); }
    void Open(PopName name, std::string_view abName, ExcuteOnPopCreate excuteOnOpen);

    // The pop of that name, open or not; null until it is made.
    template <class T = PopBase>
    T* GetActive(PopName name) const {
        return dynamic_cast<T*>(m_Pops.Find(name));
    }
    bool IsOpening(PopName name) const;
    // The same while it is open; null otherwise.
    template <class T>
    T* GetOpen(PopName name) const {
        return IsOpening(name) ? GetActive<T>(name) : nullptr;
    }
    bool IsWaiting(const PopBase& pop) const; // in the queue
    bool IsOpeningOrWaiting(PopName name) const;
    bool HasOpenedPop() const; // also one that was opened without the queue
    bool HasPopOpenning() const { return m_Handling.has_value(); }

    void Close(PopName name);
    // What waits is dropped: all of one name, or everything.
    void RemoveProcess(PopName name, bool closeCurrent);
    void ClearProcess(bool closeCurrent);
    // For a new start of the game.
    void CloseAll();

    void OnPopClosed(const PopBase& pop);

    void Step() override;

private:
    struct ProcessPopArgs {
        Ref<PopBase> Pop;
        ExcuteOnPopCreate Handle;
    };

    void UpdateMask();

    ScreenSet<PopName, PopBase> m_Pops;
    std::deque<ProcessPopArgs> m_ProcessedPops;
    std::optional<ProcessPopArgs> m_Handling; // what is shown now
    Ref<engine::Node> m_PopMask;
};

} // namespace cafe
