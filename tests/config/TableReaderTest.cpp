/*
 * Checks how tables written in YAML become JSON records. Each case pairs a YAML text and the shape
 * of its record type with the exact JSON that has to come out, or with the message about the
 * mistake. The local ReadTable turns both outcomes into a string, so good and bad input run
 * through the same loop.
 */
#include "pack/TableReader.h"

#include "config/branch/ShopManagerCfg.h"
#include "cvgame/ProtoBufConfigData.pb.h"
#include "pack/ContentError.h"
#include "pack/Yaml.h"

#include <gtest/gtest.h>

namespace pack {
namespace {

// The records as JSON with single quotes, or the mistake.
std::string ReadTable(const std::string& yaml, const RecordShape& shape) {
    try {
        // The inner call passes parsed YAML instead of a string, so it reaches the reader under
        // test and not this helper again. "t" stands in for the file name and begins each message,
        // as in "t:2:".
        std::string text = ReadTable(ReadYamlText(yaml, "t"), shape);
        // Lets the expected JSON below do without escapes. Quotes inside values are turned as
        // well.
        std::replace(text.begin(), text.end(), '"', '\'');
        return text;
    } catch (const ContentError& e) {
        // Only a ContentError counts as an answer; other exceptions leave the helper and fail the
        // test.
        return e.what();
    }
}

TEST(TableReaderTest, WhatDesignersWrite) {
    // Most shapes are taken from protobuf descriptors; ShopManagerCfg is a plain C++ type and
    // gives its shape through the template.
    const RecordShape decorate = ShapeOf(*HallDecorateCfg::descriptor()), staff = ShapeOf(*StaffCfg::descriptor()),
                      member = ShapeOf(*TeamMemberCfg::descriptor()), match = ShapeOf(*ESportsMatchCfg::descriptor()),
                      settings = ShapeOf(*GameSetting::descriptor()), manager = ShapeOf<cafe::ShopManagerCfg>(),
                      vipGame = ShapeOf(*VipGameCfg::descriptor());
    struct Case {
        const char* yaml;
        // Only a reference, so the shapes have to live as long as the cases do.
        const RecordShape& shape;
        const char* json;
    };
    // Records without names are numbered from 1, and an empty value (~ or nothing) leaves its
    // field out. The field's type decides about quotes: CharMoveSpeed gives '1.5', CoinValue gives
    // 0.5. What stands under "each" fills only the gaps: a keeps its UseTime 2, and Name_<ID>
    // becomes Name_a. Inner levels get the ID of their record and count from 1 unless they bring a
    // Level, even 0. NeedGoodsID is spread over numbered fields, so a fourth entry is a mistake.
    const Case cases[] = {
        // Records by id, in their order.
        {"b: {UseTime: 5}\na:", decorate, "[{'ID':'b','UseTime':5},{'ID':'a'}]"},
        {"- [ID, UseTime]\n- [b, 5]\n- [a, ~]", decorate, "[{'ID':'b','UseTime':5},{'ID':'a'}]"},
        {"[{UseTime: 5}, {}]", decorate, "[{'ID':'1','UseTime':5},{'ID':'2'}]"},
        {"DefaultCoins: 9\nCafeNames: [a, b]\nCharMoveSpeed: 1.5", settings,
         "[{'DefaultCoins':9,'CafeNames':['a','b'],'CharMoveSpeed':'1.5'}]"},
        {"g: {CoinValue: 0.5}", vipGame, "[{'ID':'g','CoinValue':0.5}]"},
        // What most records share.
        {"each: {NameID: Name_<ID>, UseTime: 1, Finds: {usingHallDec: <DecType>}}\na: {UseTime: 2, DecType: PC1}",
         decorate,
         "[{'ID':'a','UseTime':2,'DecType':'PC1','NameID':'Name_a','Finds':[{'Type':'usingHallDec','Value':['PC1']}]}"
         "]"},
        // Goods and conditions.
        {"a: {BuyConsumes: {goods_gold: 5, item1: 2}, Unlocks: {needVIP: 3, needVIPRange: [1, 2]}}", decorate,
         "[{'ID':'a','BuyConsumes':[{'GoodsID':'goods_gold','GoodsCount':5},{'GoodsID':'item1','GoodsCount':2}],"
         "'Unlocks':[{'Type':'needVIP','Value':['3']},{'Type':'needVIPRange','Value':['1','2']}]}]"},
        {"a: {Finds: [{needVIP: 3}, {needVIP: {Value: 4, DesID: x}}, {Type: needCoins}]}", decorate,
         "[{'ID':'a','Finds':[{'Type':'needVIP','Value':['3']},{'Type':'needVIP','Value':['4'],'DesID':'x'},"
         "{'Type':'needCoins'}]}]"},
        // Levels count themselves.
        {"a:\n StaffLVs:\n  - [SkillCD, SkillValue1]\n  - [5, 7]\n  - [6, [8, 9]]", staff,
         "[{'ID':'a','StaffLVs':[{'SkillCD':5,'SkillValue1':['7'],'ID':'a','Level':1},"
         "{'SkillCD':6,'SkillValue1':['8','9'],'ID':'a','Level':2}]}]"},
        {"a: {Lvs: [{Level: 0, NeedGoodsID: {goods_exp: 5, item1: 2}}]}", member,
         "[{'ID':'a','Lvs':[{'Level':'0','NeedGoodsID1':'goods_exp','NeedGoodsCount1':'5','NeedGoodsID2':'item1',"
         "'NeedGoodsCount2':'2','ID':'a'}]}]"},
        {"a: {Matches: {m1: {EnemyCombat: 7}}, ConditionType: {needVIPRange: [1, 2]}}", match,
         "[{'ID':'a','Matches':[{'ID':'m1','EnemyCombat':7}],'ConditionType1':'needVIPRange',"
         "'ConditionValue1':['1','2']}]"},
        {"m: {Rank: 1, Lv: [{LvUpDiamondPrice: 9999999999}]}", manager,
         "[{'ID':'m','Rank':1,'Lv':[{'LvUpDiamondPrice':9999999999,'ID':'m','Level':1}]}]"},
        // Mistakes are shown where they were made.
        {"a:\n  UseTimes: 5", decorate, "t:2: there is no field UseTimes here"},
        {"a:\n  UseTime: 5s", decorate, "t:2: UseTime is a whole number, not \"5s\""},
        {"a:\n  UseTime: 5000000000", decorate, "t:2: UseTime is a whole number of a smaller size, not \"5000000000\""},
        {"a:\n  UseTime: [5]", decorate, "t:2: UseTime takes a single value here"},
        {"a:\n  NameID: {b: 5}", decorate, "t:2: NameID takes a single value here"},
        {"a:\n\n  BuyConsumes:\n    goods_gold: many", decorate, "t:4: GoodsCount is a whole number, not \"many\""},
        {"a:\n  BuyConsumes: 5", decorate, "t:2: records are expected here"},
        {"a: 5", decorate, "t:1: a should be a record: names with values"},
        {"- {ID: a}\n- {ID: a}", decorate, "t:2: there is a a already"},
        {"- [ID, UseTime]\n- [a]", decorate, "t:2: 1 values for 2 columns"},
        {"each: {NameID: <Name>}\na: {}", decorate, "t:2: \"<Name>\" needs the record's Name, which it hasn't got"},
        {"a:\n  Lvs:\n    - NeedGoodsID: {a: 1, b: 1, c: 1, d: 1}", member, "t:3: NeedGoodsID has only 3 places"},
    };
    // The comparison is exact, so the order of the fields counts too: written ones come first in
    // these results, filled-in ones such as Level after them. The YAML is printed on failure,
    // since the cases have no names.
    for (const Case& c : cases) {
        EXPECT_EQ(ReadTable(c.yaml, c.shape), c.json) << c.yaml;
    }
}

} // namespace
} // namespace pack
