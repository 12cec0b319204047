#pragma once

#include "core/MonoSingleton.h"
#include "ui/GameViewBase.h"
#include "ui/ScreenSet.h"

namespace cafe {

enum class GameViewSceneType;

class GameViewManager final : public MonoSingleton<GameViewManager> {
public:
    static constexpr bool kOutlivesGame = true;

    void Init() {}

    // The one of that name, made if need be; null when its bundle has no such template.
    template <class T = GameViewBase>
    T* GetOrLoad(GameViewName name, std::string_view abName = "prefabs") {
        return dynamic_cast<T*>(GetOrLoadView(name, abName));
    }
    // The view of that name, open or not; null until it is made.
    template <class T = GameViewBase>
    T* GetActive(GameViewName name) const {
        return dynamic_cast<T*>(m_Views.Find(name));
    }
    static bool IsOpen(GameViewName name) {
        const GameViewBase* const view = Instance().GetActive(name);
        return view != nullptr && view->IsOpen();
    }
    static bool IsInGameView(GameViewSceneType type);
    // A hunt, a match, an arcade game or a branch store covers the café, and nothing of it may show there.
    static bool IsGameOn();

    // Into a view that has a bundle of its own, behind a transition. The main view closes. `onOpened` is told the
    // view; when there is none, null, and the player is back in the main view.
    template <class T = GameViewBase>
    void LoadAndOpen(GameViewName name, std::string_view abName, std::type_identity_t<Callback<T*>> onOpened = {}) {
        LoadAndOpenView(name, abName, {this, [onOpened](GameViewBase* view) { onOpened(dynamic_cast<T*>(view)); }});
    }
    // And out of it, back to the main view. `transitionCenter` runs while the screen is covered.
    void CloseAndUnload(GameViewName name, std::string_view abName, Callback<> transitionCenter = {});

    // The same for a view that stays: it opens, and the main view closes behind it; and the other way round. Null when
    // there is no such view.
    GameViewBase* OpenAndCloseMainView(GameViewName name, std::string_view abName = "prefabs");
    void CloseAndOpenMainView(GameViewName name);

    void Close(GameViewName name); // if it was ever made
    void CloseAllActive();
    void RemoveInstance(GameViewName name) { m_Views.Remove(name); }
    // For a new start of the game: forgets all views. Their nodes end with the children of the game root.
    void RemoveAll();

    GameViewBase* LastOpenGameView() const { return m_LastOpenGameView.Get(); }
    GameViewBase* GameViewRecall() const { return m_GameViewRecall.Get(); } // the one before it

private:
    GameViewBase* GetOrLoadView(GameViewName name, std::string_view abName);
    void LoadAndOpenView(GameViewName name, std::string_view abName, Callback<GameViewBase*> onOpened);
    void OnSomeViewOpen(GameViewBase& view);
    void OnSomeViewClose(GameViewBase& view);

    ScreenSet<GameViewName, GameViewBase> m_Views;
    std::vector<Ref<GameViewBase>> m_OpenningViews; // in the order in which they opened
    Ref<GameViewBase> m_LastOpenGameView, m_GameViewRecall;
    int m_Starts = 0; // of the game; a bundle that was asked for before the last one opens nothing
};

} // namespace cafe
