/*
 * Gives awards to the player and builds the texts that name them. Giving and showing are separate
 * steps: AddItems gives at once and returns a callback for the display, while ClaimAwards does
 * both in one call. The text methods change nothing and differ in how they treat empty goods,
 * repeated goods and pictures.
 */
#include "goods/AwardHelper.h"

#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "core/Saturating.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "goods/GoodsID.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/UIManager.h"

namespace cafe {

using ExtendMethods::ToLanguage;

void AwardHelper::GetAwardByGoods(const DefaultGoods& goods) {
    GoodsBagUtility::GetGoods(goods.GetGoodsID()).Add(goods.Count());
}

void AwardHelper::GetAwardsByGoods(const std::vector<DefaultGoods>& goods) {
    for (const DefaultGoods& each : goods) {
        GetAwardByGoods(each);
    }
}

engine::Callback<> AwardHelper::AddItems(const std::vector<DefaultGoods>& awards, api::PiecesFrom from) {
    engine::Listeners<> scenes;
    std::vector<DefaultGoods> inBag;
    for (const DefaultGoods& award : awards) {
        const std::string& id = award.GetGoodsID();
        engine::Callback<> scene;
        // Only pieces of shop managers can bring a scene. If AddDebris answers with an empty
        // callback, the award goes into the bag like the others.
        if (IsShopMgrDebris(id)) {
            scene = api::Branches::Get().AddDebris(id, award.Count(), from);
        }
        if (scene) {
            scenes.Add(scene);
        } else {
            GetAwardByGoods(award);
            inBag.push_back(award);
        }
    }
    // Keeps its own copies, so it can run long after the caller's list is gone. Running it again
    // repeats the display but gives nothing more.
    return [scenes, inBag] {
        scenes();
        // No message appears when every award had a scene of its own.
        if (!inBag.empty()) {
            UIManager::Award(GetAwardsMessage(inBag));
        }
    };
}

// ---- texts

namespace {

struct Words {
    std::string_view id, text;
};
// Goods that aren't listed here are shown by name and count, as in "Name x5".
constexpr Words kWords[] = {
    {GoodsID::ID_GOLD, "Common_Awards_Coins_Format1"},
    {GoodsID::ID_MOBADEBRIS, "AddDebris_Format1"},
    {GoodsID::ID_EXP, "Common_Awards_Exp_Format1"},
    {GoodsID::ID_VIPGOLD, "AddCoin_Format1"},
    {GoodsID::ID_Reputation, "AddReputation_Format1"},
    {GoodsID::ID_Diamond, "AddDiamond_Format1"},
    {GoodsID::ID_VIP, "Addmember_Format1"},
};

std::string CountText(const DefaultGoods& goods) {
    return IsBigNumber(goods.GetGoodsID()) ? ExtendMethods::ToBigNumStr(goods.GetGoodsCount()) : goods.GetGoodsCount();
}

} // namespace

std::string AwardHelper::ConvertToString(const DefaultGoods& goods, bool vipAchv) {
    const GoodsTypeEnum type = goods.GetConfigGoodsType();
    if (type == GoodsTypeEnum::Nil) {
        return "";
    }
    // Has to come before the table, which holds the ordinary words for the same id.
    if (vipAchv && goods.GetGoodsID() == GoodsID::ID_VIP) {
        return ToLanguage("achv_AddVIP_Format1", goods.GetGoodsCount());
    }
    for (const Words& words : kWords) {
        if (words.id == goods.GetGoodsID()) {
            return ToLanguage(words.text, CountText(goods));
        }
    }
    return goods.GetGoodsName() + " x" + goods.GetGoodsCount();
}

std::vector<std::string> AwardHelper::ConvertToString(const std::vector<DefaultGoods>& goods, bool vipAchv) {
    std::vector<std::string> texts;
    for (const DefaultGoods& each : goods) {
        // Keeps an empty text for goods of type Nil, so that texts and goods share their indexes.
        // ConvertToPictureText drops such entries, so its indexes can shift.
        texts.push_back(ConvertToString(each, vipAchv));
    }
    return texts;
}

std::vector<std::string> AwardHelper::ConvertToPictureText(const std::vector<DefaultGoods>& goods, bool vipAchv) {
    std::vector<std::string> texts;
    for (const DefaultGoods& each : goods) {
        if (const std::string text = ConvertToString(each, vipAchv); !text.empty()) {
            texts.push_back(GameExtends::ToSpriteText(each.GetIconResName()) + " " + text);
        }
    }
    return texts;
}

std::string AwardHelper::GetAwardsString(const std::vector<DefaultGoods>& awards, std::string_view split,
                                         std::string_view beforeCount) {
    std::string line;
    for (std::size_t i = 0; i < awards.size(); ++i) {
        if (!awards[i].IsEmptyGoods()) {
            line += GameExtends::ToSpriteText(awards[i].GetIconResName());
            // With ", " as split and the default beforeCount, counts of 5 and 2 read: picture, "
            // 5, ", picture, " 2".
            line.append(beforeCount).append(CountText(awards[i])).append(i + 1 < awards.size() ? split : "");
        }
    }
    return line;
}

std::string AwardHelper::ConvertToMsgListByGoods(const std::vector<DefaultGoods>& goods) {
    // A vector keeps the order in which goods first appear: gold 5, exp 2, gold 3 becomes gold 8,
    // exp 2.
    std::vector<std::pair<std::string, std::int64_t>> totals;
    for (const DefaultGoods& each : goods) {
        auto total = std::find_if(totals.begin(), totals.end(),
                                  [&](const auto& other) { return other.first == each.GetGoodsID(); });
        if (total == totals.end()) {
            // Inserting may move the elements, so the iterator is taken anew from insert before it
            // is used below.
            total = totals.insert(total, {each.GetGoodsID(), 0});
        }
        total->second = Plus(total->second, each.Count());
    }
    std::string line;
    for (const auto& [id, count] : totals) {
        line +=
            GameExtends::ToSpriteText(DefaultGoods(id, count).GetIconResName()) + " x" + ToCountText(id, count) + " ";
    }
    return line;
}

// ---- claiming

std::vector<DefaultGoods> GetGoodsAwardsOperation::GetMul(const std::vector<DefaultGoods>& goods, int mult) {
    std::vector<DefaultGoods> more;
    for (const DefaultGoods& each : goods) {
        // Entries stay separate even when an id repeats, and the list passed in isn't changed.
        more.emplace_back(each.GetGoodsID(), Times(each.Count(), mult));
    }
    return more;
}

bool GetGoodsAwardsOperation::ClaimAwards() {
    // With nothing to give, the result is false and no message appears.
    if (m_Goods.empty()) {
        LLog::e("领取物品", "数据缓存为空，无法得知领取内容");
        return false;
    }
    if (mul > 1) {
        // Replaces the stored list, so the giving, the message and a later Goods() all have the
        // raised counts: 50 with a mul of 2 is 100 in each. Both mul and showMessage must be set
        // before the call.
        m_Goods = GetMul(m_Goods, mul);
    }
    AwardHelper::GetAwardsByGoods(m_Goods);
    if (showMessage) {
        UIManager::Award(AwardHelper::ConvertToMsgListByGoods(m_Goods));
    }
    return true;
}

} // namespace cafe
