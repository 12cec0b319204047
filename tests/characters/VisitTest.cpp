#include "GuestsWorld.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(TestMainView);

namespace {

using VisitTest = GuestsWorld;

TEST_F(VisitTest, SomebodyComesPlaysPaysAndGoes) {
    const Ref<CustomerNode> guest = Customers().SpawnCustom("cus_1021", Condition::EnterByPublicity);
    ASSERT_TRUE(guest);
    EXPECT_TRUE(Until([&] { return guest->Bubbles().IsGameBubble(); })) << StateOf(guest);
    std::cout << TakeLog() << StateOf(guest) << "\n";
    guest->Bubbles().ClickGameBubble();
    EXPECT_TRUE(Until([&] { return !guest; }, 60)) << StateOf(guest);
    std::cout << TakeLog() << StateOf(guest) << "\n";
}

} // namespace
} // namespace cafe
