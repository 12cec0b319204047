/*
 * Colours log lines and decides which of them are written. LLog::Write depends on Enable and picks
 * level and colour by the log level; Log::i depends on the build or on a switch kept in
 * Preferences. That switch is mirrored in an atomic, so that logging doesn't read the settings
 * each time. The mirror is false until ForceOpenLog loads it or SetForceOpenLog sets it.
 */
#include "core/LLog.h"

#include "core/BuildSetting.h"
#include "engine/files/Preferences.h"

#include <atomic>

namespace cafe {
namespace {

constexpr std::string_view kForceOpenLog = "ForceOpenLog";
std::atomic<bool> forceOpenLog = false;

} // namespace

std::string LLog::FormatWithColor(std::string_view info, std::string_view html) {
    if (html.empty()) {
        return std::string(info);
    }
    std::string marked;
    while (true) {
        const std::size_t end = info.find('\n');
        // Each line gets its own pair of tags, so "a\nb" gives two pairs in a row without the line
        // break between them.
        marked += engine::Format("<Color={}>{}</Color>", html, info.substr(0, end));
        if (end == std::string_view::npos) {
            return marked;
        }
        info.remove_prefix(end + 1);
    }
}

void LLog::Write(DebugLogLevelEnum logLevel, std::string_view tag, const std::string& text) {
    if (!Enable) {
        return;
    }
    using engine::log::Level;
    const auto write = [&](Level level, std::string_view color) {
        engine::log::WriteLine(level, Colored(tag, text, color));
    };
    switch (logLevel) {
    case DebugLogLevelEnum::Verbose:
        return write(Level::Info, MLogColor::Verbose);
    case DebugLogLevelEnum::Debug:
        return write(Level::Info, MLogColor::Debug);
    case DebugLogLevelEnum::Info:
        return write(Level::Info, MLogColor::Info);
    case DebugLogLevelEnum::Warning:
        return write(Level::Warning, MLogColor::Warning);
    case DebugLogLevelEnum::Error:
        return write(Level::Error, MLogColor::Error);
    case DebugLogLevelEnum::Fatal:
        // Hands on the text without colour, unlike the levels above.
        f(tag, text);
    }
}

void Log::i(std::string_view message) {
    if (forceOpenLog || BuildSetting::IsDB()) {
        engine::log::WriteLine(engine::log::Level::Info, message);
    }
}

void Log::report(std::string_view message) {
    if (BuildSetting::IsDB()) {
        e(message);
    }
}

bool Log::ForceOpenLog() {
    forceOpenLog = engine::Preferences::Get().GetInt(kForceOpenLog) > 0;
    return forceOpenLog;
}

// Changes the stored value and the mirror together, so Log::i follows at once and a later
// ForceOpenLog reads the same.
void Log::SetForceOpenLog(bool open) {
    engine::Preferences::Get().SetInt(kForceOpenLog, open ? 1 : 0);
    forceOpenLog = open;
}

} // namespace cafe
