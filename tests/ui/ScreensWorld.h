#pragma once

#include "../core/CoreWorld.h"

#include "core/MEventCentre.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/input/Input.h"
#include "engine/templates/Templates.h"
#include "startup/AssetBundleManager.h"
#include "ui/GameRootManager.h"
#include "ui/GameViewManager.h"
#include "ui/InputManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"
#include "ui/WindowManager.h"

#include <functional>

namespace cafe {

inline std::vector<std::string> screenSteps;

// A screen that does what a test tells it, in any of its steps.
template <class Base>
class Scripted : public Base {
public:
    std::function<void()> opened, closed;

protected:
    void Opened() override { Do("opened", opened); }
    void Closed() override { Do("closed", closed); }

private:
    void Do(const char* step, const std::function<void()>& what) {
        screenSteps.push_back(this->GetNode().Name() + " " + step);
        if (const auto now = what) {
            now();
        }
    }
};

class TestPop final : public Scripted<PopBase> {
public:
    FIELDS(TestPop, PopBase)
};

// The roots of screens and world as the game starts with them, a finger, and a button in the hall below everything.
class ScreensWorld : public CoreWorld {
protected:
    ScreensWorld() {
        for (const char* const bundle : {"global", "kit", "ui", "sounds"}) {
            EXPECT_TRUE(engine::Bundles::Get().LoadNow(bundle)) << bundle;
        }
        for (const char* const bundle : {"global", "prefabs", "textures", "texture_viproom"}) {
            AssetBundleManager::Instance().LoadAssetbundleAsync(bundle);
        }
        while (AssetBundleManager::Instance().IsAnyLoading()) {
            Frames(1);
        }
        for (const char* const name : {"CanvasRoot", "GameRoot"}) {
            engine::Node& root = *AssetBundleManager::Instance().MakeNode("global", name);
            root.SetActive(true);
            root.Get<IManager>()->Init();
        }
        PopManager::Instance().Init();
        StackPopManager::Instance().Init();
        InputManager::Instance();
        hallButton_ = UIManager::AddButton(&engine::Node::Make("HallButton", UIManager::WindowParent()));
        hallButton_->GetNode().SetSize({640, 1138});
        hallButton_->onClick.Add(hallButton_, [this] { ++hallClicks_; });
        Frames(1);
        Steps().clear();
        TakeLog();
    }

    // `use` is what the template is made of, `component` its class.
    static void Add(const std::string& name, const std::string& use, const std::string& component,
                    std::vector<engine::Doc::Member> fields = {}, std::vector<engine::Doc::Member> children = {}) {
        using engine::Doc;
        engine::Templates::Get().Add(name, Doc::MakeMap({{"use", Doc::MakeText(use)},
                                                         {component, Doc::MakeMap(std::move(fields))},
                                                         {"children", Doc::MakeMap(std::move(children))}}));
    }
    static std::vector<std::string>& Steps() { return screenSteps; }

    // From the middle of the screen, y up.
    void Tap(Vec2 point) { TapWindow(OnWindow(point)); }
    void Tap(const engine::Node& node) { TapWindow(engine::Camera::Main().ToScreen(node.WorldRect().Center())); }
    static Vec2 OnWindow(Vec2 point) { return {320 + point.x, 569 - point.y}; }
    // Whether a tap gets as far as the hall. Each time elsewhere, or it would be a double tap.
    bool IsHallFree() {
        const int before = hallClicks_;
        Tap({0, freeSpot_ = -freeSpot_});
        return hallClicks_ > before;
    }

private:
    void TapWindow(Vec2 pixel) {
        engine::Input::Get().PutDown(pixel);
        engine::Input::Get().PutUp(pixel);
        Frames(1);
    }

    engine::Button* hallButton_ = nullptr;
    int hallClicks_ = 0;
    float freeSpot_ = 60;
};

} // namespace cafe
