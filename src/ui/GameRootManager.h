#pragma once

#include "core/GameBase.h"
#include "startup/IManager.h"

#include <map>

namespace cafe {

enum class GameViewName;

// The root of the world, on top of the template "GameRoot". Game views live below it, and places in them that features
// put their things on.
class GameRootManager final : public BaseMonoClass, public IManager {
public:
    // Null before `Init`.
    static GameRootManager* Instance() { return instance_.Get(); }
    void Init() override { instance_ = this; }

    engine::Node& GetGameViewParent() const { return GetNode(); }
    // By path below the root, or from the top of the scene. What is missing there is made.
    engine::Node& GetChild(std::string_view pathName);
    // The same below a view; null while there is no such view.
    engine::Node* GetChild(GameViewName viewName, std::string_view pathAppendView);

    // Looks away from the main view, to where other scenes have their place, and back.
    void MainViewMoveCameraOutside() { MoveCamera(-50); }
    void ResetMainView() { MoveCamera(0); }

    // For a new start of the game.
    void RemoveAll();

private:
    static void MoveCamera(float y);

    inline static Ref<GameRootManager> instance_;
    std::map<std::string, Ref<engine::Node>, std::less<>> m_Roots; // by path below this node

    FIELDS(GameRootManager, BaseMonoClass)
};

} // namespace cafe
