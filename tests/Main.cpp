/*
 * Collects the log of each test and turns it into test results. The listener in main fills
 * `heard`, the functions below mark lines in it, and JudgeLog, run at the end of each test, fails
 * for expected errors that are absent and for errors nobody claimed. One mutex guards both lists.
 */
#include "TestLog.h"

#include "engine/base/LogListener.h"

#include <gtest/gtest.h>

#include <mutex>
#include <set>
#include <utility>
#include <vector>

// The start of every test program: it holds each test against the log.
namespace {

namespace log = engine::log;

struct Heard {
    std::string text;
    bool isError;
    bool isMeant = false; // the test has said so
    bool isRead = false;

    bool Has(std::string_view part) const { return !part.empty() && text.find(part) != std::string::npos; }
};

// It isn't recursive, so nothing may write to the log while holding it: the listener would wait
// for its own thread.
std::mutex lock; // workers write, too
std::vector<Heard> heard;
std::vector<std::string> expected;

class LogJudge final : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { JudgeLog(); }
};

} // namespace

// Expectations come first, because they mark the errors that the second loop then passes over.
// Both lists are emptied by the exchange, so the next test starts with none.
void JudgeLog() {
    const std::lock_guard guard(lock);
    for (const std::string& part : std::exchange(expected, {})) {
        bool came = false;
        for (Heard& line : heard) {
            if (line.isError && line.Has(part)) {
                // No break here: one expectation covers every error that contains its text.
                came = line.isMeant = true;
            }
        }
        if (!came) {
            ADD_FAILURE() << "an expected error didn't come: " << part;
        }
    }
    std::set<std::string> named; // a fault in a step comes again in every frame
    for (const Heard& line : std::exchange(heard, {})) {
        if (line.isError && !line.isMeant && named.insert(line.text).second) {
            ADD_FAILURE() << "an error that nobody expected: " << line.text;
        }
    }
}

void ExpectError(std::string_view part) {
    const std::lock_guard guard(lock);
    expected.emplace_back(part);
}

// Errors handed out count as meant, so the test has to check them itself. A second call gives just
// the newer ones.
std::string TakeErrors() {
    const std::lock_guard guard(lock);
    std::string errors;
    for (Heard& line : heard) {
        if (line.isError && !std::exchange(line.isMeant, true)) {
            errors += line.text + "\n";
        }
    }
    return errors;
}

// Reading isn't excusing: errors in this text still fail the test at its end.
std::string TakeLog() {
    const std::lock_guard guard(lock);
    std::string all;
    for (Heard& line : heard) {
        if (!std::exchange(line.isRead, true)) {
            all += line.text + "\n";
        }
    }
    return all;
}

// Every unread line is used up, matching or not, so ask for texts in the order they come. Lines
// that match are also excused. An empty part gives true and simply skips what has been logged so
// far.
bool Logged(std::string_view part) {
    const std::lock_guard guard(lock);
    bool isFound = part.empty();
    for (Heard& line : heard) {
        if (!std::exchange(line.isRead, true) && line.Has(part)) {
            isFound = line.isMeant = true;
        }
    }
    return isFound;
}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    // GoogleTest sends end events to listeners in reverse order, so failures added here come
    // before its own printer reports the test.
    testing::UnitTest::GetInstance()->listeners().Append(new LogJudge); // GoogleTest owns it
    log::SetShown(log::Level::Error);
    // It has to live until the tests have run, so it is a named local and not a temporary.
    const log::Listener listener([](const log::Line& line) {
        const std::lock_guard guard(lock);
        heard.push_back({log::Plain(line.text), line.level == log::Level::Error});
    });
    return RUN_ALL_TESTS();
}
