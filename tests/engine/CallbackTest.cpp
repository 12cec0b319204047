/*
 * Checks references that notice the end of their target, callbacks that can be compared, and lists
 * of listeners that may change while they are called. The tests use one small object that appends
 * its letter to a string, so the string shows who heard a call and in which order.
 */
#include "../TestLog.h"

#include "engine/base/Callback.h"

#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>

namespace engine {
namespace {

struct Ear : Object {
    explicit Ear(std::string& heard, char name = '?') : heard_(heard), name_(name) {}
    void Hear() { heard_ += name_; }
    // Writes its letter before it throws, so the record shows that it was called.
    void Scream() {
        heard_ += name_;
        throw std::runtime_error("too loud");
    }
    std::string& heard_;
    char name_;
};

TEST(Ref, IsEmptyFromTheMomentItsTargetIsGoneEvenWhenThePlaceIsUsedAgain) {
    std::string heard;
    auto first = std::make_unique<Ear>(heard);
    const Ref<Ear> ref = first.get();
    EXPECT_TRUE(ref);
    first.reset();
    const auto second = std::make_unique<Ear>(heard);
    EXPECT_FALSE(ref);
    EXPECT_TRUE(ref.Get() == nullptr);
    // The second object may get the memory of the first, so an address couldn't tell them apart;
    // the ids have to differ.
    EXPECT_NE(ref.Id(), second->Id());
}

// A mistake costs the step in which it is made, not the game.
TEST(Ref, ToUseWhatIsGoneIsAnErrorThatNamesIt) {
    const Ref<Ear> nobody;
    try {
        nobody->Hear();
        ADD_FAILURE() << "somebody heard it";
    } catch (const std::exception& error) {
        EXPECT_NE(std::string(error.what()).find("Ear"), std::string::npos) << error.what();
    }
}

TEST(Callback, AreEqualWhenTheyCallTheSameMethodOfTheSameObject) {
    std::string heard;
    Ear a(heard), b(heard);
    const Callback<> lambda(&a, [] {});
    EXPECT_EQ(Callback<>(&a, &Ear::Hear), Callback<>(&a, &Ear::Hear));
    EXPECT_NE(Callback<>(&a, &Ear::Hear), Callback<>(&b, &Ear::Hear));
    EXPECT_NE(Callback<>(&a, &Ear::Hear), Callback<>(&a, &Ear::Scream));
    // Two lambdas can't be compared by what they do: a copy equals its source, while another
    // lambda of the same owner and text doesn't.
    EXPECT_EQ(Callback<>(lambda), lambda);
    EXPECT_NE(Callback<>(&a, [] {}), lambda);
}

TEST(Listeners, HearInOrderOnceEachAndAnErrorStopsNobodyElse) {
    ExpectError("too loud");
    std::string heard;
    Ear a(heard, 'a'), b(heard, 'b'), c(heard, 'c');
    Listeners<> news;
    EXPECT_TRUE(news.Add(&a, &Ear::Hear));
    EXPECT_TRUE(news.Add(&b, &Ear::Scream));
    EXPECT_TRUE(news.Add(&c, &Ear::Hear));
    EXPECT_FALSE(news.Add(&a, &Ear::Hear));
    // The exception from b is reported, not passed on to the caller, and c still hears the call.
    news();
    EXPECT_EQ(heard, "abc");
    EXPECT_TRUE(news.Remove(&b, &Ear::Scream));
    EXPECT_FALSE(news.Remove(&b, &Ear::Scream));
    news();
    EXPECT_EQ(heard, "abcac");
}

TEST(Listeners, MayChangeTheListOrEndItWhileItIsCalled) {
    std::string heard;
    Ear a(heard, 'a'), late(heard, 'l');
    auto dying = std::make_unique<Ear>(heard, 'd');
    auto news = std::make_unique<Listeners<>>();
    Callback<> self;
    // The lambda takes self by reference because it has to name the finished callback in order to
    // remove it. Its copy in the list is equal, so Remove finds it even while it runs.
    self = Callback<>(&a, [&] {
        news->Remove(self);
        news->Add(&late, &Ear::Hear); // hears only the next news
        dying.reset();                // its callback is skipped
    });
    news->Add(self);
    news->Add(dying.get(), &Ear::Hear);
    news->Add(&a, &Ear::Hear);
    (*news)();
    // Of the three listeners, the first writes nothing and the second is gone by its turn. The
    // late one, added during the call, is heard in the second round.
    EXPECT_EQ(heard, "a");
    (*news)();
    EXPECT_EQ(heard, "aal");

    // Late is taken out and added again so that it stands behind the listener that destroys the
    // list. Its letter proves that the call goes on after that.
    news->Remove(&late, &Ear::Hear);
    news->Add(&a, [&] { news.reset(); });
    news->Add(&late, &Ear::Hear);
    (*news)();
    EXPECT_EQ(heard, "aalal") << "those who listened when the call began still hear it";
}

} // namespace
} // namespace engine
