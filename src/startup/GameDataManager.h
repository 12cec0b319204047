#pragma once

#include "core/Singleton.h"
#include "engine/time/Routine.h"

#include <map>
#include <memory>
#include <optional>
#include <typeinfo>

class GameSetting;
class NewMOBAGameSetting;

namespace cafe {

class AnyUserData;
enum class GoodsTypeEnum;

// Every table, in the order in which they are read.
#define CAFE_TABLES(X)                                                                                                 \
    X(GameSettings)                                                                                                    \
    X(HallDecoratCfgs)                                                                                                 \
    X(CustomerCfgs)                                                                                                    \
    X(StaffCfgs)                                                                                                       \
    X(PcGameCfgs)                                                                                                      \
    X(ExpatriatesCfgs)                                                                                                 \
    X(DailyMissionCfgs)                                                                                                \
    X(AchievementCfgs)                                                                                                 \
    X(InBagItemCfgs)                                                                                                   \
    X(ESportsAreaCfgs)                                                                                                 \
    X(PopupEventCfgs)                                                                                                  \
    X(TeamMemberCfgs)                                                                                                  \
    X(ESportsMatchCfgs)                                                                                                \
    X(SponsorCfgs)                                                                                                     \
    X(TutorialMissionCfgs)                                                                                             \
    X(HallOutsideCfgs)                                                                                                 \
    X(PcComponentCfgs)                                                                                                 \
    X(PcComponentScoreCfgs)                                                                                            \
    X(HardwareGameMatCfgs)                                                                                             \
    X(GoodsAffectInESportsCfgs)                                                                                        \
    X(ESportsBoardTextsCfgs)                                                                                           \
    X(FreshGuideCfgs)                                                                                                  \
    X(LocalNotificationCfgs)                                                                                           \
    X(HallSkinCfg)                                                                                                     \
    X(VipGameCfgs)                                                                                                     \
    X(VipGameLotteryCfgs)                                                                                              \
    X(NewMOBAGameSettings)                                                                                             \
    X(NewMOBALadderEnemyCfgs)                                                                                          \
    X(NewMOBARuneLevelUpCfgs)                                                                                          \
    X(NewMOBASeasonBonusCfgs)                                                                                          \
    X(NewMOBAEvts)                                                                                                     \
    X(SubbranchCfgs)                                                                                                   \
    X(StorefrontCfgs)                                                                                                  \
    X(SubbranchSettingsCfgs)                                                                                           \
    X(SubbranchAssetsCfgs)                                                                                             \
    X(ShopManagerCfgs)                                                                                                 \
    X(ShopManagerDebrisCfgs)                                                                                           \
    X(EnemyShopMgrCfgs)                                                                                                \
    X(BranchPKCfgs)                                                                                                    \
    X(PKDebrisPoolCfgs)

#define CAFE_DECLARE(Table) class Table;
CAFE_TABLES(CAFE_DECLARE)
#undef CAFE_DECLARE

// Where every table and every saved record of the game is found:
//
//     GameDataManager::StaffCfgs().FindConfig(id)             with config/tables/StaffCfgs.h
//     GameDataManager::Record<StaffUserData>().GetBuyLv(id)   with the record's own header
class GameDataManager final : public Singleton<GameDataManager> {
public:
    static constexpr bool kOutlivesGame = true;

    // Everything that a game needs to begin: tables, goods, the player's records. Then the day is watched.
    static engine::Routine InitData();
    static bool IsInit() { return Instance().isInit_; }
    // The game ends or begins anew: what isn't written yet is dropped, and all records will be read again.
    static void StopRun();

    // Reads all tables, once a run; a later call does nothing. Throws ConfigError when the game couldn't run on them.
    static void LoadConfig();

#define CAFE_DECLARE(Table) static cafe::Table& Table();
    CAFE_TABLES(CAFE_DECLARE)
#undef CAFE_DECLARE

    static const ::GameSetting& GameSetting();
    static const NewMOBAGameSetting& MOBAGameSetting();

    // A record that nobody has asked for yet is read now. It stays the same object until `StopRun`.
    template <class T>
    static T& Record() {
        static const std::size_t place = RecordPlace(typeid(T));
        return static_cast<T&>(Instance().RecordAt(place));
    }
    // Reads all records, in the order of their names.
    static void LoadUserData();
    // The files have changed below the records: nothing of the old ones may be written any more.
    static void ForgetRecords();
    // For people to read; none when the game has no such record.
    static std::optional<std::string> RecordJson(std::string_view name);

    // Is there a game on this device?
    static bool HasData();
    // Was the player's cloud save looked for after he logged in? Once it was, that stays so.
    static bool HasCheckCloudData();
    static void SetHasCheckCloudData(bool value);

    // The game clock in unix seconds. False while it isn't agreed on; nothing that takes time may begin then.
    static bool GetServerTimeStamp(std::int64_t& serverTime);
    static std::int64_t NowTimeStamp();

    // Which kind of goods has that id? Where several tables have it, the first one counts.
    static GoodsTypeEnum GoodsID2GoodsType(std::string_view id);
    static void Init_GlobalGoodsManifest();

private:
    friend class Singleton<GameDataManager>;
    GameDataManager();
    ~GameDataManager() override;

    struct Tables;
    static std::size_t RecordPlace(const std::type_info& type);
    AnyUserData& RecordAt(std::size_t place);
    void StartNewDay();

    std::unique_ptr<Tables> tables_;
    bool isLoadConfig_ = false;
    bool isInit_ = false;

    std::vector<std::unique_ptr<AnyUserData>> records_; // in the order of their names
    std::vector<std::unique_ptr<AnyUserData>> old_;     // until nobody can hold on to them any more

    std::map<std::string, GoodsTypeEnum, std::less<>> goodsManifest_;
};

} // namespace cafe
