#pragma once

#include "engine/base/Service.h"

#include <filesystem>
#include <map>
#include <mutex>
#include <string>
#include <string_view>

namespace engine {

// Small settings by name that survive the run. Numbers are kept as text, so either reading works.
// A change is visible at once and written by a worker at the end of the frame.
class Preferences : public Service<Preferences> {
public:
    explicit Preferences(std::filesystem::path file);
    ~Preferences();

    std::string GetText(std::string_view key, std::string_view fallback = "") const;
    int GetInt(std::string_view key, int fallback = 0) const;
    bool Has(std::string_view key) const { return values_.contains(key); }
    void Set(std::string_view key, std::string_view value);
    void SetInt(std::string_view key, int value) { Set(key, std::to_string(value)); }
    void Remove(std::string_view key);

    void Flush(); // once a frame, by the engine
    // On this thread, when the game ends: until the next change nothing more is written, not even by a worker.
    void WriteNow();

private:
    std::string Written() const;
    void Queue();
    std::string WriteQueued(); // answers what went wrong

    std::filesystem::path file_;
    std::map<std::string, std::string, std::less<>> values_;
    bool changed_ = false;
    bool failed_ = false;     // the last write; the next change or the end of the run tries again
    bool unreadable_ = false; // the file may be sound, so it is never overwritten
    bool writing_ = false;    // a worker; one at a time

    std::mutex lock_;    // held while the file is written
    std::string queued_; // whoever comes first writes it, so the newest is written last
};

} // namespace engine
