#pragma once

#include "engine/scene/Node.h"
#include "game/Backstage.h"
#include "game/Book.h"

namespace cafe {

// The running game: opens the hall, and answers those who look behind the stage.
class Cafe final : public Backstage, public engine::Object {
public:
    Cafe();
    ~Cafe() override;

    std::optional<std::string> NextStepToHall() override;
    std::optional<std::string> Record(std::string_view name) const override;
    std::optional<std::int64_t> Goods(std::string_view id) const override;
    bool Grant(std::string_view id, std::int64_t count) override;

    std::optional<std::int64_t> ServerTime() const override;
    void SetServerTime(std::int64_t unixSeconds) override;
    void SetServerTimeKnown(bool known) override { isTimeKnown_ = known; }

    void EndFilmsWith(FilmEnd end) override;
    std::vector<std::string> TakeEvents() override { return book_->TakeEvents(); }
    void Restart() override;
    std::string BrokenRule() const override;

private:
    void Open();
    void Close();
    void SaveNowAndThen();
    void SaveBeforeLeaving(bool away);

    std::optional<Book> book_;
    engine::Ref<engine::Node> hall_, screen_;
    std::int64_t timeShift_ = 0; // of the agreed time from the device's calendar
    bool isTimeKnown_ = true;
    double nextSave_ = 0;
};

} // namespace cafe
