#pragma once

#include "engine/base/Log.h"

#include <atomic>
#include <stdexcept>

namespace cafe {

enum class DebugLogLevelEnum { Verbose = 10, Debug = 20, Info = 30, Warning = 40, Error = 50, Fatal = 60 };

// The game's diagnostics. Every line has a short tag that says what it is about. Safe on any thread.
class LLog {
public:
    // False: nothing is written. `f` still ends what is being done.
    inline static std::atomic<bool> Enable = true;

    struct MLogColor {
        static constexpr std::string_view Verbose = "#666666", Debug = "#1D5710", Info = "#0F660B", Warning = "#9F4D00",
                                          Error = "#FF3300", Fatal = "#FF0000";
    };

    template <class T>
    static void v(const T& verbose) {
        print(DebugLogLevelEnum::Verbose, "verbose", verbose);
    }
    template <class T>
    static void d(const T& debugInfo) {
        print(DebugLogLevelEnum::Debug, "debug", debugInfo);
    }
    template <class T>
    static void i(std::string_view tag, const T& info) {
        print(DebugLogLevelEnum::Info, tag, info);
    }
    template <class T>
    static void w(std::string_view tag, const T& warning) {
        print(DebugLogLevelEnum::Warning, tag, warning);
    }
    template <class T>
    static void e(std::string_view tag, const T& err) {
        print(DebugLogLevelEnum::Error, tag, err);
    }
    // Ends what is being done: the content makes the next step impossible.
    template <class T>
    [[noreturn]] static void f(std::string_view tag, const T& fatalError) {
        throw std::runtime_error(Colored(tag, engine::Format("{}", fatalError), MLogColor::Fatal));
    }
    // Answers true, and says so in the log, when the condition does not hold.
    template <class T>
    static bool Assert(bool needTrueFlag, const T& ifNotMeet) {
        if (!needTrueFlag) {
            e("断言", ifNotMeet);
        }
        return !needTrueFlag;
    }

    template <class T>
    static void print(DebugLogLevelEnum logLevel, std::string_view tag, const T& print) {
        Write(logLevel, tag, engine::Format("{}", print));
    }

    // Marks every line of a text with a colour, one after the other without breaks.
    static std::string FormatWithColor(std::string_view info, std::string_view html);

private:
    static std::string Colored(std::string_view tag, std::string_view text, std::string_view html) {
        return FormatWithColor(engine::Format("[{}] {}", tag, text), html);
    }
    static void Write(DebugLogLevelEnum logLevel, std::string_view tag, const std::string& text);
};

// Plainer lines. Information is written in developer builds only, or with the hidden switch "ForceOpenLog".
class Log {
public:
    static void i(std::string_view message);
    static void i(std::string_view tag, std::string_view message) { i(engine::Format("==[{}]==:{}", tag, message)); }
    static void w(std::string_view message) { engine::log::WriteLine(engine::log::Level::Warning, message); }
    static void w(std::string_view tag, std::string_view message) { w(engine::Format("==[{}]==:{}", tag, message)); }
    static void e(std::string_view message) { engine::log::WriteLine(engine::log::Level::Error, message); }
    static void e(std::string_view tag, std::string_view message) { e(engine::Format("==[{}]==:{}", tag, message)); }
    // An error for developers only.
    static void report(std::string_view message);

    // Read from the preferences once, when the game starts.
    static bool ForceOpenLog();
    static void SetForceOpenLog(bool open);
};

} // namespace cafe
