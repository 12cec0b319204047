/*
 * Opens the main hall, stops customers from walking in on their own, and lets a test bring in
 * special customers by number. Game time passes through "step" commands: Until repeats short steps
 * until a condition holds, and the waits for a visitor's call and for his departure are built on
 * it. A test usually goes from Bring or BringAndHear to ExpectToLeave.
 */
#pragma once

#include "SavedGame.h"

#include "characters/customers/CustomerFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "mainview/GameView_Main.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"

namespace cafe {

// An open hall into which nobody comes by himself, and in which nobody has to introduce himself.
struct VisitorsWorld : SavedGame {
    using Visitor = Ref<SpecialCustomerNode>;

    VisitorsWorld() {
        Open();
        Do("cause regulars");
    }
    void Open() {
        Start();
        Do("enter");
        Do("advert watch");
        // View() dereferences the active main view, so this has to follow "enter".
        View().ToggleAutoEnterCustomer(false);
    }

    static GameView_Main& View() {
        return *GameViewManager::Instance().GetActive<GameView_Main>(GameViewName::GameView_Main);
    }
    static CustomerFactory& Customers() { return *GameFactoryManager::Find<CustomerFactory>(); }
    static const GameSetting& Setting() { return GameDataManager::GameSetting(); }
    static std::vector<Visitor> Visitors() {
        // Works on a copy, so dropping the empty references leaves the factory's own list alone.
        std::vector<Visitor> here = Customers().SpecialCustomers();
        std::erase_if(here, [](const Visitor& each) { return !each; });
        return here;
    }
    static bool IsOpen(PopName pop) { return PopManager::Instance().IsOpening(pop); }
    // An empty reference counts as leaving; it is tested first because the behaviour can't be
    // asked through it.
    static bool IsLeaving(const Visitor& visitor) { return !visitor || visitor->BehaviourImplement()->HasExit(); }
    static bool Says(const Visitor& visitor, const std::string& textID) {
        const engine::Node* const words = visitor->Bubble().GetNode().Find("Styles/ChatBubble/Body/Words");
        // The words are read only once the state says that a chat bubble is showing.
        return visitor->Bubble().BubbleState() == BubblesNode::Types::ChatBubble &&
               words->Get<engine::Text>()->GetText() == ExtendMethods::ToLanguage(textID);
    }

    template <class F>
    bool Until(F condition, double seconds = 30) const {
        // The default of 30 seconds gives 300 rounds of 0.1. A condition that already holds costs
        // no game time, and it is asked once more after the last step.
        for (int i = 0; i < static_cast<int>(seconds * 10) && !condition(); ++i) {
            Do("step 0.1");
        }
        return condition();
    }
    Visitor Bring(int number) const {
        const Visitor visitor = Customers().SpawnSpecialCustom(Format("special_cus_{}", number));
        Do("step 0.3");
        return visitor;
    }
    void AwaitCall(const Visitor& visitor) const {
        // ASSERT_TRUE needs a function that returns void, and its failure ends this wait but not
        // the caller.
        ASSERT_TRUE(Until([&] { return visitor->Bubble().BubbleState() == BubblesNode::Types::ExclamationBubble; }));
        Do("step 0.3");
    }
    // One who waits under his bubble, and a tap on that.
    Visitor BringAndHear(int number) const {
        const Visitor visitor = Bring(number);
        AwaitCall(visitor);
        // The path starts with the visitor's own ID, so the tap goes to his bubble and to nobody
        // else's.
        Do("tap " + visitor->ReadID() + "/Overhead/Bubbles/Styles/ExclamationBubble");
        Do("step 0.4");
        return visitor;
    }
    void ExpectToLeave(const Visitor& visitor, const std::string& saying) const {
        ASSERT_TRUE(Until([&] { return IsLeaving(visitor); }, 60));
        // The text's ID is the visitor's ID followed by the saying; an empty saying skips this
        // check.
        EXPECT_TRUE(saying.empty() || Says(visitor, visitor->ReadID() + saying)) << saying;
        // Nothing here resets the reference: it has to turn empty by itself within 12 more
        // seconds.
        EXPECT_TRUE(Until([&] { return !visitor; }, 12));
    }
};

} // namespace cafe
