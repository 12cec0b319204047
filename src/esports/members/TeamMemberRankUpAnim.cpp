/*
 * Fills in the pictures of the old and the new badge and starts the movement; Complete hides it
 * and calls back whoever set onComplete.
 */
#include "esports/members/TeamMemberRankUpAnim.h"

#include "engine/templates/ComponentType.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(TeamMemberRankUpAnim);

void TeamMemberRankUpAnim::Play(TeamMemberRankEnum from, TeamMemberRankEnum to) {
    const GameFactoryManager::RankIcon before = GameFactoryManager::LoadMemberRankIcon_Big(from);
    const GameFactoryManager::RankIcon after = GameFactoryManager::LoadMemberRankIcon_Big(to);
    // The pictures are set before the node is shown, so badges from an earlier play don't appear.
    _RankFrom_Normal->SetPicture(before.main);
    _RankFrom_Light->SetPicture(before.light);
    _RankFrom_White->SetPicture(before.white);
    _RankTo_Normal->SetPicture(after.main);
    _RankTo_Light->SetPicture(after.light);
    _RankTo_White->SetPicture(after.white);
    _Animator->GetNode().SetActive(true);
    _Animator->Play("LevelupAnimation");
}

void TeamMemberRankUpAnim::Complete() {
    // Hidden before the callback, in which the owner may show its own badge again.
    _Animator->GetNode().SetActive(false);
    onComplete();
}

} // namespace cafe
