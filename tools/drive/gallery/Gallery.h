#pragma once

#include "api/Goods.h"
#include "api/Notifications.h"
#include "core/Common.h"
#include "drive/stage/Backstage.h"

#include <map>

namespace drive {

// The pattern book: a running program without a café, in which all widgets lie on the pages of one pop
// (content/screens/gallery). `enter gallery` opens it.
class Gallery final : public Backstage, public cafe::Object {
public:
    Gallery();
    ~Gallery() override;

    std::optional<std::string> NextStepToHall() override;
    std::optional<std::string> Record(std::string_view name) const override;
    std::optional<std::int64_t> Goods(std::string_view id) const override;
    bool Grant(std::string_view id, std::int64_t count) override; // widgets that show it hear of it

    bool Cause(std::string_view) override { return false; }

    void EndFilmsWith(cafe::FilmEnd) override {}
    std::vector<std::string> TakeEvents() override { return {}; }
    void Restart() override;
    std::string BrokenRule() const override;

private:
    // The widgets ask the pattern book, which has no bag.
    struct Purse : cafe::api::Goods {
        std::int64_t GetGoodsCount(std::string_view id) const override {
            return Backstage::Get().Goods(id).value_or(0);
        }
        void LiftCurrencies(bool) const override {}
    };
    struct Offers : cafe::api::Notifications {
        bool IsOffered() const override { return true; }
    };
    cafe::api::StandIn<Purse> standInPurse_;
    cafe::api::StandIn<Offers> standInOffers_;

    static void Open();

    std::map<std::string, std::int64_t, std::less<>> purse_{
        {"goods_gold", 500}, {"goods_vip", 3}, {"goods_exp", 40}, {"goods_diamond", 20}};
};

} // namespace drive
