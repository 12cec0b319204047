/*
 * Opens the club's pop and turns it to the page of the areas or of the team. ShowAreas and
 * ShowMembers differ only in the page, which they pass to Show as a pointer to member, so one
 * template serves both page types.
 */
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"

#include "engine/templates/ComponentType.h"
#include "goods/screens/CurrencyButtons.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_ESports_AreaAndTeamMember);

template <class Page>
void Pop_ESports_AreaAndTeamMember::Show(Ref<Page> Pop_ESports_AreaAndTeamMember::*page) {
    PopManager& pops = PopManager::Instance();
    if (!pops.IsOpeningOrWaiting(PopName::Pop_ESports_AreaAndTeamMember)) {
        pops.Open(PopName::Pop_ESports_AreaAndTeamMember);
    }
    // The page is turned only when there is an active pop to turn.
    if (auto* const pop = pops.GetActive<Pop_ESports_AreaAndTeamMember>(PopName::Pop_ESports_AreaAndTeamMember)) {
        (pop->*page)->Focus();
    }
}

void Pop_ESports_AreaAndTeamMember::ShowAreas() {
    Show(&Pop_ESports_AreaAndTeamMember::_Page1);
}
void Pop_ESports_AreaAndTeamMember::ShowMembers() {
    Show(&Pop_ESports_AreaAndTeamMember::_Page2);
}

Pop_ESports_AreaAndTeamMember* Pop_ESports_AreaAndTeamMember::GetOpen() {
    return PopManager::Instance().GetOpen<Pop_ESports_AreaAndTeamMember>(PopName::Pop_ESports_AreaAndTeamMember);
}

void Pop_ESports_AreaAndTeamMember::Opened() {
    PopBase::Opened();
    // Closed takes this back, so the two calls have to stay paired.
    FuncButton_Exp::SetFloatTop(true);
}

void Pop_ESports_AreaAndTeamMember::Closed() {
    PopBase::Closed();
    FuncButton_Exp::SetFloatTop(false);
}

} // namespace cafe
