/*
 * Plays the game from a script: Run reads a command a line, Do finds it in a table and calls its
 * method, and each command is answered with "ok" or an error. The methods act through the engine,
 * by input and by frames of game time, or through the game object, which is either the cafe or the
 * gallery. Longer journeys such as Enter and Follow ask the game for its next step as a line of
 * script and hand it back to Do. An error that the game logs during a command makes that command
 * fail, even if it ran to its end.
 */
#include "drive/Driver.h"

#include "core/GetServerTime.h"
#include "drive/Finder.h"
#include "drive/Misfits.h"
#include "drive/Monkey.h"
#include "drive/gallery/Gallery.h"
#include "drive/road/Road.h"
#include "drive/stage/Cafe.h"
#include "engine/anim/Tweens.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "engine/time/Routine.h"
#include "game/ChosenLanguage.h"
#include "platform/NativeLoadingDialog.h"
#include "startup/AssetBundleManager.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fstream>
#include <iostream>
#include <sstream>
#include <thread>

namespace drive {
namespace {

using namespace engine;

constexpr double kNewsComes = 3;  // after something has happened that is worth it
constexpr double kTouch = 0.05;   // how long a finger stays down for a tap
constexpr double kLargest = 1e15; // whole numbers are exact up to here

// The whole text must be a number, so "3s" is refused. from_chars takes a minus but no plus, so
// one plus is skipped. Infinity fails the limit, while NaN passes every comparison and needs its
// own check.
double ReadNumber(const std::string& text) {
    double number = 0;
    const char* const begin = text.data() + (text.starts_with('+') ? 1 : 0);
    const auto [end, error] = std::from_chars(begin, text.data() + text.size(), number);
    if (text.empty() || error != std::errc() || end != text.data() + text.size() || std::abs(number) > kLargest ||
        std::isnan(number)) {
        throw Refusal(text.empty() ? "a number is missing" : text + " is not a number");
    }
    return number;
}

double ReadSeconds(const std::string& text) {
    const double seconds = ReadNumber(text);
    if (seconds < 0) {
        throw Refusal("time doesn't run backwards");
    }
    return seconds;
}

} // namespace

// Linux only. The second figure in statm is the resident pages, taken as 4096 bytes each: 25600
// pages are 100 MB. Where the file can't be read the result is 0.
double Driver::MegabytesInUse() {
    std::ifstream pages("/proc/self/statm");
    double total = 0, resident = 0;
    pages >> total >> resident;
    return resident * 4096 / 1024 / 1024;
}

double Driver::Arguments::Number(std::size_t index) const {
    return ReadNumber(Text(index));
}
double Driver::Arguments::Seconds(std::size_t index) const {
    return ReadSeconds(Text(index));
}
// The arguments as one piece, for names and texts with spaces in them; `words` holds the same
// split up.
const std::string& Driver::Arguments::Rest(const char* what) const {
    if (rest.empty()) {
        throw Refusal(Format("{} is missing", what));
    }
    return rest;
}

struct Driver::Command {
    std::string_view name, usage;
    Doing run;
};

const std::vector<Driver::Command>& Driver::Commands() {
    // Built once. A new command needs only its line here, and the usage appears in the list that
    // an unknown command is answered with.
    static const std::vector<Command> commands = {
        {"enter", "[guided or gallery or PLACE]", &Driver::Enter},
        {"follow", "[once or WHAT]", &Driver::Follow},
        {"step", "SECONDS", &Driver::Step},
        {"await", "WHAT", &Driver::Await},
        {"tap", "WHAT", &Driver::Tap},
        {"hold", "WHAT SECONDS", &Driver::Hold},
        {"drag", "X1 Y1 X2 Y2 SECONDS", &Driver::Drag},
        {"type", "TEXT", &Driver::Type},
        {"tree", "[NAME]", &Driver::Tree},
        {"shot", "FILE.png", &Driver::Shot},
        {"misfits", "", &Driver::Misfits},
        {"record", "NAME", &Driver::Record},
        {"goods", "ID [+N]", &Driver::Goods},
        {"clock", "[+SECONDS or UNIX or off or on]", &Driver::SetClock},
        {"cause", "breakdown or rubbish or ID", &Driver::Cause},
        {"visitors", "on or off", &Driver::Visitors},
        {"advert", "watch or skip or none", &Driver::Advert},
        {"events", "", &Driver::Events},
        {"log", "", &Driver::Log},
        {"monkey", "SECONDS [SEED]", &Driver::Monkey},
        {"road", "[DAYS] [films] [seldom]", &Driver::Road},
        {"stats", "", &Driver::Stats},
        {"pause", "", &Driver::Pause},
        {"resume", "", &Driver::Resume},
        {"restart", "", &Driver::Restart},
        {"reopen", "", &Driver::Reopen},
        {"quit", "", &Driver::Quit},
    };
    return commands;
}

Driver::Driver(EngineOptions options, std::optional<cafe::MultiLanguageType> language)
    : engine_(std::make_unique<Engine>(std::move(options))) {
    // Before the game is opened, so that it starts in this language.
    if (language) {
        cafe::ChosenLanguage::Choose(*language);
    }
    OpenGame(false);
}

bool Driver::IsGallery() const {
    return dynamic_cast<Gallery*>(game_.get()) != nullptr;
}

void Driver::OpenGame(bool isGallery) {
    // The old game goes before the new one is made; assigning alone would have both alive for a
    // while.
    game_.reset();
    if (isGallery) {
        game_ = std::make_unique<Gallery>();
    } else {
        game_ = std::make_unique<Cafe>();
    }
    game_->LetVisitorsCome(false); // a script mustn't depend on who happens to drop in
    game_->LetGuideLead(isGuided_);
}

// Returns false if a command was refused, though the script goes on after it. Each answer is
// flushed, so a program at the other end can wait for it before sending more.
bool Driver::Run(std::istream& in, std::ostream& out) {
    if (engine_->IsQuitting() && !game_->BrokenRule().empty()) { // it didn't get as far as its first frame
        out << "error: the game has ended. " << game_->BrokenRule() << std::endl;
        return false;
    }
    bool allDone = true;
    std::string line;
    // Quitting is asked first, so no further line is read once the game ends.
    while (!engine_->IsQuitting() && std::getline(in, line)) {
        if (line.empty() || line.front() == '#') {
            continue;
        }
        try {
            Do(line, out);
            out << "ok" << std::endl;
        } catch (const Refusal& refusal) {
            out << "error: " << refusal.what() << std::endl;
            allDone = false;
        }
    }
    return allDone;
}

void Driver::Do(const std::string& line, std::ostream& out) {
    // The spaces around the sign matter: a # inside a name or text stays.
    const std::string command = line.substr(0, line.find(" # ")); // a remark may follow
    // Cuts trailing blanks and the carriage return of a Windows line end. If there is nothing
    // else, npos + 1 is 0 and the command is empty.
    std::istringstream words(command.substr(0, command.find_last_not_of(" \t\r") + 1));
    std::string name;
    // Skips the blanks after the name, so that the rest begins with the first argument and keeps
    // its inner spaces.
    words >> name >> std::ws;
    Arguments arguments;
    std::getline(words, arguments.rest);
    std::istringstream rest(arguments.rest);
    for (std::string word; rest >> word;) {
        arguments.words.push_back(word);
    }
    std::string all;
    for (const Command& each : Commands()) {
        if (each.name == name) {
            (this->*each.run)(arguments, out);
            // Steps that Go or Follow pass to Do come through here as well, so an error stops the
            // journey at the step that caused it.
            if (const std::string error = TakeError(); !error.empty()) {
                throw Refusal(error);
            }
            return;
        }
        all += Format("\n  {} {}", each.name, each.usage);
    }
    throw Refusal("no command " + name + "; there are:" + all);
}

// ---- playing

void Driver::Enter(const Arguments& arguments, std::ostream& out) {
    const bool wantsGallery = arguments.rest == "gallery";
    // Set before OpenGame, which reads it. LetGuideLead is called again below for a game that is
    // already open and stays.
    isGuided_ = arguments.rest == "guided";
    const std::string place = wantsGallery || isGuided_ ? "" : arguments.rest;
    if (wantsGallery != IsGallery()) {
        OpenGame(wantsGallery);
    }
    game_->LetGuideLead(isGuided_);
    Go([this] { return game_->NextStepToHall(); }, "the hall doesn't open", out);
    if (!place.empty()) {
        if (!game_->Reach(place)) {
            throw Refusal("there is no way to " + place);
        }
        const auto next = [this, &place] { return game_->NextStepTo(place); };
        Go(next, "he doesn't get to " + place, out);
        // News may come up after he has arrived and get in his way, so the same steps are asked
        // for again once it had time to come.
        engine_->Run(kNewsComes);
        Go(next, "he doesn't stay in " + place, out);
    }
}

// Does what he would do next until there is nothing more to do.
void Driver::Go(const std::function<std::optional<std::string>()>& next, const std::string& failure,
                std::ostream& out) {
    // A limit against steps that lead nowhere; if nothing is left to do sooner, Go returns.
    constexpr int kSteps = 2000; // a match takes 800
    for (int steps = 0; steps < kSteps; ++steps) {
        if (engine_->IsQuitting()) {
            throw Refusal("the game has ended. " + game_->BrokenRule());
        }
        // The next step is chosen only after the files are there, so that it suits the finished
        // screen.
        LetFilesCome();
        const std::optional<std::string> step = next();
        if (!step) {
            return;
        }
        Do(*step, out);
    }
    throw Refusal(failure);
}

// What isn't reckoned in game time: files, and the notice that the game waits for somebody else.
void Driver::LetFilesCome() {
    const auto isWaiting = [] {
        return cafe::AssetBundleManager::Instance().IsAnyLoading() || cafe::NativeLoadingDialog::Instance().IsShown();
    };
    while (isWaiting() && !engine_->IsQuitting()) {
        // Loading takes real time, so the thread sleeps between frames instead of racing through
        // game time.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        engine_->Frame();
    }
}

// Taps her lines away, and taps where the hand points: to the tutorial's end, until something is on the screen, or
// once.
void Driver::Follow(const Arguments& arguments, std::ostream& out) {
    constexpr double kLongest = 300, kThinking = 0.3; // seconds
    const std::string& goal = arguments.rest;
    // "once" is a mode and not a thing to look for. Without a goal the loop ends when the guide
    // has no next step; with one, a missing step only means waiting a tenth of a second.
    const bool isOnce = goal == "once", hasGoal = !isOnce && !goal.empty();
    const double end = Clock::Get().Now() + kLongest;
    while (!hasGoal || !IsOnScreen(goal)) {
        const std::optional<std::string> next = game_->NextStepInGuide();
        if (!next && !hasGoal) {
            return;
        }
        if (Clock::Get().IsOver(end)) {
            throw Refusal(hasGoal ? goal + " hasn't come" : "the tutorial doesn't end");
        }
        Do(next.value_or("step 0.1"), out);
        if (next && next->starts_with("tap")) {
            // Leaves the guide time to react before it is asked again.
            engine_->Run(kThinking);
            if (isOnce) {
                out << *next << '\n';
                return;
            }
        }
    }
}

void Driver::Step(const Arguments& arguments, std::ostream&) {
    engine_->Run(arguments.Seconds(0));
}

// For what comes when it likes: a guest, his coins, the end of a film.
void Driver::Await(const Arguments& arguments, std::ostream&) {
    constexpr int kLongest = 600, kLooks = 10; // seconds, and looks in each
    const std::string& what = arguments.Rest("what to wait for");
    // Counts looks instead of adding up seconds, so 6000 looks are exactly 600 seconds. What is
    // already on the screen costs no time.
    for (int look = 0; !IsOnScreen(what); ++look) {
        if (look == kLongest * kLooks) {
            throw Refusal(Format("{} hasn't come in {} s", what, kLongest));
        }
        LetFilesCome();
        engine_->Run(1.0 / kLooks);
    }
}

void Driver::Press(Vec2 screen, double seconds) {
    Input::Get().PutDown(screen);
    engine_->Run(seconds);
    Input::Get().PutUp(screen);
    // One more frame, so that the game has dealt with the lifted finger before the next command.
    engine_->Frame();
}

void Driver::Move(Vec2 from, Vec2 to, double seconds) {
    // At least one frame, so 0 seconds is a single jump. With i starting at 1 the last move lands
    // on `to` itself before the finger is lifted.
    const auto frames = std::max(1L, std::lround(seconds / Clock::kFrame));
    Input::Get().PutDown(from);
    engine_->Frame();
    for (long i = 1; i <= frames; ++i) {
        Input::Get().PutMove(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        engine_->Frame();
    }
    Input::Get().PutUp(to);
    engine_->Frame();
}

// Who names a thing has seen it before he taps. Two taps on a bare place may be a double tap.
void Driver::Tap(const Arguments& arguments, std::ostream&) {
    const std::string& what = arguments.Rest("what to tap");
    Vec2 place = FindOnScreen(what);
    // Waits while a tap here would come too soon after the last one. The thing may move meanwhile,
    // so its place is looked up each frame, and the wait ends if it gets out of reach.
    while (Touch::Get().IsHasty(place) && IsInReach(what)) {
        engine_->Frame();
        place = FindOnScreen(what);
    }
    Press(place, kTouch);
}

void Driver::Hold(const Arguments& arguments, std::ostream&) {
    // Splits at the last space, so names may have spaces: "Buy Button 2" holds "Buy Button" for 2
    // seconds.
    const std::size_t end = arguments.rest.find_last_of(' ');
    if (end == std::string::npos) {
        throw Refusal("hold WHAT SECONDS");
    }
    Press(FindOnScreen(arguments.rest.substr(0, end)), ReadSeconds(arguments.rest.substr(end + 1)));
}

void Driver::Drag(const Arguments& arguments, std::ostream&) {
    const auto place = [&](std::size_t index) {
        // Scripts give places in reference coordinates, so they don't depend on the size of the
        // screen.
        return ScreenFromReference(
            {static_cast<float>(arguments.Number(index)), static_cast<float>(arguments.Number(index + 1))});
    };
    const Vec2 from = place(0), to = place(2);
    Move(from, to, arguments.Seconds(4));
}

void Driver::Type(const Arguments& arguments, std::ostream&) {
    Input::Get().PutText(arguments.Rest("a text"));
    engine_->Frame();
}

void Driver::Monkey(const Arguments& arguments, std::ostream& out) {
    const double seconds = arguments.Seconds(0);
    // A given seed makes the choices repeatable; without one they differ from run to run.
    const auto seed = arguments.words.size() > 1 ? static_cast<std::uint32_t>(arguments.Number(1))
                                                 : static_cast<std::uint32_t>(std::random_device()());
    // "class" is needed because the method of the same name hides the type here.
    class Monkey monkey(*this, seed);
    monkey.Play(seconds);
    monkey.Tell(out);
}

void Driver::Road(const Arguments& arguments, std::ostream& out) {
    const auto says = [&](const char* word) { return std::ranges::count(arguments.words, word) > 0; };
    const bool likesFilms = says("films"), comesSeldom = says("seldom");
    class Road road(*this, out, likesFilms, comesSeldom ? Leisure::Little() : Leisure());
    // A word beyond the two flags means a number of days, and it has to come first: "3 films"
    // walks 3 days, "films" alone walks as a newcomer, and "films 3" is refused because "films" is
    // no number.
    const bool isForDays = std::ssize(arguments.words) > (likesFilms ? 1 : 0) + (comesSeldom ? 1 : 0);
    isForDays ? road.Walk(arguments.Number(0)) : road.WalkAsNewcomer();
}

// ---- looking

void Driver::Tree(const Arguments& arguments, std::ostream& out) {
    PrintTree(arguments.rest, out);
}

void Driver::Shot(const Arguments& arguments, std::ostream&) {
    const std::string& file = arguments.Rest("a file");
    if (const std::string error = engine_->SavePicture(file); !error.empty()) {
        throw Refusal(file + ": " + error);
    }
}

void Driver::Misfits(const Arguments&, std::ostream& out) {
    const std::vector<std::string> misfits = FindMisfits();
    for (const std::string& misfit : misfits) {
        out << misfit << '\n';
    }
    if (!misfits.empty()) {
        // Refuses after printing them all, so that a script with misfits counts as failed.
        throw Refusal(Format("{} misfit{}", misfits.size(), misfits.size() == 1 ? "" : "s"));
    }
}

void Driver::Stats(const Arguments&, std::ostream& out) {
    // If none was drawn since the last stats, one is drawn now, so that there is a drawing time to
    // tell.
    if (engine_->GetWork().pictures == lastWork_.pictures) {
        engine_->TakePicture();
    }
    const Engine::Work& now = engine_->GetWork();
    const auto each = [](double seconds, std::uint64_t count) {
        // Milliseconds to three places: 0.5 s over 100 frames give 5. No frames give 0 instead of
        // a division by zero.
        return count == 0 ? 0 : std::round(seconds * 1e6 / static_cast<double>(count)) / 1000;
    };
    out << "frames " << now.frames << "\nstep ms "
        << each(now.frameSeconds - lastWork_.frameSeconds, now.frames - lastWork_.frames) << "\ndrawing ms "
        << each(now.pictureSeconds - lastWork_.pictureSeconds, now.pictures - lastWork_.pictures) << "\ndrawing calls "
        << now.drawingCalls << "\nnodes " << Scene::Get().NodeCount() << "\nroutines " << Routines::Get().Count()
        << "\ntimers " << engine_->timers.Count() << "\ntweens " << Tweens::Get().Count() << "\nmemory MB "
        << std::lround(MegabytesInUse()) << '\n';
    // The next call averages only over what comes after this one.
    lastWork_ = now;
}

void Driver::Log(const Arguments&, std::ostream& out) {
    // Hear writes under the same lock, so lines may arrive from other threads. What has been told
    // is then forgotten.
    const std::lock_guard guard(logLock_);
    for (const std::string& line : log_) {
        out << line << '\n';
    }
    log_.clear();
}

void Driver::Hear(const log::Line& line) {
    const std::lock_guard guard(logLock_);
    log_.push_back(log::Plain(line.text));
    // Only the first error is kept until TakeError collects it, since later ones are often its
    // consequences. The log still has them all.
    if (line.level == log::Level::Error && firstError_.empty()) {
        firstError_ = log_.back();
    }
}

std::string Driver::TakeError() {
    const std::lock_guard guard(logLock_);
    return std::exchange(firstError_, "");
}

// ---- behind the stage

void Driver::Record(const Arguments& arguments, std::ostream& out) {
    const std::optional<std::string> record = game_->Record(arguments.Rest("a name"));
    if (!record) {
        throw Refusal("no record " + arguments.rest);
    }
    out << *record << '\n';
}

void Driver::Goods(const Arguments& arguments, std::ostream& out) {
    // Called only to refuse a missing id; the id itself is the first word.
    arguments.Rest("an id");
    const std::string id = arguments.Text(0);
    if (!game_->Goods(id)) {
        throw Refusal("no goods " + id);
    }
    // Without a number the amount is only told. A change that the game turns down is an error, not
    // a silent nothing.
    if (arguments.words.size() > 1 && !game_->Grant(id, std::llround(arguments.Number(1)))) {
        throw Refusal(Format("{} can't change by {}", id, arguments.Text(1)));
    }
    out << game_->Goods(id).value_or(0) << '\n';
}

void Driver::SetClock(const Arguments& arguments, std::ostream& out) {
    using cafe::GetServerTime;
    const std::string to = arguments.Text(0);
    if (to == "on" || to == "off") {
        GetServerTime::Instance().SetKnown(to == "on");
    } else if (!to.empty()) {
        const std::int64_t number = std::llround(arguments.Number(0));
        // A sign makes it a step from now, as in "+600" or "-60"; a bare number is the time
        // itself. A step needs a known time to start from.
        const bool isStep = to.front() == '+' || to.front() == '-';
        if (isStep && !GetServerTime::IsGetServerTime()) {
            throw Refusal("the time isn't known");
        }
        GetServerTime::Instance().Agree(isStep ? GetServerTime::Now() + number : number);
    }
    // Told after each change as well, so plain "clock" only asks.
    out << (GetServerTime::IsGetServerTime() ? std::to_string(GetServerTime::Now()) : "unknown") << '\n';
}

void Driver::Cause(const Arguments& arguments, std::ostream&) {
    if (!game_->Cause(arguments.Rest("what to cause"))) {
        throw Refusal("no " + arguments.rest + " can be caused here");
    }
}

void Driver::Visitors(const Arguments& arguments, std::ostream&) {
    const std::string how = arguments.Text(0);
    if (how != "on" && how != "off") {
        throw Refusal("visitors on or off");
    }
    game_->LetVisitorsCome(how == "on");
}

void Driver::Advert(const Arguments& arguments, std::ostream&) {
    // Applies to films from now on, so it has to be given before the one it is meant for.
    const std::string end = arguments.Text(0);
    if (end == "watch") {
        game_->EndFilmsWith(cafe::FilmEnd::Watch);
    } else if (end == "skip") {
        game_->EndFilmsWith(cafe::FilmEnd::Skip);
    } else if (end == "none") {
        game_->EndFilmsWith(cafe::FilmEnd::None);
    } else {
        throw Refusal("advert watch or skip or none");
    }
}

void Driver::Events(const Arguments&, std::ostream& out) {
    for (const std::string& event : game_->TakeEvents()) {
        out << event << '\n';
    }
}

void Driver::Pause(const Arguments&, std::ostream&) {
    engine_->SetAway(true);
}
void Driver::Resume(const Arguments&, std::ostream&) {
    engine_->SetAway(false);
}

void Driver::Restart(const Arguments&, std::ostream&) {
    game_->Restart();
    // Gives the game a frame to take up the restart before the next command.
    engine_->Frame();
}

// Closes the game and opens it again with what it has saved, at the same time.
void Driver::Reopen(const Arguments&, std::ostream&) {
    // Read before anything is closed, since the new engine and game start without them.
    const bool isTimeKnown = cafe::GetServerTime::IsGetServerTime();
    const std::int64_t now = cafe::GetServerTime::Now();
    EngineOptions options = engine_->Options();
    options.begins = Clock::Get().Utc();
    const bool isGallery = IsGallery();
    // The game goes before the engine it runs on, and the new engine comes before the new game.
    game_.reset();
    engine_.reset();
    engine_ = std::make_unique<Engine>(options);
    // The new engine counts from zero. With the old figures the unsigned differences in Stats
    // would wrap around.
    lastWork_ = {};
    OpenGame(isGallery);
    // A time that wasn't known stays unknown after opening again.
    if (isTimeKnown) {
        cafe::GetServerTime::Instance().Agree(now);
    }
}

void Driver::Quit(const Arguments&, std::ostream&) {
    // Run still answers this command and then leaves its loop.
    engine_->Quit();
}

} // namespace drive
