/*
 * Builds offers from the config tables and the player's records, lists them and carries out the
 * purchase. Games or Decorations fills offers_, where an offer carries its price, its conditions
 * and a function that hands over the goods. ShowOffers sorts them and sets the row count, and
 * FillRow ties a row to its index in offers_. After a successful purchase the whole list is built
 * anew, since another level or piece may now stand in that place.
 */
#include "mainview/ShopPage.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "core/ExtendLists.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "goods/conditions/ConditionHelper.h"
#include "goods/use/UseGoodsOperation.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(ShopRow);
COMPONENT(ShopPage);

using ExtendMethods::ToLanguage;

// ---- a row

void ShopRow::Created() {
    BaseMonoClass::Created();
    // Added once per row. It reads onBuy_ at the tap, so a row that is reused buys what it shows
    // now.
    button_->onClick.Add(this, [this] { onBuy_(); });
}

void ShopRow::Show(const ShopOffer& offer, Callback<> onBuy) {
    // Null when nothing is missing. Otherwise the unmet condition takes the place of the note, and
    // the button is disabled instead of showing a price.
    const ICondition* const missing = ConditionHelper::GetNotMeetCondition(offer.needs);
    onBuy_ = std::move(onBuy);
    picture_->SetPicture(offer.icon);
    title_->SetText(offer.title);
    level_->SetText(offer.level);
    // The parent is switched, so the level's surroundings vanish with it when there is no level to
    // show.
    level_->GetNode().Parent()->SetActive(!offer.level.empty());
    note_->SetText(missing != nullptr ? ConditionHelper::ConvertToString(*missing) : offer.note);
    if (missing != nullptr) {
        button_->SetDisableText("UI_Shop_Later");
    } else {
        button_->SetPrice(offer.price.empty() ? 0 : offer.price.front().Count(), "", GoodsResNameString::RES_ICON_COIN);
    }
}

// ---- what there is

std::vector<ShopOffer> ShopPage::Games() {
    std::vector<ShopOffer> offers;
    for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
        // Level 0 is a game not bought yet. The offer is for the level after this one: from 0 it
        // is BuyItem at the price of level 1, from 3 it is BuyLevelUp at the price of level 4.
        const int level = GameDataManager::Record<PcGameUserData>().GetBuyLv(game.id());
        const GameLVs* const next = PcGameLevels::Find(game, level + 1);
        // A game at its last level, or one not to be found yet, gets no row. An unmet condition of
        // the next level keeps the row and locks its button.
        if (next == nullptr || !ConditionHelper::IsMeetCondition(game.finds())) {
            continue;
        }
        offers.push_back({GameFactoryManager::LoadIcon(game.itemicon()),
                          ToLanguage(game.nameid()),
                          ToLanguage("UI_Shop_Turn_Format1", next->paycoins()),
                          level > 0 ? Format("Lv.{}", level) : "",
                          {GoodsFactory::GetCoinConsume(ExtendMethods::ToLong(next->levelupconsumecoins()))},
                          {PcGameLevels::GetLvupCondition(*next)},
                          [id = game.id(), level] {
                              auto& games = GameDataManager::Record<PcGameUserData>();
                              return level > 0 ? games.BuyLevelUp(id) : games.BuyItem(id);
                          }});
    }
    return offers;
}

namespace {

ShopOffer OfferOf(const HallDecorateCfg& piece) {
    std::string note;
    for (const std::string& effect : AffectHelper::ConvertToString(piece.affects())) {
        note += (note.empty() ? "" : "\n") + effect;
    }
    // The button has place for the coins.
    const std::vector<DefaultGoods> price = GoodsFactory::Convert(piece.buyconsumes());
    // The button shows the first price alone, so the others go into the note, above the effects.
    // With three prices, the second and third are listed there.
    if (price.size() > 1) {
        note = AwardHelper::GetAwardsString({price.begin() + 1, price.end()}, "  ", " x") + "\n" + note;
    }
    return {GameFactoryManager::LoadIcon(piece.itemicon()),
            ToLanguage(piece.nameid()),
            note,
            "",
            price,
            ICondition::ToList(piece.unlocks()),
            [id = piece.id(), awards = GoodsFactory::Convert(piece.buyawards())] {
                // When the piece can't be added, nothing is put up or awarded, and false tells the
                // purchase so.
                if (!GameDataManager::Record<HallDecorationUserData>().AddDec(id, false)) {
                    return false;
                }
                UseHallDecOperation(id).Use();
                AwardHelper::GetAwardsByGoods(awards);
                return true;
            }};
}

} // namespace

// One step after the other: the first piece for each place that the player hasn't got yet.
std::vector<ShopOffer> ShopPage::Decorations() {
    std::vector<ShopOffer> offers;
    const auto& owned = GameDataManager::Record<HallDecorationUserData>();
    const auto& pieces = GameDataManager::HallDecoratCfgs().HallDecorates();
    for (const std::string& place : GameDataManager::GameSetting().halldectagenumsorder()) {
        // The order of the table is the order of the steps within a place.
        const auto next = std::find_if(pieces.begin(), pieces.end(), [&](const HallDecorateCfg& piece) {
            return piece.dectype() == place && !owned.HasDecoration(piece.id());
        });
        // If that piece isn't to be found yet, its place gets no row; a later piece isn't offered
        // in its stead.
        if (next != pieces.end() && ConditionHelper::IsMeetCondition(next->finds())) {
            offers.push_back(OfferOf(*next));
        }
    }
    return offers;
}

// ---- the page

void ShopPage::Created() {
    MenuPageBase::Created();
    list_->Bind(this, &ShopPage::FillRow);
}

// Not in Open: the shop doesn't open a page again that it was closed on.
void ShopPage::Shown() {
    MenuPageBase::Shown();
    ShowOffers();
}

// What can be had now stands first, the cheapest at the top.
void ShopPage::ShowOffers() {
    offers_ = sellsGames_ ? Games() : Decorations();
    // False sorts before true, then the lower price comes first. Open offers at 500 and 200 and a
    // locked one at 100 end up as 200, 500, 100.
    ExtendMethods::OrderBy(offers_, [](const ShopOffer& offer) {
        return std::pair(!ConditionHelper::IsMeetCondition(offer.needs),
                         offer.price.empty() ? 0 : offer.price[0].Count());
    });
    list_->SetCount(static_cast<int>(offers_.size()));
}

void ShopPage::FillRow(int index, engine::Node& row) {
    row.Get<ShopRow>()->Show(offers_[static_cast<std::size_t>(index)], {this, [this, index] { Buy(index); }});
}

void ShopPage::Buy(int index) {
    // A copy, so the offer stays whole even if offers_ is replaced while the purchase runs.
    const ShopOffer offer = offers_[static_cast<std::size_t>(index)];
    if (CallbackPurchaseOperation(offer.price, offer.needs, offer.get).Purchase()) {
        ShowOffers();
    }
}

} // namespace cafe
