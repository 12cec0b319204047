#pragma once

#include "TextWorld.h"

#include "engine/anim/Tweens.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

#include <nlohmann/json.hpp>

namespace engine {

// A world with a screen and a finger. A pixel of the window is a pixel of the canvas.
struct ScreenWorld : TextWorld {
    Input input;
    Touch touch;
    Tweens tweens;
    Templates templates;
    Layout layout;
    DrawOrder order;
    Node* canvas = nullptr;

    ScreenWorld() {
        Node::Make("MainCamera").Add<Camera>();
        Camera::SetScreenSize({640, 1138});
        canvas = &Node::Make("Canvas");
        canvas->Add<Canvas>();
    }
    ~ScreenWorld() {
        while (scene.Root().ChildCount() > 0) {
            scene.Root().Child(0)->DestroyNow();
        }
    }

    void Frame() {
        clock.Advance();
        input.BeginFrame();
        touch.Update();
        tweens.Update();
        scene.RunSteps();
        routines.RunFrame();
        scene.RunLateSteps();
        layout.Update();
        scene.RemoveDestroyed();
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Frame();
        }
    }

    // On the canvas, from its middle.
    Node& Make(std::string name, Vec2 at, Vec2 size, Node* parent = nullptr) {
        Node& node = Node::Make(std::move(name), parent != nullptr ? parent : canvas);
        node.SetAnchored(at);
        node.SetSize(size);
        return node;
    }

    // What a designer writes, in the form that YAML shares with JSON.
    void Add(const std::string& name, std::string_view description) {
        templates.Add(name, Read(nlohmann::ordered_json::parse(description)));
    }
    // The same, shown on the canvas.
    Node& Show(std::string_view description) {
        Add("Screen", description);
        return templates.Show("Screen", canvas);
    }

    // Down at the first point, a frame for each of the others, up at the last one.
    void Slide(const std::vector<Vec2>& points) {
        input.PutDown(ToScreen(points.front()));
        Frame();
        for (const Vec2 point : points) {
            input.PutMove(ToScreen(point));
            Frame();
        }
        input.PutUp(ToScreen(points.back()));
        Frame();
    }
    void Tap(Vec2 point) {
        input.PutDown(ToScreen(point));
        input.PutUp(ToScreen(point));
        Frame();
    }
    void Tap(const Node& node) { Tap(canvas->FromWorld(node.WorldRect().Center())); }
    Vec2 ToScreen(Vec2 point) const { return Camera::Main().ToScreen(canvas->ToWorld() * point); }

private:
    static Doc Read(const nlohmann::ordered_json& json) {
        if (json.is_object()) {
            std::vector<Doc::Member> members;
            for (const auto& [name, value] : json.items()) {
                members.emplace_back(name, Read(value));
            }
            return Doc::MakeMap(std::move(members));
        }
        if (json.is_array()) {
            std::vector<Doc> items;
            for (const auto& value : json) {
                items.push_back(Read(value));
            }
            return Doc::MakeList(std::move(items));
        }
        return json.is_null() ? Doc() : Doc::MakeText(json.is_string() ? json.get<std::string>() : json.dump());
    }
};

} // namespace engine
