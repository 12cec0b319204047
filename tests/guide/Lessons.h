#pragma once

#include "core/Common.h"
#include "guide/GuideGroupType.h"

#include <ostream>
#include <string>
#include <vector>

namespace cafe {

// Every tutorial has a line here, and has to stand all that NoLockTest does to it.
struct Lesson {
    GuideGroupType type;
    // Commands of the driver that make a new player one whose moment has come. He has seen all other tutorials.
    std::vector<std::string> before;
    // Those that bring it about in the open hall; none where it comes by itself, also after it was cut short.
    std::vector<std::string> begin = {};

    friend void PrintTo(const Lesson& lesson, std::ostream* out) { *out << engine::EnumName(lesson.type); }
};

inline const std::vector<Lesson> kLessons = {
    {GuideGroupType::FirstHall, {}},
    {GuideGroupType::ExtraCoins, {"goods goods_vip +30"}},
    {GuideGroupType::Hardware, {"goods goods_vip +30"}, {"goods goods_vip +25", "step 0.2"}},
    {GuideGroupType::Hardware2, {"goods goods_vip +55", "goods goods_chip +10"}},
    {GuideGroupType::Outside, {"goods goods_vip +125", "goods goods_gold +1500"}},
    {GuideGroupType::Deliver,
     {"goods goods_vip +75", "goods goods_gold +1500"},
     {"tap Shop", "step 0.5", "tap Card_Dec_Desk1_2", "step 0.5", "tap Buttons/Buy"}},
    {GuideGroupType::ESports,
     {"goods goods_vip +200", "goods goods_gold +20000"},
     {"tap ZoneLeft", "step 1.5", "tap Unlock", "step 0.5"}},
    {GuideGroupType::ESportsMatch, {"enter club"}, {"tap ZoneLeft", "step 1.5", "tap Match", "step 0.5"}},
    {GuideGroupType::Sponsor, {"enter club", "cause won_match_1001"}, {"tap ZoneLeft", "step 1.5"}},
    {GuideGroupType::MOBA_Ladder, {"enter ladder"}, {"tap ZoneLeft", "step 1.5"}},
    {GuideGroupType::MOBA_Debrise, {"enter ladder"}, {"tap ZoneLeft", "step 1.5"}},
    {GuideGroupType::VipRoom_PlaceAward, {"enter viproom"}, {"tap ZoneRight", "step 1"}},
    {GuideGroupType::VipRoom_Purchase, {"enter viproom"}, {"tap ZoneRight", "step 1"}},
    {GuideGroupType::VipRoom_MiniGame, {"enter viproom"}, {"tap ZoneRight", "step 1"}},
    {GuideGroupType::Subbranch, {"cause won_match_1004"}},
    {GuideGroupType::Subbranch2,
     {"enter branches", "step 2", "tap ChengDu", "step 1.5", "tap Purchase"},
     {"tap WallButtons/Subbranch", "step 5", "tap ChengDu", "step 3"}},
    {GuideGroupType::Subbranch3,
     {"enter branches", "step 2", "tap ChengDu", "step 1.5", "tap Purchase", "step 3", "tap ChengDu", "step 3",
      "tap FindShopManager", "step 1", "tap Street/Hire", "step 6", "tap 320 600"},
     {"tap WallButtons/Subbranch", "step 5", "tap ChengDu", "step 3", "tap EnemyStores", "step 4"}},
    {GuideGroupType::Subbranch4,
     {"enter branches", "step 2", "tap ChengDu", "step 1.5", "tap Purchase", "step 3", "goods goods_reputation +20",
      "goods goods_diamond +5000", "tap ChengDu", "step 3", "tap Build", "step 2", "tap Kinds/6/Build", "step 8",
      "tap Build", "step 2", "tap Kinds/5/Build"},
     {"clock +60", "tap WallButtons/Subbranch", "step 5", "tap ChengDu", "step 3"}},
};

} // namespace cafe
