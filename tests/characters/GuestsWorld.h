#pragma once

#include "../hall/CafeWorld.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/seats/HallPCController.h"
#include "ui/names/GameViewName.h"

namespace cafe {

// The main view without its screens.
class TestMainView final : public GameViewBase {
protected:
    void Opened() override {}
    void Closed() override {}

    FIELDS(TestMainView, GameViewBase)
};

// A hall with the first desks, as the game makes it, and nobody in it.
class GuestsWorld : public CafeWorld {
protected:
    using Condition = CustomerBehaviorCondition;

    GuestsWorld() {
        using engine::Doc;
        StartFactories();
        const Doc hall = Doc::MakeMap({{"use", Doc::MakeText("HallScene")}});
        engine::Templates::Get().Add(
            "GameView_Main",
            Doc::MakeMap({{"TestMainView", Doc::MakeMap({})}, {"children", Doc::MakeMap({{"HallScene", hall}})}}));
        GameViewManager::Instance().GetOrLoad(GameViewName::GameView_Main)->Open({}, false);
        Frames(10);
    }
    // The scene goes first: what ends may still ask for anything.
    ~GuestsWorld() override { GameRootManager::Instance()->GetNode().DestroyNow(); }

    static CustomerFactory& Customers() { return *GameFactoryManager::Find<CustomerFactory>(); }
    static HallSceneNode& Hall() { return *HallSceneNode::GetInstance(); }
    static void Own(const std::string& decoration) {
        auto& decorations = GameDataManager::Record<HallDecorationUserData>();
        decorations.AddDec(decoration, false);
        decorations.UseDecoration(decoration);
    }

    // With a finger, on the bubble over his head, when nothing covers the hall.
    void TapWish(const CustomerNode& guest) {
        PopManager::Instance().ClearProcess(true);
        Frames(1);
        const Vec2 bubble = guest.Bubbles().GetNode().WorldPosition() + Vec3(0, 0.45F);
        Tap((bubble - engine::Camera::Main().View().Center()) * 100);
    }
    template <class F>
    bool Until(F condition, float seconds = 30) {
        for (int i = 0; i < static_cast<int>(seconds * 60) && !condition(); ++i) {
            Frames(1);
        }
        return condition();
    }
    static std::string StateOf(const Ref<CustomerNode>& guest) {
        return guest ? guest->BehaviorState()->StateName() : "gone";
    }
};

} // namespace cafe
