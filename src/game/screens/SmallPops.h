#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"
#include "engine/ui/RecyclingList.h"
#include "game/Backstage.h"
#include "game/screens/Pop.h"

#include <optional>

namespace cafe {

// Offers something for a film. The film is a short scene of our own, which takes all taps while it runs.
class FilmPop final : public Pop {
public:
    // How films end when nobody is there to watch them.
    inline static std::optional<FilmEnd> scriptedEnd;

private:
    void Watch();
    void Finish();
    void Leave();
    engine::Routine Play();

    std::string goods_ = "coin";
    std::int64_t count_ = 300;
    engine::Ref<engine::Node> film_, finish_; // hidden at first
    engine::Ref<engine::FillBar> bar_;

    FIELDS(FilmPop, Pop, goods_, count_, film_, finish_, bar_, Watch, Finish, Leave)
};

// Something that opens with enough members.
class GoalPop final : public Pop {
public:
    void Started() override;

private:
    int members_ = 50;
    engine::Ref<engine::Text> words_, number_;
    engine::Ref<engine::FillBar> bar_;

    FIELDS(GoalPop, Pop, members_, words_, number_, bar_)
};

// All that the player has.
class BagPop final : public Pop {
public:
    struct Entry {
        std::string id; // goods or a ware
        const engine::Picture* picture = nullptr;
        RECORD(Entry, id, picture)
    };
    void Started() override;

private:
    void FillCell(int index, engine::Node& cell);

    std::vector<Entry> entries_;
    std::vector<const Entry*> held_;
    engine::Ref<engine::RecyclingList> list_;

    FIELDS(BagPop, Pop, entries_, list_)
};

} // namespace cafe
