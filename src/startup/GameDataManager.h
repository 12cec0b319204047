#pragma once

#include "core/Singleton.h"

#include <memory>

class GameSetting;
class NewMOBAGameSetting;

namespace cafe {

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

// Where every table of the game is found: `GameDataManager::StaffCfgs().FindConfig(id)`.
// Include the table's own header (config/tables/StaffCfgs.h) where its records are read.
class GameDataManager final : public Singleton<GameDataManager> {
public:
    // Reads all tables, once a run; a later call does nothing. Throws ConfigError when the game couldn't run on them.
    static void LoadConfig();

#define CAFE_DECLARE(Table) static cafe::Table& Table();
    CAFE_TABLES(CAFE_DECLARE)
#undef CAFE_DECLARE

    static const ::GameSetting& GameSetting();
    static const NewMOBAGameSetting& MOBAGameSetting();

private:
    friend class Singleton<GameDataManager>;
    GameDataManager();
    ~GameDataManager() override;

    struct Tables;
    std::unique_ptr<Tables> tables_;
    bool isLoadConfig_ = false;
};

} // namespace cafe
