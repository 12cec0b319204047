/*
 * Checks and carries out a member's step to his next level. GetCanClaim holds the checks that have
 * nothing to do with cost, and SetClaimGoods repeats them before it writes rank, level and wait,
 * saves, and tells the listeners. The rows in m_Data are looked up once, at construction, and stay
 * those of the level being left, so an instance serves one level-up.
 */
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"

#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

using ExtendMethods::ToInt;
using ExtendMethods::ToLong;

std::vector<ICondition> ESportsMemberLevelUpPurchaseOperation::GetPurchaseCondition() const {
    return m_Data.configNextLv != nullptr ? std::vector{TeamMemberLevels::GetCondition(*m_Data.configNextLv)}
                                          : std::vector<ICondition>();
}

std::vector<DefaultConsume> ESportsMemberLevelUpPurchaseOperation::GetPurchaseConsume() const {
    if (m_Data.configCurLv == nullptr) {
        return {};
    }
    std::vector<DefaultConsume> costs = TeamMemberLevels::GetLvUpConsumes(*m_Data.configCurLv);
    // Experience goes into the same list as the goods. IsOnlyExpMissing takes the list without it.
    costs.emplace_back(GoodsID::ID_EXP, m_Data.configCurLv->levelneedexp());
    return costs;
}

std::int64_t ESportsMemberLevelUpPurchaseOperation::GetExpPrice() const {
    return m_Data.configCurLv != nullptr ? ToLong(m_Data.configCurLv->levelneedexp()) : 0;
}

bool ESportsMemberLevelUpPurchaseOperation::IsLevelMax() const {
    // A level above the last row counts as the top too: with a highest row of 50, both 50 and 51
    // do.
    return m_Data.IsEnable() && m_Data.userData->Level >= TeamMemberLevels::MaxLevel(*m_Data.config);
}

bool ESportsMemberLevelUpPurchaseOperation::IsRankUp() const {
    return m_Data.configNextLv != nullptr && ToInt(m_Data.configNextLv->rankup()) > 0;
}

bool ESportsMemberLevelUpPurchaseOperation::GetCanClaim(bool tell) const {
    const auto refuse = [tell](std::string_view why) {
        if (tell) {
            UIManager::Refuse(why);
        }
        return false;
    };
    // Has to come before the test for missing rows. At the top there is no next row either, and
    // the player would get a log entry instead of a message.
    if (IsLevelMax()) {
        return refuse("Msg_TeamMember_LevelUp_Max");
    }
    if (m_Data.configCurLv == nullptr || m_Data.configNextLv == nullptr) {
        LLog::e("电竞", "升级数据不完整");
        return false;
    }
    // Without the time his wait could neither end nor begin.
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        return refuse("Msg_NoServerTime");
    }
    // With less than 1 left the first half is true and nothing is said. Otherwise refuse speaks,
    // if wanted, and its false becomes the result.
    return UserDataCDExtendMethod::GetCDTimeRemain(&m_Data.userData->LevelUpInfo) < 1 ||
           refuse("Msg_TeamMember_LevelUp_CD");
}

bool ESportsMemberLevelUpPurchaseOperation::IsOnlyExpMissing(bool tell) const {
    // GetCanClaim has to stand first: it rules out a null configCurLv, which the last check
    // dereferences.
    return GetCanClaim(tell) && IsMeetCondition(GetPurchaseCondition(), tell) &&
           IsMeetConsume(TeamMemberLevels::GetLvUpConsumes(*m_Data.configCurLv), tell);
}

bool ESportsMemberLevelUpPurchaseOperation::SetClaimGoods() {
    if (!GetCanClaim(true)) {
        return false;
    }
    TeamMemberUserDataArgs& member = *m_Data.userData;
    const TeamMemberCfg_Lvs& reached = *m_Data.configNextLv;
    // Both start as the old rank, so a level without a rank-up leaves them equal, and callers can
    // tell by comparing.
    prevRank = newRank = member.GetRank();
    if (IsRankUp()) {
        newRank = ExtendMethods::GetNextEnum(prevRank, ToInt(reached.rankup()));
        member.SetRank(newRank);
    }
    ++member.Level;
    // The wait comes from the row reached: going from 4 to 5 takes it from row 5. Level and wait
    // are written before the save and the broadcast, so both find the new state.
    UserDataCDExtendMethod::SetIntoCD(&member.LevelUpInfo, ToLong(reached.levelupfromprevcd()));
    GameDataManager::Record<TeamMemberUserData>().SaveData();
    if (showMessage) {
        UIManager::ShowMessageCenter("Msg_TeamMember_LevelUp_Suc");
    }
    MEventCentre::Broadcast(MEventType::OnESportsMemberLvUp, OnESportsMemberLvUpArgs{member.ID, member.Level});
    MAudioManager::Instance().PlaySound("SoundEffect_LevelUp");
    return true;
}

} // namespace cafe
