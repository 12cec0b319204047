/*
 * Plays the game at random by handing text commands to the Driver. Play runs the loop: a mishap
 * when one is due, then one act, then a note of the open screens and a look at the Backstage's
 * rules. All chance comes from the one generator chance_, so an added, dropped or reordered draw
 * changes everything that a seed does afterwards. Step, seed and current command also stand in
 * file-wide variables, where a crash handler can read them without a Monkey; so only one Monkey
 * should live at a time.
 */
#include "drive/Monkey.h"

#include "core/GetServerTime.h"
#include "drive/stage/Cafe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/time/Clock.h"
#include "ui/BaseSceneNode.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/WindowManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/names/WindowName.h"
#include "ui/widgets/ViewController.h"

#include <csignal>
#include <cstdio>
#include <cstring>
#include <sstream>
#include <unistd.h>

// There only when a sanitizer is built in.
extern "C" __attribute__((weak)) void __sanitizer_set_death_callback(void (*callback)());

namespace drive {
namespace {

using namespace engine;

// What a crash reports; nothing else may be touched then.
volatile std::sig_atomic_t currentStep = 0;
char currentSeed[32] = "", currentLine[64] = "";

// The longest line is about 116 characters: a seed of 10 digits, a step of 10 and a command cut to
// 63. So `length` stays below the 160 of the buffer, as write needs. It goes past the stream
// buffers, which a dying process may not flush.
void LastWords() {
    char text[160];
    const int length = std::snprintf(text, sizeof text, "error: crashed (%s, step %d: %s)\n", currentSeed,
                                     static_cast<int>(currentStep), currentLine);
    if (write(STDOUT_FILENO, text, static_cast<std::size_t>(length)) < 0) {
        return;
    }
}

// The default action is put back before the signal is raised again, so the process still ends by
// that signal and whoever started it sees so. Without that, the handler would be called again.
void Crash(int signal) {
    LastWords();
    std::signal(signal, SIG_DFL);
    std::raise(signal);
}

constexpr int kCrashes[] = {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGBUS};

// Calls `visit(name)` for each of them that is open.
template <class Name, class IsOpen, class F>
void ForEachOpen(IsOpen&& isOpen, F&& visit) {
    // Works only for enums described to Boost.Describe. The enumerator's name, not its number,
    // goes to `visit`.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Name>>([&](auto each) {
        if (isOpen(each.value)) {
            visit(std::string(each.name));
        }
    });
}

} // namespace

Monkey::Monkey(Driver& driver, std::uint32_t seed) : driver_(driver), chance_(seed), seed_(seed) {
    std::snprintf(currentSeed, sizeof currentSeed, "seed %u", seed);
    currentStep = 0;
    // A weak function that nobody defines has the address null. With a sanitizer the signals are
    // left to it, and only its callback is set.
    if (__sanitizer_set_death_callback != nullptr) {
        __sanitizer_set_death_callback(LastWords);
        return;
    }
    for (const int crash : kCrashes) {
        std::signal(crash, Crash);
    }
}

Monkey::~Monkey() {
    if (__sanitizer_set_death_callback != nullptr) {
        __sanitizer_set_death_callback([] {});
        return;
    }
    for (const int crash : kCrashes) {
        std::signal(crash, SIG_DFL);
    }
}

void Monkey::Play(double seconds) {
    try {
        Do("visitors on");
        while (now_ < seconds && !Engine::Get().IsQuitting()) {
            currentStep = currentStep + 1;
            // The first mishap comes after 120 seconds, each further one 30 to 90 seconds after
            // the last: at 121, with a Part of 0.5, the next is due at 181.
            if (now_ > nextMishap_) {
                nextMishap_ = now_ + 30 + 60 * Part();
                SufferMishap();
            }
            // Read after the mishap, so that only the time of the act counts. A mishap can step
            // through as much as three days, which would end the run at once.
            const double before = Clock::Get().Now();
            Act();
            now_ += Clock::Get().Now() - before;
            NoteScreens();
            if (const std::string broken = Backstage::Get().BrokenRule(); !broken.empty()) {
                throw Refusal(broken);
            }
        }
    } catch (const Refusal& refusal) {
        // Refusals of the driver and broken rules both pass here and get what is needed to repeat
        // them. For a broken rule the command named is the `step` that ended the act.
        throw Refusal(Format("{} (seed {}, step {}: {})", refusal.what(), seed_, currentStep, currentLine));
    }
}

// The counts can add up to more than the steps, since several screens may be open in one step.
void Monkey::Tell(std::ostream& out) const {
    out << "seed " << seed_ << ", " << currentStep << " steps, " << steps_.size() << " screens:";
    for (const auto& [screen, steps] : steps_) {
        out << ' ' << screen << ' ' << steps;
    }
    out << '\n';
}

void Monkey::Do(const std::string& line) {
    // Noted before it runs, or a crash would name the command before it.
    std::snprintf(currentLine, sizeof currentLine, "%s", line.c_str());
    std::ostringstream answer;
    driver_.LetFilesCome();
    driver_.Do(line, answer);
}

// One draw picks the act: 1% a pause, 2% the back key, 2% typing, 15% a drag, 5% a tap anywhere
// and 75% a tap on something found. So 0.6 taps a thing, 0.78 taps anywhere and 0.9 drags.
void Monkey::Act() {
    const float kind = Part();
    if (kind > 0.99F) {
        Do("pause");
        Do(Format("step {:.0f}", 600 * Part()));
        Do("resume");
    } else if (kind > 0.97F) {
        Input::Get().PutBack();
    } else if (kind > 0.95F) {
        constexpr const char* kTexts[] = {"a", "网吧", "Ж", "7", "<b>", "🙂", "0"};
        Do(Format("type {}", kTexts[chance_() % std::size(kTexts)]));
    } else {
        const std::string from = kind < 0.75F ? SomethingToTap() : Anywhere();
        const std::string to = kind < 0.8F ? "" : Anywhere(); // one draw after the other, or compilers would differ
        Do(to.empty() ? "tap " + from : Format("drag {} {} {:.2f}", from, to, 0.1 + 0.5 * Part()));
    }
    // Nine acts in ten are followed by less than 0.3 seconds, the tenth by up to 2.
    const double longest = Part() < 0.1F ? 2 : 0.3;
    Do(Format("step {:.2f}", longest * Part()));
}

void Monkey::SufferMishap() {
    constexpr float kDay = 86400;
    // Ends a "clock off" from an earlier mishap before a new one is chosen.
    Do("clock on");
    switch (chance_() % 9) {
    case 0: // until the next mishap
        return Do("clock off");
    case 1:
        return Do(Format("clock +{:.0f}", 2 * kDay * Part()));
    case 2:
        return Do(Format("clock +{:.0f}", 60 * kDay * Part()));
    case 3: // only a start can bring to light that it was wrong
        Do("restart");
        return Do(Format("clock -{:.0f}", 60 * kDay * Part()));
    case 4:
        return Do(Format("clock {}", cafe::GetServerTime::GetNow24TimeStamp() - 3));
    case 5:
        Do("pause");
        Do(Format("step {:.0f}", 3 * kDay * Part()));
        return Do("resume");
    case 6: {
        constexpr const char* kEnds[] = {"watch", "skip", "none"};
        return Do(Format("advert {}", kEnds[chance_() % std::size(kEnds)]));
    }
    case 7:
        return Do("restart");
    default:
        Do("reopen");
        return Do("visitors on");
    }
}

std::string Monkey::Anywhere() {
    const Rect view = Camera::Main().View();
    const float x = Part();
    return Cafe::PlaceOnScreen(view.Min() + view.Size() * Vec2{x, Part()});
}

// Of a few things that a finger would reach, the one that was tapped least.
std::string Monkey::SomethingToTap() {
    // Ends at four finds or 60 draws, whichever comes first. The same thing may be found twice.
    constexpr int kTries = 60, kEnough = 4;
    const Rect view = Camera::Main().View();
    std::string place;
    int* least = nullptr; // how often it was tapped
    int found = 0;
    for (int tries = 0; tries < kTries && found < kEnough; ++tries) {
        const auto& items = DrawOrder::Get().Items();
        if (items.empty()) {
            break;
        }
        const Graphic& graphic = *items[chance_() % items.size()].graphic;
        const Vec2 middle = graphic.GetNode().ToWorld() * graphic.Bounds().Center();
        const Component* const target =
            graphic.IsTouchable() && view.Contains(middle) ? Touch::FindTarget(graphic.GetNode()) : nullptr;
        const Graphic* const front = target != nullptr ? DrawOrder::Get().Pick(middle) : nullptr;
        // The graphic in front may be another one, such as a label on its button, as long as a
        // touch on it leads to the same target.
        if (front == nullptr || Touch::FindTarget(front->GetNode()) != target) {
            continue;
        }
        ++found;
        // Things of the same name share a count. `least` points into this map while entries are
        // added, which std::map allows; a container that moves its elements would break it.
        int& taps = taps_[target->GetNode().Name()];
        // At a tie the first find stays: of counts 5, 2, 2, 7 the second is taken, and becomes 3.
        if (least == nullptr || taps < *least) {
            place = Cafe::PlaceOnScreen(middle);
            least = &taps;
        }
    }
    if (least == nullptr) {
        return Anywhere();
    }
    ++*least;
    return place;
}

void Monkey::NoteScreens() {
    // Enumerators and node names share one map, so equal names are counted together.
    const auto note = [this](const std::string& screen) { ++steps_[screen]; };
    ForEachOpen<cafe::WindowName>(
        [](cafe::WindowName name) {
            const auto* const window = cafe::WindowManager::Instance().GetActive(name);
            return window != nullptr && window->IsOpen();
        },
        note);
    ForEachOpen<cafe::GameViewName>(&cafe::GameViewManager::IsOpen, note);
    ForEachOpen<cafe::PopName>([](cafe::PopName name) { return cafe::PopManager::Instance().IsOpening(name); }, note);
    ForEachOpen<cafe::StackPopEnum>(
        [](cafe::StackPopEnum name) { return cafe::StackPopManager::Instance().GetInstance(name) != nullptr; }, note);
    if (const auto* const view = cafe::ViewController::Instance().GetTop(); view != nullptr && view->Content()) {
        note(view->Content()->Name());
    }
    if (const auto* const room = cafe::BaseSceneNode::CurrentFocusNode()) {
        note(room->GetNode().Name());
    }
}

} // namespace drive
