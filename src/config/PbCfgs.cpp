/*
 * Fills tables from protobuf messages and makes that code for each pair of container message and
 * record type listed below. Init reads the records through ProtobufLoader, hands them to the base
 * class and then lets the table finish its own setup. The body of Init is visible only here, so a
 * new table needs its own line in the list, or the program won't link.
 */
#include "config/PbCfgs.h"

#include "config/ProtobufLoader.h"
#include "cvgame/ProtoBufConfigData.pb.h"

namespace cafe {

template <class Container, class TValue>
void PbCfgs<Container, TValue>::Init() {
    // An unreadable table arrives as an empty optional, not as an empty list. The records are set
    // first, and AfterLoaded runs in either case.
    this->SetList(ProtobufLoader::ConvertList<Container, TValue>());
    this->AfterLoaded();
}

// The second type must be the message type of field 1 in the first, because ConvertList casts to
// it without a check.
template class PbCfgs<PB_AchievementCfgs, AchievementCfg>;
template class PbCfgs<PB_CustomerCfgs, CustomerCfg>;
template class PbCfgs<PB_DailyMissionCfgs, DailyMissionCfg>;
template class PbCfgs<PB_ESportsAreaCfgs, ESportsAreaCfg>;
template class PbCfgs<PB_ESportsBoardTextsCfgs, ESportsBoardTextsCfg>;
template class PbCfgs<PB_ESportsMatchCfgs, ESportsMatchCfg>;
template class PbCfgs<PB_ExpatriatesCfgs, ExpatriatesCfg>;
template class PbCfgs<PB_FreshGuideCfgs, FreshGuideCfg>;
template class PbCfgs<PB_GoodsAffectInESportsCfgs, GoodsAffectInESportsCfg>;
template class PbCfgs<PB_HallDecoratCfgs, HallDecorateCfg>;
template class PbCfgs<PB_HallOutsideCfgs, HallOutsideCfg>;
template class PbCfgs<PB_HallSkinCfg, HallSkinCfgItem>;
template class PbCfgs<PB_HardwareGameMatCfgs, HardwareGameMatCfg>;
template class PbCfgs<PB_InBagItemCfgs, InBagItemCfg>;
template class PbCfgs<PB_LocalNotificationCfgs, LocalNotificationCfg>;
template class PbCfgs<PB_NewMOBAEvts, NewMOBAEvt>;
template class PbCfgs<PB_NewMOBALadderEnemyCfgs, NewMOBALadderEnemyCfg>;
template class PbCfgs<PB_NewMOBARuneLevelUpCfgs, NewMOBARuneLevelUpCfg>;
template class PbCfgs<PB_NewMOBASeasonBonusCfgs, NewMOBASeasonBonusCfg>;
template class PbCfgs<PB_PcComponentCfgs, PcComponentCfg>;
template class PbCfgs<PB_PcComponentScoreCfgs, PcComponentScoreCfg>;
template class PbCfgs<PB_PcGameCfgs, PcGameCfg>;
template class PbCfgs<PB_PopupEventCfgs, PopupEventCfg>;
// Shares its record type with PB_CustomerCfgs; the container keeps the two tables separate
// classes.
template class PbCfgs<PB_SpecialCustomerCfgs, CustomerCfg>;
template class PbCfgs<PB_SponsorCfgs, SponsorCfg>;
template class PbCfgs<PB_StaffCfgs, StaffCfg>;
template class PbCfgs<PB_TeamMemberCfgs, TeamMemberCfg>;
template class PbCfgs<PB_TutorialMissionCfgs, TutorialMissionCfg>;
template class PbCfgs<PB_VipGameCfgs, VipGameCfg>;
template class PbCfgs<PB_VipGameLotteryCfgs, VipGameLotteryCfg>;
template class PbCfgs<PB_VipRoomDecCfgs, HallDecorateCfg>;

} // namespace cafe
