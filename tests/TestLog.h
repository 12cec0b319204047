#pragma once

#include <string>
#include <string_view>

// The game's log, as a test sees it. In every test program an error line fails the test during which it was written,
// unless the test says that it means to cause it:
//
//     ExpectError("no picture");
//     image.SetPicture("nothing");

// Errors with this part in them belong to this test, before or after the call. It fails if there is none.
void ExpectError(std::string_view part);
// For a test that compares them itself: the error lines since it last asked, which then belong to it.
[[nodiscard]] std::string TakeErrors();

// All lines since the last call, of any level. Errors among them still have to be expected.
std::string TakeLog();
// One of the lines since then has this part in it. If that one is an error, it belongs to this test.
[[nodiscard]] bool Logged(std::string_view part);

// Fails the test for what is wrong so far, and begins anew. The program does this at the end of every test.
void JudgeLog();
