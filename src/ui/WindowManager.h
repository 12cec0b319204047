#pragma once

#include "core/MonoSingleton.h"
#include "ui/ScreenSet.h"
#include "ui/WindowBase.h"

namespace cafe {

class WindowManager final : public MonoSingleton<WindowManager> {
public:
    static constexpr bool kOutlivesGame = true;

    void Init() {}

    // Null when there is no such template in that bundle.
    template <class T = WindowBase>
    T* Open(WindowName name, std::string_view abName) {
        return dynamic_cast<T*>(OpenWindow(name, abName));
    }
    // Opens its bundle first. `onOpened` is told the window; null when there is none, or when it was closed meanwhile.
    template <class T = WindowBase>
    void LoadAndOpen(WindowName name, std::string_view abName, std::type_identity_t<Callback<T*>> onOpened = {}) {
        LoadAndOpenWindow(name, abName, {this, [onOpened](WindowBase* window) { onOpened(dynamic_cast<T*>(window)); }});
    }

    // The window of that name, open or not; null until it is made.
    template <class T = WindowBase>
    T* GetActive(WindowName name) const {
        return dynamic_cast<T*>(m_Windows.Find(name));
    }
    WindowBase* LastOpenWindow() const { return m_LastOpenWindow.Get(); }

    void Close(WindowName name);
    void CloseAndUnload(WindowName name, std::string_view abName); // bundles stay open
    void RemoveInstance(WindowName name) { m_Windows.Remove(name); }
    // For a new start of the game.
    void CloseAll();

    void OpenFirstScene();
    void UnloadFirstScene() {}

private:
    WindowBase* OpenWindow(WindowName name, std::string_view abName);
    void LoadAndOpenWindow(WindowName name, std::string_view abName, Callback<WindowBase*> onOpened);
    void OnSomeWindowOpen(WindowBase& window) { m_LastOpenWindow = window; }

    ScreenSet<WindowName, WindowBase> m_Windows;
    std::map<WindowName, int> m_Closes; // counts them, so that one whose bundle comes late isn't opened after all
    Ref<WindowBase> m_LastOpenWindow;
};

} // namespace cafe
