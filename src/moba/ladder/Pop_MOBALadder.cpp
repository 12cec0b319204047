/*
 * Runs the ladder page: opening it checks the season, tells the news, and fills in rivals, best
 * ten, season end and strengths from the player's record and the match model. While it is open,
 * two callbacks redraw the tries left and the strengths; Closed takes both off. Challenging a
 * rival spends a try, opens the match and closes the page. The season button follows
 * ladderSeasonState, which is changed and saved both when the news is told and when the button is
 * set.
 */
#include "moba/ladder/Pop_MOBALadder.h"

#include "api/Guide.h"
#include "config/Dates.h"
#include "config/LanguageManager.h"
#include "config/tables/NewMOBARuneLevelUpCfgs.h"
#include "core/TimeHelper.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "moba/ladder/MOBAOfflineController.h"
#include "moba/ladder/MOBARankRiseViewController.h"
#include "moba/ladder/MOBASeasonController.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/ladder/StackPop_MOBASeasonBonus.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {

COMPONENT(Pop_MOBALadder);

using ExtendMethods::ToLanguage;

namespace {

MOBAUserData& OwnPlace() {
    return GameDataManager::Record<MOBAUserData>();
}

} // namespace

void Pop_MOBALadder::Opened() {
    PopBase::Opened();
    MOBAModel& model = MOBAController::Instance().model;
    // Comes before all reading of the record, so that the rank copied below and the season state
    // are those after the check.
    model.CheckAndRefreshSeasonIfNeed();
    model.MOBALadderRank.SetValueNotListenter(OwnPlace().ranking);
    // Must come before TellNews: it sets a waiting state back to 0 when the last rank reached no
    // bonus, and TellNews offers the claim only in state 1.
    SetButtonByState();
    TellNews();
    model.RefreshEnemyInPop();
    ShowPersons();
    ShowSeason();
    UpdateRuneRect();
    updateRemainTimesView();
    model.MOBALadderRremainTimes.onValueChanged.Add(this, &Pop_MOBALadder::updateRemainTimesView);
    // This is a single slot, not a list like the one above. Closed empties it, or a later AddLevel
    // would call into a page that is no longer open.
    OwnPlace().onUpdateRuneLevel = {this, &Pop_MOBALadder::UpdateRuneLevelCallback};
}

void Pop_MOBALadder::Closed() {
    PopBase::Closed();
    MOBAController::Instance().model.MOBALadderRremainTimes.onValueChanged.Remove(
        this, &Pop_MOBALadder::updateRemainTimesView);
    OwnPlace().onUpdateRuneLevel = {};
}

// News cover the page. A tutorial that leads through it comes first; then they wait for the next time.
void Pop_MOBALadder::TellNews() {
    // Leaving this early changes no state, so a season bonus in state 1 is still offered at the
    // next opening.
    if (api::Guide::Get().IsGuiding()) {
        return;
    }
    MOBAOfflineController::Instance().OpenPopIfOfflineTimeFit();
    // State 2 is saved only when the pop did open; otherwise 1 stays and the next visit tries
    // again. The button treats 1 and 2 alike, so the bonus can still be claimed after the offer
    // was closed.
    if (OwnPlace().ladderSeasonState == 1 && TryPopSeasonWeekBonus()) {
        OwnPlace().ladderSeasonState = 2;
        OwnPlace().SaveData();
    }
    MOBARankRiseViewController& rise = MOBARankRiseViewController::Instance();
    if (rise.model.HasRankUpInfo()) {
        rise.OpenView(&GetNode(), {&rise, &MOBARankRiseViewController::CloseView});
    }
}

// ---- rivals and the best ten

void Pop_MOBALadder::ShowPersons() {
    MOBAModel& model = MOBAController::Instance().model;
    m_LadderChoose->SetPlayerInfo();
    m_LadderChoose->ShowEnemys(*model.ladderEnemyInPop, MOBAModel::GetPlayerInifo(),
                               {this, &Pop_MOBALadder::Challenge});
    m_MOBALadderTop10->SetPlayerInfo();
    // A season's first day belongs to those who climb.
    constexpr int kMonday = 1;
    std::int64_t now = 0;
    // If the server's time is not to be had, the ten are shown whatever the day. tm_wday counts
    // from Sunday as 0, which makes Monday 1.
    if (GameDataManager::GetServerTimeStamp(now) && TimeHelper::ConvertIntDatetime(now).tm_wday == kMonday) {
        m_MOBALadderTop10->SetPersonEmpty();
    } else {
        m_MOBALadderTop10->SetPersons(model.GetTop10());
    }
}

void Pop_MOBALadder::Challenge(int order, const MOBALadderPersonModel& enemy) {
    constexpr std::array kAwardFactors{1.1F, 1.05F, 1.0F};
    if (order < 1 || order > std::ssize(kAwardFactors)) {
        LLog::f("MOBA", Format("ShowEnemys 天梯赛敌人RectIndex参数错误 itemOrder:{}", order));
    }
    MOBAController& match = MOBAController::Instance();
    const int tries = match.model.MOBALadderRremainTimes.Value();
    // The tries are looked at first, so without one the player gets the offer of more, and the
    // page stays open.
    if (tries < 1) {
        return match.OpenLadderTimesAddPop();
    }
    // Stands before the try is taken, so that a tap during a running match costs nothing.
    if (match.IsPlaying()) {
        return;
    }
    // Must be set before SetValue: the save happens there, and a flag set afterwards would miss
    // it.
    GameDataManager::Record<DailyUserData>()._DailyESportsMatch.isLadderTryOwed = true;
    match.model.MOBALadderRremainTimes.SetValue(tries - 1); // saves both
    // The order counts from 1, so the second rival reads index 1 and gives a factor of 1.05. The
    // callback belongs to the match controller and not to this page, which closes right after.
    match.OpenLadderView(enemy, kAwardFactors.at(static_cast<std::size_t>(order) - 1),
                         {&match, [&match] { match.model.RefreshEnemyInPop(); }});
    Close();
}

void Pop_MOBALadder::updateRemainTimesView() {
    MOBAController& match = MOBAController::Instance();
    m_LadderChoose->SetTextTimeRemain(match.model.MOBALadderRremainTimes.Value());
    m_LadderChoose->SetPlusButton(true, {&match, &MOBAController::OpenLadderTimesAddPop});
}

// ---- the season

void Pop_MOBALadder::ShowSeason() {
    std::string end;
    // With a time of 0 the text stays empty on both views, where a conversion would show a day in
    // 1970.
    if (const std::int64_t time = OwnPlace().seasonEndTime; time != 0) {
        const std::tm date = TimeHelper::ConvertIntDatetime(time);
        end = ToLanguage("UI_MOBALadder_SeasonEndFormat2", ExtendMethods::ToMonth(date), date.tm_mday);
    }
    m_LadderChoose->SetSeasonEndTime(end);
    m_MOBALadderTop10->SetSeasonEndTime(end);
}

void Pop_MOBALadder::SetButtonByState() {
    MOBASeasonController& season = MOBASeasonController::Instance();
    int& state = OwnPlace().ladderSeasonState;
    // States 1 and 2 need at least one bonus that the last rank reached. The state is held by
    // reference, so a reset here already counts for the choice of button below.
    if (state != 0 && season.model.GetBonusCountLastRank() < 1) {
        state = 0;
        OwnPlace().SaveData();
    }
    // State 0 opens the plain list of bonuses; 1 and 2 open the claim, however often the player
    // comes back to it.
    if (state == 0) {
        m_MOBALadderTop10->SetSeasonButton("Msg_MOBASeasonResult_Enter",
                                           {&season, [&season] { season.OpenLadderSeasonBonusPop(); }});
        m_MOBALadderTop10->OnBonusTaken();
    } else {
        m_MOBALadderTop10->SetSeasonButton("Msg_MOBASeasonResultClaim_Enter",
                                           {this, [this] { TryPopSeasonWeekBonus(); }});
    }
}

bool Pop_MOBALadder::TryPopSeasonWeekBonus() {
    auto* const pop = MOBASeasonController::Instance().OpenLadderSeasonClaimBonusPop();
    if (pop != nullptr) {
        // Claiming can change what the button should offer, so it is settled anew when the pop
        // closes and not when it opens.
        pop->SetOnCloseCallback({this, [this] {
                                     SetButtonByState();
                                     UpdateRuneRect(); // there may have been shards
                                 }});
    }
    return pop != nullptr;
}

// ---- the strengths

void Pop_MOBALadder::UpdateRuneRect() {
    const auto set = [](MOBARuneRectView& crest, MOBARuneEnum type) {
        const MOBAUserData& own = OwnPlace();
        crest.SetRect(ToLanguage(engine::EnumName(type)), own.GetLevel(type), MOBAFactory::GetIllustractionSmall(type),
                      {&crest, [type] { MOBAController::OpenLadderRunePop(type); }});
        // The row of the present level holds the price of the step to the next: at level 3, row 3
        // is read. The last level can have a row too, so it is HasLevelBy that decides between a
        // price and the text for the top.
        const NewMOBARuneLevelUpCfg* const level = MOBAUserData::FindConfigByType(type, own.GetLevel(type));
        crest.SetPrice(level != nullptr && own.HasLevelBy(type, 1)
                           ? Format("{} {}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_MOBADEBRIS),
                                    level->levelupprice())
                           : ToLanguage("UI_Staff_Top"));
    };
    set(m_RuneView->Operation(), MOBARuneEnum::operation);
    set(m_RuneView->Support(), MOBARuneEnum::support);
    set(m_RuneView->Consciousness(), MOBARuneEnum::consciousness);
    set(m_RuneView->Coordination(), MOBARuneEnum::coordination);
    m_RuneView->OwnRuneCount().SetText(
        ToLanguage("UI_MOBADebrisOwnCount_Format1", GoodsBagUtility::MOBADebris().GetGoodsCount()));
}

// All four crests and the count of debris are drawn again whichever strength rose, so the kind is
// not needed.
void Pop_MOBALadder::UpdateRuneLevelCallback(MOBARuneEnum) {
    UpdateRuneRect();
    ShowPersons(); // rivals are compared with him
}

} // namespace cafe
