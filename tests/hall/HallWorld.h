/*
 * Gives tests the real hall together with guests whose walking is under the test's control. A
 * guest passes to the hall as user, as one who queues and as its own navigator, so everything the
 * hall asks of him ends up in one object. Walking is only a countdown in Step, which then calls
 * back into the hall. Tests usually place furniture, make guests and let frames pass until the
 * callbacks have come.
 */
#pragma once

#include "CafeWorld.h"

#include "hall/decorations/HallDecorationUserData.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/scene/IUseableDec.h"
#include "hall/scene/QueueUpNode.h"
#include "hall/seats/HallPCController.h"

namespace cafe {

// Somebody who goes where he is sent, in a few frames; or who finds no way.
class TestGuest final : public GameBase, public IDecUser, public IQueueAbleCharacter, public INavCharacterBridge {
public:
    // Read when he sets out, so a change on the way has no effect until his next destination.
    bool isLost = false;
    // Must be above 0: with 0 the countdown never starts and neither callback comes.
    int framesToGo = 3;
    std::vector<std::string> heard; // what the hall did with him

    // ---- walking
    void InitNavAgent(Vec3, engine::Node*) override {}
    bool IsMoving() const override { return left_ > 0; }
    bool IsEnable() const override { return true; }
    using INavCharacterBridge::AddDestination;
    // A new destination replaces the old one, whose callbacks are then never called.
    void AddDestination(Vec2 place, Callback<> arrived, Callback<> failed, bool) override {
        target_ = place;
        arrived_ = isLost ? failed : arrived;
        left_ = framesToGo;
    }
    void SetMovePoint(Vec2 place, Callback<> arrived) override { AddDestination(place, arrived, {}, true); }
    void SetStop() override {}
    void SetNavEnable(bool) override {}
    void UsePcNavEnable(bool) override {}
    void SetMoveSpeed(float) override {}
    void SetPosition(Vec3 place) override { GetNode().SetWorldPosition(place); }
    void SetCharacterModelForMove(engine::Node*) override {}
    void SetModelAnimator(engine::Animator*) override {}

    // ---- using things
    INavCharacterBridge& GetNav() override { return *this; }
    void PlayAnim(std::string_view state) override { heard.emplace_back(state); }
    engine::Node& GetTransform() const override { return GetNode(); }
    void BeforeStartUseDec(IUseableDec& dec) override { using_ = &dec; }
    void AfterUseDec(IUseableDec&) override { using_ = nullptr; }
    IUseableDec* GetUsingDec() const override { return using_; }
    void OnArrivePC() override { heard.emplace_back("sits"); }

    engine::Node& Trans() const override { return GetNode(); }
    void QueueMove(Vec3 place, Callback<> arrived) override { AddDestination(place, arrived, {}, true); }

    // He stays where he is until the countdown ends and then leaps to the target, keeping his
    // depth. A lost guest leaps too; only the callback differs.
    void Step() override {
        if (left_ > 0 && --left_ == 0) {
            GetNode().SetWorldPosition(Vec3(target_, GetNode().WorldPosition().z));
            // Called through a copy, because the callback may send him on at once and so overwrite
            // arrived_ while it is still running.
            const Callback<> arrived = arrived_;
            arrived();
        }
    }

private:
    Vec2 target_;
    Callback<> arrived_;
    int left_ = 0;
    IUseableDec* using_ = nullptr;

    FIELDS(TestGuest, GameBase)
};

// The real hall of a new café.
class HallWorld : public CafeWorld {
protected:
    HallWorld() {
        // Has to be registered before the hall is shown, so that the hall is built with this empty
        // template.
        engine::Templates::Get().Add("PlaceAward", engine::Doc::MakeMap({})); // what it earns has tests of its own
        TakeLog();
        hall_ = engine::Templates::Get().Show("HallScene").Get<HallSceneNode>();
        Frames(2);
        // The log was emptied just before, so anything in it now was written by building the hall,
        // and that fails the test.
        EXPECT_EQ(TakeLog(), "");
    }

    static HallDecorationUserData& Owned() { return GameDataManager::Record<HallDecorationUserData>(); }
    // Buys something and puts it in its place.
    static void Place(const std::string& id) {
        Owned().AddDec(id, false);
        EXPECT_TRUE(Owned().UseDecoration(id)) << id;
    }
    static HallPCController& Seats() { return HallPCController::Instance(); }

    // He stands at the door as a child of the hall's node. Names matter only to tests that tell
    // guests apart.
    TestGuest& Guest(const std::string& name = "Guest") {
        engine::Node& node = engine::Node::Make(name, &hall_->GetNode());
        auto& guest = node.Add<TestGuest>();
        node.SetWorldPosition(hall_->GetHallEnterExitPos());
        return guest;
    }

    Ref<HallSceneNode> hall_;
};

} // namespace cafe
