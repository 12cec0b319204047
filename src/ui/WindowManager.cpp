/*
 * Keeps windows by name, opens them and closes them. A request that has to load a bundle first
 * remembers the close count of its name, and each close raises that count, so a late bundle can
 * tell that its window is no longer wanted.
 */
#include "ui/WindowManager.h"

#include "core/LLog.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/names/WindowName.h"

namespace cafe {

void WindowManager::OpenFirstScene() {
    Open(WindowName::Window_Start, "firstscene");
}

WindowBase* WindowManager::OpenWindow(WindowName name, std::string_view abName) {
    WindowBase* const window = m_Windows.GetOrMake(name, abName, UIManager::WindowParent(), [&](WindowBase& made) {
        made.Init(name, {this, &WindowManager::OnSomeWindowOpen}, {});
    });
    if (window == nullptr) {
        LLog::e("Window", Format("加载资源失败 abName={} , resName={}", abName, engine::EnumName(name)));
        return nullptr;
    }
    window->Open();
    return window;
}

void WindowManager::LoadAndOpenWindow(WindowName name, std::string_view abName, Callback<WindowBase*> onOpened) {
    // The lookup also enters the name at 0, without which CloseAll would have no counter to raise.
    // With 0 remembered, one close makes it 1, the two differ, and onOpened gets null. The bundle
    // name is copied because the view may not last until the load ends.
    const auto open = [this, name, closes = m_Closes[name], bundle = std::string(abName), onOpened] {
        const bool isWanted = closes == m_Closes[name];
        onOpened(isWanted ? OpenWindow(name, bundle) : nullptr);
    };
    AssetBundleManager::Instance().LoadAssetbundleAsync(abName, {this, open});
}

void WindowManager::Close(WindowName name) {
    // Raised even when there is no window yet, since it may still be loading.
    ++m_Closes[name];
    if (WindowBase* const window = m_Windows.Find(name)) {
        window->Close();
    } else {
        Log::w(Format("不存在可关闭窗口：{}", engine::EnumName(name)));
    }
}

void WindowManager::CloseAndUnload(WindowName name, std::string_view) {
    Close(name);
    RemoveInstance(name);
}

void WindowManager::CloseAll() {
    for (auto& [name, closes] : m_Closes) {
        ++closes;
    }
    m_Windows.CloseAll();
}

} // namespace cafe
