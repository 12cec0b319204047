#include "game/Book.h"

#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/files/Workers.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <limits>
#include <mutex>

namespace cafe {
namespace {

using Json = nlohmann::ordered_json;

template <class T>
Json Write(const T& value) {
    if constexpr (engine::HasFields<T>) {
        Json json = Json::object();
        engine::ForEachField(value, [&](std::string_view name, const auto& member) { json[name] = Write(member); });
        return json;
    } else if constexpr (std::is_same_v<T, std::vector<Owned>>) {
        Json json = Json::array();
        for (const Owned& each : value) {
            json.push_back(Write(each));
        }
        return json;
    } else {
        return value;
    }
}

// What is missing keeps its first value; what has the wrong form ends the reading.
template <class T>
void Read(const Json& json, T& value) {
    if constexpr (engine::HasFields<T>) {
        engine::ForEachField(value, [&](std::string_view name, auto& member) {
            if (const auto found = json.find(name); found != json.end()) {
                Read(*found, member);
            }
        });
    } else if constexpr (std::is_same_v<T, std::vector<Owned>>) {
        value.clear();
        for (const Json& each : json) {
            Read(each, value.emplace_back());
        }
    } else {
        json.get_to(value);
    }
}

} // namespace

// Several threads may be at it, and the newest text has to stay.
struct Book::Writer {
    std::filesystem::path file;
    std::uint64_t asked = 0;
    std::mutex lock;
    std::uint64_t written = 0;

    void Write(std::uint64_t number, const std::string& text) {
        const std::lock_guard guard(lock);
        if (number < written) {
            return;
        }
        written = number;
        if (const std::string error = engine::WriteFile(file, text); !error.empty()) {
            engine::log::Error("book", "{}", error);
        }
    }
};

Book::Book(std::filesystem::path file) : writer_(std::make_shared<Writer>()) {
    writer_->file = std::move(file);
    const std::optional<std::string> text = engine::ReadFile(writer_->file);
    if (!text) {
        return;
    }
    try {
        HallRecord record;
        Read(Json::parse(*text), record);
        record.coin = std::max<std::int64_t>(record.coin, 0);
        record.gem = std::max<std::int64_t>(record.gem, 0);
        record.member = std::max<std::int64_t>(record.member, 0);
        record_ = std::move(record);
    } catch (const Json::exception& e) {
        engine::log::Error("book", "{} can't be read, a new one begins: {}", writer_->file.string(), e.what());
    }
}

std::string Book::Written() const {
    return Write(record_).dump(2, ' ', false, Json::error_handler_t::replace);
}

// ---- goods

std::int64_t* Book::Find(std::string_view goods) {
    return goods == "coin"     ? &record_.coin
           : goods == "gem"    ? &record_.gem
           : goods == "member" ? &record_.member
                               : nullptr;
}

std::optional<std::int64_t> Book::Count(std::string_view goods) const {
    const std::int64_t* const count = const_cast<Book*>(this)->Find(goods);
    return count != nullptr ? std::optional(*count) : std::nullopt;
}

bool Book::Add(std::string_view goods, std::int64_t count) {
    std::int64_t* const held = Find(goods);
    if (held == nullptr) {
        return false;
    }
    constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max() / 2;
    *held = std::clamp<std::int64_t>(*held + std::clamp(count, -kMost, kMost), 0, kMost);
    Change();
    return true;
}

bool Book::Pay(std::string_view goods, std::int64_t price) {
    std::int64_t* const held = Find(goods);
    if (held == nullptr || price < 0 || *held < price) {
        return false;
    }
    *held -= price;
    Change();
    return true;
}

int Book::Level(std::string_view ware) const {
    const auto found =
        std::find_if(record_.owned.begin(), record_.owned.end(), [&](const Owned& owned) { return owned.id == ware; });
    return found != record_.owned.end() ? found->level : 0;
}

void Book::Raise(std::string_view ware) {
    const auto found =
        std::find_if(record_.owned.begin(), record_.owned.end(), [&](const Owned& owned) { return owned.id == ware; });
    (found != record_.owned.end() ? *found : record_.owned.emplace_back(std::string(ware), 0)).level += 1;
    Change();
}

void Book::SetStyle(int style) {
    record_.style = style;
    Change();
}

void Book::SetParcelAt(std::int64_t moment) {
    record_.parcelAt = moment;
    Change();
}

void Book::Change() {
    isUnsaved_ = true;
    changed();
}

void Book::Tell(std::string event) {
    constexpr std::size_t kMost = 1000; // nobody may be asking
    if (events_.size() == kMost) {
        events_.erase(events_.begin());
    }
    events_.push_back(std::move(event));
}

// ---- saving

std::function<void()> Book::NextWriting() {
    isUnsaved_ = false;
    return [writer = writer_, number = ++writer_->asked, text = Written()] { writer->Write(number, text); };
}

void Book::Save() {
    if (isUnsaved_) {
        NextWriting()();
    }
}

void Book::SaveSoon() {
    if (isUnsaved_) {
        engine::Workers::Get().Run(NextWriting());
    }
}

} // namespace cafe
