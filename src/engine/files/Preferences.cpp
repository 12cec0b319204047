/*
 * Holds string settings in a map that is filled from a JSON file in the constructor and written
 * back as a whole. Changes touch the map and set a flag. Flush makes the text on the calling
 * thread and lets a worker write it, while WriteNow does both itself. The two share one queued
 * text behind a mutex.
 */
#include "engine/files/Preferences.h"

#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/files/Workers.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace engine {

Preferences::Preferences(std::filesystem::path file) : file_(std::move(file)) {
    constexpr std::size_t kLargest = 16 << 20;
    const FileContent content = ReadFile(file_, kLargest);
    if (content.state == FileContent::Missing) {
        return;
    }
    unreadable_ = content.state == FileContent::Unreadable;
    // With exceptions off, broken text gives a discarded value, which is no object and ends in the
    // branch below.
    const auto json = nlohmann::json::parse(content.bytes, nullptr, false);
    if (!json.is_object()) {
        log::Error("preferences", "{} can't be read and is left aside", file_.string());
        return;
    }
    for (const auto& [key, value] : json.items()) {
        if (value.is_string()) {
            values_[key] = value.get<std::string>();
        }
    }
}

Preferences::~Preferences() {
    WriteNow();
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    const auto found = values_.find(key);
    return found == values_.end() ? std::string(fallback) : found->second;
}

int Preferences::GetInt(std::string_view key, int fallback) const {
    const std::string text = GetText(key);
    int number = fallback;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text has to be a number: "12" gives 12, but "12px" stops at the p and gives the
    // fallback, as do a missing key and a number too large for int.
    return error == std::errc() && end == text.data() + text.size() ? number : fallback;
}

void Preferences::Set(std::string_view key, std::string_view value) {
    const auto found = values_.find(key);
    if (found != values_.end() && found->second == value) {
        return;
    }
    values_.insert_or_assign(std::string(key), std::string(value));
    changed_ = true;
}

void Preferences::Remove(std::string_view key) {
    const auto found = values_.find(key);
    if (found != values_.end()) {
        values_.erase(found);
        changed_ = true;
    }
}

std::string Preferences::Written() const {
    return nlohmann::json(values_).dump(2, ' ', false, nlohmann::json::error_handler_t::replace);
}

void Preferences::Flush() {
    // During a write `changed_` stays set, so a Flush after its end picks the change up.
    if (!changed_ || writing_ || unreadable_) {
        return;
    }
    changed_ = false;
    writing_ = true;
    Queue();
    const auto error = std::make_shared<std::string>();
    Workers::Get().Run([this, error] { *error = WriteQueued(); },
                       [this, error] {
                           writing_ = false;
                           failed_ = !error->empty();
                           if (failed_) {
                               log::Error("preferences", "{}: {}", file_.string(), *error);
                           }
                       });
}

void Preferences::WriteNow() {
    // A job given to a worker may not have begun, so the text is queued anew. If a write is in
    // progress, Queue waits for its mutex.
    if ((changed_ || writing_ || failed_) && !unreadable_) {
        changed_ = writing_ = failed_ = false;
        Queue();
        WriteQueued();
    }
}

void Preferences::Queue() {
    const std::lock_guard guard(lock_);
    queued_ = Written();
}

std::string Preferences::WriteQueued() {
    const std::lock_guard guard(lock_);
    const std::string content = std::exchange(queued_, "");
    // Empty means that the other thread has taken the text already. An empty map can't be mistaken
    // for that, since it is written as {}.
    return content.empty() ? "" : WriteFile(file_, content);
}

} // namespace engine
