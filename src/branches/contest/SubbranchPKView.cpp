/*
 * Runs a contest as one routine, Play, which waits on flags that the buttons set. Until isReady_
 * the player fills team_ from the card list; then PlayRound repeats until course_ is over, each
 * time waiting for isFighting_ or isAutomatic_. The members are shared pointers, so the cards, the
 * places and the team speak of the same objects. OnPKEnd then shows the end buttons, or reports a
 * won debris contest at once. RefreshView must have filled model_, course_ and places_ before Play
 * starts.
 */
#include "branches/contest/SubbranchPKView.h"

#include "branches/contest/SubbranchPKViewScrollViewCellItem.h"
#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "platform/EventCenter.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

#include <algorithm>

namespace cafe {

COMPONENT(SubbranchPKView);

namespace {

constexpr float kGreeting = 5; // both sides come, and the rounds are told
constexpr float kEntrance = 2; // the team goes to its places
constexpr int kTitleLayer = 2; // of the stage's animations
constexpr int kSmallTeam = 3;  // from there on down it stands in the middle
constexpr std::string_view kRounds[] = {"Subbranch_Manager_PK_RoundOne", "Subbranch_Manager_PK_RoundTwo",
                                        "Subbranch_Manager_PK_RoundThree", "Subbranch_Manager_PK_RoundFour",
                                        "Subbranch_Manager_PK_RoundFive"};

} // namespace

void SubbranchPKView::Created() {
    GameBase::Created();
    scrollView->Bind(this, &SubbranchPKView::FillCard);
    for (const Ref<Place>& place : topItems) {
        place->OnClick = {this, &SubbranchPKView::OnClickPlace};
    }
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        root->UINotification->LieHigh(GetNode()); // the team and its buttons take the lower half
    }
}

void SubbranchPKView::RefreshView(const SubbranchPKViewModel& model, Callback<> onWon,
                                  Callback<PKResultClickBtn> endCall) {
    model_ = model;
    onWon_ = std::move(onWon);
    onEndCall_ = std::move(endCall);
    course_ = PKCourse(model.Rounds());
    m_StartEnemy->SetInfo(model.enemyCorvelName, model.userSubbranchName, model.IconName);
    m_StartEnemy->ShowHouse(model.enemyHouse);
    m_StartSelf->SetInfo(model.userCorvelName, model.userSubbranchName, model.IconName);
    m_eventIcons->SetEvent(model.Rounds());

    const int places = static_cast<int>(topItems.size()), team = course_.Count();
    // Small odd teams are centred: with five places a team of three starts at place 1, and a team
    // of one at place 2. Even or larger teams start at the left.
    const int first = team % 2 != 0 && team <= kSmallTeam ? (places - team) / 2 : 0;
    for (int i = 0; i < places; ++i) {
        const Ref<Place>& place = topItems[static_cast<std::size_t>(i)];
        const bool isUsed = i >= first && i < first + team;
        place->GetNode().SetActive(isUsed);
        if (isUsed) {
            // From here on places_ is what counts as the team's size. It is only added to, so it
            // has to be empty when RefreshView is called.
            places_.push_back(place);
        }
    }
}

// ---- how it goes

engine::Routine SubbranchPKView::Play() {
    SetTouchEnable(false);
    ShowTeam();
    ShowMembers();
    co_await engine::Seconds(kGreeting);
    SetTouchEnable(true);
    // Btn_PreparePK sets this once the places are full, and it stays set for the rest of the
    // contest.
    co_await engine::Until([this] { return isReady_; });

    SetTouchEnable(false);
    m_Animator->SetBool("goBattle", true);
    co_await engine::Seconds(kEntrance);
    while (!course_.IsOver()) {
        co_await PlayRound();
    }
    OnPKEnd();
}

engine::Routine SubbranchPKView::PlayRound() {
    // Kept because playing the round moves the course on, while PlayEnd below still needs the
    // round just fought.
    const int round = course_.Index();
    // The opponents stand in the order of the rounds, and there must be one for each round, since
    // at throws beyond the end.
    const PKShopMemberInfo enemy = model_.enemyShopMemberList.at(static_cast<std::size_t>(round));
    m_Enemy->ShowUnknown();
    m_Enemy->MarkStrength(course_.Kind(round));
    m_eventIcons->PlayEnter(round);
    for (const Ref<Place>& place : places_) {
        place->MarkStrength(course_.Kind(round));
    }
    m_Fight->SetActive(!isAutomatic_);
    nobody_->SetActive(!isAutomatic_);
    SetTouchEnable(true);
    // Once isAutomatic_ is set this passes at once in the later rounds too, as nothing resets it.
    co_await engine::Until([this] { return isFighting_ || isAutomatic_; });

    SetTouchEnable(false);
    m_Fight->SetActive(false);
    if (isAutomatic_) {
        // Takes the first free place even if the player had already picked another one without
        // starting the fight.
        PickFirst();
        co_await engine::Seconds(0.6F);
    }
    m_Enemy->Reveal(enemy);
    picked_->SetUsed();
    co_await engine::Seconds(0.5F);
    picked_->GetNode().SetActive(false);
    // The fight is decided here; what follows only shows it.
    const RoundResult result = course_.Play(*picked_->GetMember(), enemy);
    if (course_.IsOver() && course_.IsWin()) {
        onWon_(); // the game may end before he has seen it
    }
    // The result names the strength that counted, and its mark replaces the one set from Kind
    // before the fight.
    m_Self->MarkStrength(result.type);
    m_Enemy->MarkStrength(result.type);
    co_await mRoundResultAnim->ShowBattelResult(result);
    m_eventIcons->PlayEnd(round, result.ret);
    (result.ret ? m_Self : m_Enemy)->Celebrate();
    co_await engine::Seconds(0.8F);

    m_Self->Clear();
    m_Enemy->Clear();
    m_Frame_Animator->Play("ContestNobody");
    // Without this Btn_StartPK would accept the place of the last round again instead of asking
    // for a new choice.
    picked_ = nullptr;
    // Otherwise the next round wouldn't wait for the player.
    isFighting_ = false;
    if (!course_.IsOver()) {
        co_await AnnounceRound();
    }
}

engine::Routine SubbranchPKView::AnnounceRound() {
    // The index already points to the coming round: after the first fight it is 1 and gives the
    // title of round two. There are five titles, so a contest can't have more rounds than that.
    m_RoundImg->SetPicture(kRounds[course_.Index()]);
    m_Frame_Animator->PlayAnywhere(course_.IsMatchPoint() ? "Subbranch_Manager_PK_StageTitle_Enter_MatchPoint"
                                                          : "Subbranch_Manager_PK_StageTitle_Enter");
    co_await EndOf(m_Frame_Animator, kTitleLayer);
}

// Shows the end and leaves the rest to the buttons, which hand the player's choice to onEndCall_.
void SubbranchPKView::OnPKEnd() {
    SetTouchEnable(true);
    const bool isWin = course_.IsWin();
    if (isWin && model_.isDebris) { // the choice of a contract is celebration enough
        onEndCall_(PKResultClickBtn::Succ);
        return;
    }
    m_Animator->GetNode().SetActive(false);
    m_Won->SetActive(isWin);
    m_Lost->SetActive(!isWin);
    m_Frame_Animator->PlayAnywhere(isWin ? "Subbranch_Manager_PK_Successed_Enter"
                                         : "Subbranch_Manager_PK_Defeated_Enter");
    MAudioManager::Instance().PlaySound(isWin ? "SoundEffect_TrophyLift" : "SoundEffect_MiniGames_Failure");
}

void SubbranchPKView::Btn_OnSucc() {
    EventCenter::SendEvent("PKIsWin");
    onEndCall_(PKResultClickBtn::Succ);
}

void SubbranchPKView::PlaySoundEffectStartFight() {
    MAudioManager::Instance().PlaySound("SoundEffect_StartFight");
}

void SubbranchPKView::AnimCallPlaySoundStamps() {
    MAudioManager::Instance().PlaySound("SoundEffect_Gaizhang");
}

void SubbranchPKView::SetTouchEnable(bool isEnabled) {
    // The node lies over the screen and catches taps, so it is on when touching is off.
    // StartAnimEnd reads the same node.
    canTouchObj->SetActive(!isEnabled);
}

// ---- the team

void SubbranchPKView::ShowMembers() {
    struct Sort {
        std::string_view name, icon;
    };
    constexpr Sort kSorts[] = {
        {"业务", "strength_business"}, {"谈判", "strength_negotiation"}, {"管理", "strength_management"}};
    // The number of the type less one is the index, so the entries must follow the order of
    // PKEventType.
    const Sort& sort = kSorts[static_cast<int>(sort_) - 1];
    m_SortText->SetText(GameExtends::ToSpriteText(sort.icon) + " " + ExtendMethods::ToLanguage(sort.name) + " ▼");
    // Sorting anew keeps the choices, because the list holds the same member objects each time.
    listed_ = model_.GetUnLockShopMember(sort_);
    scrollView->SetCount(static_cast<int>(listed_.size()));
}

// Sets name, click and data at each call, so a card can be used again for another index.
void SubbranchPKView::FillCard(int index, engine::Node& card) {
    const Member& member = listed_.at(static_cast<std::size_t>(index));
    card.SetName("Card_" + member->ID);
    auto& item = *card.Get<SubbranchPKViewScrollViewCellItem>();
    item.OnClick = {this, &SubbranchPKView::OnClickCard};
    item.UpdateData(member);
}

void SubbranchPKView::Btn_Sort() {
    // Goes through the three strengths in turn and from the last back to the first.
    sort_ = sort_ == PKEventType::PKEventManage ? PKEventType::PKEventBusiness
                                                : static_cast<PKEventType>(static_cast<int>(sort_) + 1);
    ShowMembers();
    scrollView->JumpTo(0);
}

void SubbranchPKView::OnClickCard(const Member& member) {
    // A full team refuses only newcomers; a tap on a chosen member still takes him out.
    if (!member->isSlect && team_.size() == places_.size()) {
        UIManager::Refuse("上阵队员已经选择够了");
        return;
    }
    member->isSlect = !member->isSlect;
    if (member->isSlect) {
        team_.push_back(member);
    } else {
        // Compares pointers, not contents, so the member must be the very object that was added.
        // Those behind him move up: without A, a team of A, B, C stands as B, C in the first two
        // places.
        std::erase(team_, member);
    }
    ShowTeam();
}

void SubbranchPKView::ShowTeam() {
    for (std::size_t i = 0; i < places_.size(); ++i) {
        places_[i]->SetMember(i < team_.size() ? team_[i] : nullptr);
    }
    m_TeamText->SetText(Format("{}/{}", team_.size(), places_.size()));
    // The cards show who is chosen, so they are drawn again after each change of the team.
    scrollView->Refresh();
}

void SubbranchPKView::Btn_PreparePK() {
    if (team_.size() < places_.size()) {
        UIManager::Refuse("PK人员还不足");
        return;
    }
    isReady_ = true;
}

// ---- who fights

void SubbranchPKView::OnClickPlace(Place& place) {
    // The same tap has two meanings: before the team is ready it sends the member back to the
    // list, afterwards it picks him for the round.
    if (!isReady_ && place.GetMember() != nullptr) {
        OnClickCard(Member(place.GetMember()));
    } else if (isReady_ && place.IsFree()) {
        Pick(place);
    }
}

void SubbranchPKView::Pick(Place& place) {
    // A second tap on the same place would make him run in again.
    if (picked_ == &place) {
        return;
    }
    // Goes over all places, so the mark of an earlier choice disappears.
    for (const Ref<Place>& each : places_) {
        each->SetSelected(each == &place);
    }
    picked_ = place;
    nobody_->SetActive(false);
    m_Self->ShowInfo(*place.GetMember());
    m_Self->MarkStrength(course_.Kind(course_.Index()));
}

void SubbranchPKView::PickFirst() {
    const auto free = std::ranges::find_if(places_, [](const Ref<Place>& each) { return each->IsFree(); });
    if (free != places_.end()) {
        Pick(**free);
    }
}

void SubbranchPKView::Btn_StartPK() {
    if (!picked_) {
        UIManager::Refuse("请选择一名店长出战");
        return;
    }
    isFighting_ = true;
}

void SubbranchPKView::Btn_SkipSelectShopManager() {
    // Only sets the flag; PlayRound, which waits for it, does the picking.
    isAutomatic_ = true;
}

} // namespace cafe
