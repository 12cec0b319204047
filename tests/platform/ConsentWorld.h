/*
 * Sets up a canvas with one layer, a phone that only notes what it is asked for, and a finger that
 * goes through the engine's real input. Messages and requests are appended to strings, each entry
 * closed by a semicolon, so that a test can compare order and number at once. The phone writes
 * into a string of the fixture through a plain pointer, so it must not be used after the fixture
 * is gone.
 */
#pragma once

#include "PlatformWorld.h"

#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/consent/Authentication_Flow.h"

namespace cafe {

// What the phone is asked for.
struct TestPhone final : AndroidJavaClassMgr {
    std::string GetPermisions() override { return permissions; }
    // Looks for the name anywhere in the list, so a part of a granted name counts as granted, and
    // so does an empty name.
    bool IsGranted(const std::string& name) override { return granted.find(name) != std::string::npos; }
    void RequestPermissions(const std::string& names) override { *requested += names + ";"; }
    void ShowPrivacyWeb(const std::string& url) override { *requested += url + ";"; }
    void ExitGame() override { *requested += "exit;"; }

    std::string permissions, granted;
    // Must be set before the first request, as the methods above write through it unchecked.
    std::string* requested = nullptr;
};

// A start screen without anything on it but a layer for the dialogs, a phone and a finger.
struct ConsentWorld : PlatformWorld {
    ConsentWorld() {
        for (const char* const bundle : {"resources", "global", "kit", "firstscene", "consent"}) {
            EXPECT_TRUE(engine::Bundles::Get().LoadNow(bundle)) << bundle;
        }
        engine::Node& canvas = engine::Node::Make("Canvas");
        canvas.Add<engine::Canvas>();
        layer_ = &engine::Node::Make("Layer", &canvas);
        layer_->SetAnchors({0, 0}, {1, 1});
        layer_->SetSizeDelta({0, 0});
        auto phone = std::make_unique<TestPhone>();
        phone->requested = &asked_;
        // Taken before the move, which leaves the local pointer empty. The device class owns the
        // phone from then on.
        phone_ = phone.get();
        AndroidJavaClassMgr::Use(std::move(phone));
        Frames(1);
    }

    // May be called again within a test to play the next start; entered_ and the collected strings
    // carry on from the call before.
    void Begin() {
        Authentication_Flow::Init(layer_, {[this](const std::string& text) { messages_ += text + ";"; }});
        Authentication_Flow::IfNeedRun({[this] { ++entered_; }});
        Frames(2);
    }
    // The dialogs that stand there.
    std::string Shown() const {
        std::string names;
        // Looks at direct children only and leaves out those that are hidden or already on their
        // way out.
        for (const auto& child : layer_->Children()) {
            names += child->IsActive() && !child->IsGone() ? child->Name() + ";" : "";
        }
        return names;
    }
    // A finger, which reaches only what nothing covers.
    void Tap(std::string_view name) {
        // A missing node ends only this helper, not the test that called it, since a fatal
        // assertion returns from its own function.
        engine::Node* const node = layer_->FindDeep(name);
        ASSERT_NE(node, nullptr) << name;
        const Vec2 pixel = engine::Camera::Main().ToScreen(node->WorldRect().Center());
        while (engine::Touch::Get().IsHasty(pixel)) {
            Frames(1); // a person looks first
        }
        engine::Input::Get().PutDown(pixel);
        engine::Input::Get().PutUp(pixel);
        Frames(2);
    }
    // The dash tells a key that was never stored from one with an empty text.
    static std::string Preference(std::string_view key) { return engine::Preferences::Get().GetText(key, "-"); }
    std::string TakeMessages() { return std::exchange(messages_, {}); }
    std::string TakeAsked() { return std::exchange(asked_, {}); }

    engine::Node* layer_ = nullptr;
    TestPhone* phone_ = nullptr;
    int entered_ = 0;

private:
    std::string messages_, asked_;
};

} // namespace cafe
