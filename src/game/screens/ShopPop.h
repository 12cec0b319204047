#pragma once

#include "engine/ui/FillBar.h"
#include "engine/ui/RecyclingList.h"
#include "game/screens/Pop.h"
#include "game/screens/PriceButton.h"

namespace cafe {

// Something that gets better each time it is paid for.
struct Ware {
    std::string id;
    const engine::Picture* picture = nullptr;
    engine::Color ground;
    std::string title, note; // text ids
    std::int64_t price = 100;
    float dearer = 1.7F; // from level to level
    int most = 5;        // levels
    int members = 0;     // it stays a secret before the café has so many
    bool shifts = false; // somebody who works and rests
    int style = -1;      // of the hall; it is bought once and then chosen

    std::int64_t PriceAt(int level) const;
    int Level() const; // what costs nothing was always there

    RECORD(Ware, id, picture, ground, title, note, price, dearer, most, members, shifts, style)
};

// What a row of the shop consists of.
class ShopRow final : public engine::Component {
public:
    void Show(const Ware& ware, int index);

private:
    void Buy();
    void ShowBar(const Ware& ware, int level);
    void ShowButton(const Ware& ware, int level);

    int index_ = 0;
    engine::Ref<engine::Image> ground_, picture_;
    engine::Ref<engine::Text> title_, level_, note_, barText_, done_;
    engine::Ref<engine::FillBar> bar_;
    engine::Ref<engine::Graphic> fill_;
    engine::Ref<PriceButton> button_;
    engine::Color working_, resting_;
    engine::Color secret_;

    FIELDS(ShopRow, engine::Component, ground_, picture_, title_, level_, note_, barText_, done_, bar_, fill_, button_,
           working_, resting_, secret_, Buy)
};

// A list of things to buy: staff, games, furniture, machines. What they do, the hall knows.
class ShopPop final : public Pop {
public:
    void Started() override;
    void Step() override;

    void Buy(int index);

private:
    void FillRow(int index, engine::Node& row);

    std::vector<Ware> wares_;
    engine::Ref<engine::RecyclingList> list_;
    int second_ = 0;

    FIELDS(ShopPop, Pop, wares_, list_)
};

} // namespace cafe
