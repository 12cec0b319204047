/*
 * Builds the list of goods from three small tables and checks which type an id gets when two
 * tables have it. The first table wins, and the repetition is logged once.
 */
#include "../config/ConfigWorld.h"
#include "config/SettingsCheck.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "cvgame/ProtoBufConfigData.pb.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using SaveGoodsTest = ConfigWorld;

TEST_F(SaveGoodsTest, TheFirstTableOfAnIdCounts) {
    ExpectMissingTables();
    ExpectError("遇到重复IDboth");
    PB_HallDecoratCfgs hall;
    hall.add_halldecoratcfgs()->set_id("both");
    PB_VipRoomDecCfgs vipRoom;
    vipRoom.add_viproomdeccfgs()->set_id("bar");
    PB_InBagItemCfgs bag;
    bag.add_inbagitemcfgs()->set_id("both");
    bag.add_inbagitemcfgs()->set_id("coin");
    for (const google::protobuf::Message* table :
         std::initializer_list<const google::protobuf::Message*>{&hall, &vipRoom, &bag}) {
        Resource(*table);
    }
    Open();
    // The tables are read before this fails, which is all that the rest of the test needs.
    EXPECT_THROW(GameDataManager::LoadConfig(), ConfigError); // there are no settings

    // If the old list were kept, the second round would report bar and coin as repeated, too.
    for (int run = 0; run < 2; ++run) { // a restart makes the list anew
        TakeLog();
        GameDataManager::Init_GlobalGoodsManifest();
        EXPECT_EQ(TakeLog(), "[] 在物品初始化时 遇到重复IDboth\n");
        EXPECT_EQ(GameDataManager::GoodsID2GoodsType("both"), GoodsTypeEnum::halldec);
        // The VIP room's table gives the same type as the hall's.
        EXPECT_EQ(GameDataManager::GoodsID2GoodsType("bar"), GoodsTypeEnum::halldec);
        EXPECT_EQ(GameDataManager::GoodsID2GoodsType("coin"), GoodsTypeEnum::inBagItem);
    }
}

} // namespace
} // namespace cafe
