/*
 * Fills the page with the team: the member at each place in the saved team goes to the item at the
 * same place, and the total of the battle points is shown as well. GetMemberItem searches by the
 * IDs that the last UpdateInfo gave out.
 */
#include "esports/areas/ESports_AreaSelect_SubPage2.h"

#include "api/Matches.h"
#include "config/LanguageManager.h"
#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(ESports_AreaSelect_SubPage2);

void ESports_AreaSelect_SubPage2::UpdateInfo() {
    const std::vector<TeamMemberUserDataArgs>& team = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers;
    // Items and members are paired by index, so with unequal counts nothing is changed, the total
    // included.
    if (team.size() != _Members.size()) {
        LLog::e("电竞", "队员数据 和 UI数量 不匹配，请检查");
        return;
    }
    for (std::size_t place = 0; place < team.size(); ++place) {
        _Members[place]->SetID(team[place].ID);
    }
    m_Text->SetText(ExtendMethods::ToLanguage("UI_MemberInfo_Battle_Format1", api::Matches::Get().BattlePointTotal()));
}

AreaSelect_Page2_MemberItem* ESports_AreaSelect_SubPage2::GetMemberItem(std::string_view ID) const {
    const auto found = std::ranges::find(_Members, ID, [](const auto& item) { return item->ReadID(); });
    return found != _Members.end() ? found->Get() : nullptr;
}

} // namespace cafe
