/*
 * Tests the log's judge itself, catching the failures it raises so that they don't fail this test.
 */
#include "../TestLog.h"

#include "engine/base/Log.h"

#include <gtest/gtest-spi.h>

namespace engine {
namespace {

// Every other test leans on this.
TEST(TestLog, AnErrorFailsATestUnlessItIsExpectedAndSoDoesOneThatIsMissing) {
    log::Error("kettle", "is empty");
    TakeLog(); // reading isn't expecting
    EXPECT_NONFATAL_FAILURE(JudgeLog(), "nobody expected: [kettle] is empty");

    ExpectError("is empty");
    log::Warning("kettle", "is empty");
    EXPECT_NONFATAL_FAILURE(JudgeLog(), "didn't come: is empty");

    ExpectError("is empty");
    log::Error("kettle", "is empty");
    log::Error("kettle", "is empty again");
    log::Error("kettle", "leaks");
    // Exactly one failure may come: the expected text also covers the longer "is empty again", so
    // only "leaks" is left over.
    EXPECT_NONFATAL_FAILURE(JudgeLog(), "leaks");
}

} // namespace
} // namespace engine
