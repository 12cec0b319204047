/*
 * Loads the configuration tables once, checks the settings and gives access to the tables through
 * static methods. A single list macro, CAFE_TABLES, is expanded three times: to declare the
 * members, to load them and to define their accessors, so the three can't drift apart. Overloads
 * of Load add what some tables need beyond Init. Init_GlobalGoodsManifest then builds a map from
 * goods id to type out of four tables, and GoodsID2GoodsType answers from it; hence the order is
 * LoadConfig, manifest, lookups.
 */
#include "startup/GameDataManager.h"

#include "config/LanguageManager.h"
#include "config/LanguageTables.h"
#include "config/SettingsCheck.h"
#include "config/tables/AchievementCfgs.h"
#include "config/tables/BranchPKCfgs.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/DailyMissionCfgs.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/ESportsBoardTextsCfgs.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/EnemyShopMgrCfgs.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "config/tables/FreshGuideCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/GoodsAffectInESportsCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/HallOutsideCfgs.h"
#include "config/tables/HallSkinCfg.h"
#include "config/tables/HardwareGameMatCfgs.h"
#include "config/tables/InBagItemCfgs.h"
#include "config/tables/LocalNotificationCfgs.h"
#include "config/tables/NewMOBAEvts.h"
#include "config/tables/NewMOBAGameSettings.h"
#include "config/tables/NewMOBALadderEnemyCfgs.h"
#include "config/tables/NewMOBARuneLevelUpCfgs.h"
#include "config/tables/NewMOBASeasonBonusCfgs.h"
#include "config/tables/PKDebrisPoolCfgs.h"
#include "config/tables/PcComponentCfgs.h"
#include "config/tables/PcComponentScoreCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/PopupEventCfgs.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/ShopManagerDebrisCfgs.h"
#include "config/tables/SponsorCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/StorefrontCfgs.h"
#include "config/tables/SubbranchAssetsCfgs.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/SubbranchSettingsCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "config/tables/VipGameLotteryCfgs.h"
#include "config/tables/VipRoomDecCfgs.h"
#include "core/LLog.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "engine/files/Bundles.h"
#include "startup/LogMilliseconds.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/SLTools.h"

namespace cafe {

struct GameDataManager::Tables {
// The member bears the name of its type, so the type needs cafe:: in front.
#define CAFE_DECLARE(Table) cafe::Table Table;
    CAFE_TABLES(CAFE_DECLARE)
#undef CAFE_DECLARE
};

namespace {

// The texts are initialised while still owned here, then handed to LanguageManager for good.
template <class Texts>
void LoadTexts() {
    auto texts = std::make_unique<Texts>();
    texts->Init();
    LanguageManager::Instance().AddLanguage(std::move(texts));
}

// For tables without an overload of their own; the closer match wins, so a GameSettings goes to
// the one below.
void Load(IPbInit& table) {
    table.Init();
}

// Texts come second, so that the other tables can already speak.
void Load(GameSettings& table) {
    table.Init();
    // Must run before the texts are added to the same manager.
    LanguageManager::Instance().Init();
    LoadTexts<OtherLanguages>();
    LoadTexts<ViewLanguage>();
    LoadTexts<GuideLanguages>();
}

void Load(HallDecoratCfgs& table) {
    table.Init();
    VipRoomDecCfgs vipRoom;
    vipRoom.Init();
    // The VIP room's records join the hall's table, so the goods manifest needs no pass of its own
    // for them: they are entered as halldec.
    table.Append(vipRoom.DesList());
}

template <class TValue>
void Load(BranchCfgs<TValue>& table) {
    table.Init();
    // A broken table is reported and loading carries on, unlike faults in the settings, which end
    // in a ConfigError.
    if (table.IsBroken()) {
        SLTools::OnExceptionEvent("存档反序列化错误" + ClassName(typeid(table)));
    }
}

void CheckSettings(const GameSetting& game, const NewMOBAGameSetting& matches) {
    std::string text;
    for (const auto& faults : {FindFaults(game), FindFaults(matches)}) {
        for (const std::string& fault : faults) {
            // Gathers the faults of both settings before throwing, one to a line: "a" and "b" give
            // "a\nb". A single run thus shows them all.
            text += (text.empty() ? "" : "\n") + fault;
        }
    }
    if (!text.empty()) {
        throw ConfigError(text);
    }
}

} // namespace

// Defined here, as is the destructor, because unique_ptr needs the complete Tables type to make
// and destroy it.
GameDataManager::GameDataManager() : tables_(std::make_unique<Tables>()) {}
GameDataManager::~GameDataManager() = default;

void GameDataManager::LoadConfig() {
    GameDataManager& self = Instance();
    if (self.isLoadConfig_) {
        return;
    }
    const LogMilliseconds time("==FromProtoBuf Config Load total: ");
    engine::Bundles::Get().LoadNow("resources");
    engine::Bundles::Get().LoadNow("gamedatas");
#define CAFE_LOAD(Table) Load(self.tables_->Table);
    // Loads in the order of CAFE_TABLES, so a table whose loading leans on another must stand
    // after it in that list.
    CAFE_TABLES(CAFE_LOAD)
#undef CAFE_LOAD
    CheckSettings(GameSetting(), MOBAGameSetting());
    // Set last: if a check throws, the flag stays false and the next call loads again.
    self.isLoadConfig_ = true;
}

// Inside the class the table's name means the accessor, so the return type is written with cafe::.
#define CAFE_DEFINE(Table)                                                                                             \
    cafe::Table& GameDataManager::Table() {                                                                            \
        return Instance().tables_->Table;                                                                              \
    }
CAFE_TABLES(CAFE_DEFINE)
#undef CAFE_DEFINE

const ::GameSetting& GameDataManager::GameSetting() {
    return GameSettings().GameSetting();
}

const NewMOBAGameSetting& GameDataManager::MOBAGameSetting() {
    return NewMOBAGameSettings().Setting();
}

// ---- goods

void GameDataManager::Init_GlobalGoodsManifest() {
    // Cleared first, so that calling it again rebuilds the map and doesn't report every id as a
    // duplicate.
    auto& manifest = Instance().goodsManifest_;
    manifest.clear();
    const auto inject = [&](const auto& table, GoodsTypeEnum type) {
        for (const auto& record : table.DesList()) {
            // try_emplace keeps the entry that came first. An id found in both StaffCfgs and
            // PcGameCfgs stays hallstaff, and the second is logged; the order of the calls below
            // therefore decides.
            if (!manifest.try_emplace(record.id(), type).second) {
                LLog::e("", "在物品初始化时 遇到重复ID" + record.id());
            }
        }
    };
    inject(HallDecoratCfgs(), GoodsTypeEnum::halldec);
    inject(StaffCfgs(), GoodsTypeEnum::hallstaff);
    inject(PcGameCfgs(), GoodsTypeEnum::pcgame);
    inject(InBagItemCfgs(), GoodsTypeEnum::inBagItem);
}

GoodsTypeEnum GameDataManager::GoodsID2GoodsType(std::string_view id) {
    const auto& manifest = Instance().goodsManifest_;
    // An empty map is taken to mean that the manifest hasn't been built. This check precedes the
    // one for an empty id, so before that even an empty id is logged.
    if (manifest.empty()) {
        LLog::e("", "初始化尚未完成，但开始尝试获取GoodsType");
        return GoodsTypeEnum::Nil;
    }
    // An empty id gives Nil without a word, while an unknown one gives Nil and an error in the
    // log.
    if (id.empty()) {
        return GoodsTypeEnum::Nil;
    }
    const auto found = manifest.find(id);
    if (found == manifest.end()) {
        LLog::e("", Format("id为{} 的类型，查找结果为 Nil，是否未将对应数据加入全局物品清单中？", id));
        return GoodsTypeEnum::Nil;
    }
    return found->second;
}

} // namespace cafe
