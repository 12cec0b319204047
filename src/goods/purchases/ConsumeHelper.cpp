/*
 * Answers whether a price can be paid from the bag, and takes the goods out. PayConsome handles
 * one entry, as a trial or for real. CheckConsume runs trials on running totals, while PayConsomes
 * pays entry by entry without looking at the whole first, so a caller who wants all or nothing
 * calls CheckConsume before it. ConvertToString words a price for the player.
 */
#include "goods/purchases/ConsumeHelper.h"

#include "config/LanguageManager.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

// What a handle would really take: it doesn't look at signs.
std::int64_t Amount(const DefaultConsume& consume) {
    return MathTools::Calculate(consume.Count(), 0, MathOperator::Add);
}

} // namespace

PayConsumeResult ConsumeHelper::PayConsome(const DefaultConsume& consume, bool pay) {
    if (consume.GetConfigGoodsType() != GoodsTypeEnum::inBagItem) {
        // The default result means unpaid with a NeedCount of 0, so a zero there doesn't say that
        // nothing is missing; PaySuc has to be read first.
        return {};
    }
    const auto* const item = GameDataManager::Record<InBagItemUserData>().Find(consume.GetGoodsID());
    if (item == nullptr) {
        return {};
    }
    const std::int64_t amount = Amount(consume);
    if (item->Count < amount) {
        // With 30 in the bag and a price of 100, NeedCount is 70.
        return {false, amount - item->Count};
    }
    // Nothing to pay is no change for the bag, but paid.
    return {!pay || amount == 0 || GoodsBagUtility::GetGoods(consume.GetGoodsID()).ReleaseItem(amount), 0};
}

bool ConsumeHelper::CheckConsume(const std::vector<DefaultConsume>& consumes, std::vector<DefaultConsume>* notMeet) {
    bool isMet = true;
    for (std::size_t i = 0; i < consumes.size(); ++i) {
        // Two entries may want the same coins.
        std::int64_t total = 0;
        // Adds up the entries with this ID from the first to this one. Of two entries of 60
        // against 100 in the bag, the first passes, and the second, at 120, is listed.
        for (std::size_t earlier = 0; earlier <= i; ++earlier) {
            if (consumes[earlier].GetGoodsID() == consumes[i].GetGoodsID() &&
                __builtin_add_overflow(total, Amount(consumes[earlier]), &total)) {
                // A sum that overflows becomes the largest value, for a wrapped one could look
                // payable.
                total = std::numeric_limits<std::int64_t>::max();
                break;
            }
        }
        if (!PayConsome({consumes[i].GetGoodsID(), total}, false).PaySuc) {
            isMet = false;
            if (notMeet != nullptr) {
                notMeet->push_back(consumes[i]);
            }
        }
    }
    return isMet;
}

bool ConsumeHelper::PayConsomes(const std::vector<DefaultConsume>& consumes, std::vector<PayConsumeResult>* results) {
    bool isPaid = true;
    for (const DefaultConsume& consume : consumes) {
        const PayConsumeResult result = PayConsome(consume, true);
        isPaid &= result.PaySuc;
        if (results != nullptr) {
            results->push_back(result);
        }
    }
    return isPaid;
}

std::string ConsumeHelper::ConvertToString(const std::vector<DefaultConsume>& consumes) {
    std::string text;
    for (const DefaultConsume& consume : consumes) {
        if (consume.GetConfigGoodsType() == GoodsTypeEnum::inBagItem) {
            // Text that is still empty marks the first entry shown, so entries left out before it
            // cause no stray separator.
            text += text.empty() ? ExtendMethods::ToLanguage("需要:") : ExtendMethods::ToLanguage("、");
            text += ExtendMethods::ToLanguage("{0}x{1}", consume.GetGoodsName(),
                                              ToCountText(consume.GetGoodsID(), consume.Count()));
        }
    }
    return text;
}

} // namespace cafe
