#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"
#include "engine/base/Service.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace cafe {

// Something bought, and how often.
struct Owned {
    std::string id;
    int level = 0;

    RECORD(Owned, id, level)
};

// What the player has, as it lies in the file.
struct HallRecord {
    std::int64_t coin = 300;
    std::int64_t gem = 10;
    std::int64_t member = 0;
    int style = 0;             // how the hall is furnished
    std::int64_t parcelAt = 0; // unix seconds of the next delivery
    std::vector<Owned> owned{{"game_race", 1}, {"game_shooter", 1}, {"game_moba", 1}};

    RECORD(HallRecord, coin, gem, member, style, parcelAt, owned)
};

// The café's book: counts what comes in and goes out, and remembers it.
class Book : public engine::Service<Book> {
public:
    // An empty or broken file is a new player.
    explicit Book(std::filesystem::path file);
    ~Book() { Save(); }

    const HallRecord& Record() const { return record_; }
    std::string Written() const;

    // "coin", "gem" or "member"; none for anything else.
    std::optional<std::int64_t> Count(std::string_view goods) const;
    bool Add(std::string_view goods, std::int64_t count);
    // False, and nothing happens, when there isn't enough.
    bool Pay(std::string_view goods, std::int64_t price);

    int Level(std::string_view ware) const;
    void Raise(std::string_view ware);

    void SetStyle(int style);
    void SetParcelAt(std::int64_t moment);

    // Writes down what has changed: now, or on another thread.
    void Save();
    void SaveSoon();

    // Heard after every change.
    engine::Listeners<> changed;

    // What the café tells its analysts.
    void Tell(std::string event);
    std::vector<std::string> TakeEvents() { return std::exchange(events_, {}); }

private:
    std::int64_t* Find(std::string_view goods);
    void Change();
    std::function<void()> NextWriting();

    HallRecord record_;
    bool isUnsaved_ = false;
    struct Writer;
    std::shared_ptr<Writer> writer_; // shared with the threads that write
    std::vector<std::string> events_;
};

} // namespace cafe
