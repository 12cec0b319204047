/*
 * Turns a press on one of two buttons into pieces of a manager's contract. Both ways pass the same
 * gates in order: a turn must be left and somebody must be in the pool, and then a counter changes
 * and a piece is drawn. The two are tied by one countdown, which a hire by advertisement lowers
 * and a hire by the boss sets back. Claim() is their common end: it redraws the screen, draws from
 * the pool and hands over the find.
 */
#include "branches/managers/SubbranchFindShopManagerViewController.h"

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "platform/Reports.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_FindShopManager);

namespace {

constexpr std::string_view kFilmHire = "看广告普通招聘";

void Tell(std::string_view kind) {
    Reports::Deed("分店招聘", "招聘类型", std::string(kind));
}

// Nothing may be used up where nobody can come.
bool IsAnybodyIn(const std::vector<ShopManagerDebrisCfg>& pool) {
    // An empty pool is logged and stops the press before a turn, a film or the boss's countdown is
    // spent.
    if (pool.empty()) {
        LLog::e("分店", "当前 特殊奖池 满足条件的奖池数量为0 无法抽取碎片");
    }
    return !pool.empty();
}

} // namespace

void SubbranchFindShopManagerViewController::Open(Callback<> call) {
    if (IsOpen()) {
        return call();
    }
    Show(SubbranchScreenKind::Pop, Subbranch::ab_global, [this, call] {
        View->m_Button1->onClick.Add(this, &SubbranchFindShopManagerViewController::ClickNormal);
        View->m_Button2->onClick.Add(this, &SubbranchFindShopManagerViewController::ClickSpecial);
        View->RefreshView();
        call();
    });
}

// ---- by advertisement

void SubbranchFindShopManagerViewController::ClickNormal() {
    if (Model::DayTimesRemain() < 1) {
        return UIManager::Refuse("今日次数已用完,请明日再来");
    }
    if (!IsAnybodyIn(Model::GetNormalPool())) {
        return;
    }
    // A free turn is taken and saved here, and the pieces follow at once. Without one the day's
    // count stays as it is until OnFilmWatched(), so asking for a film costs no turn by itself.
    if (Model::ReleaseRemainTime()) {
        return MClaimGoods();
    }
    AdsPlayManager::Reward().Play({this, &SubbranchFindShopManagerViewController::OnFilmWatched}, kFilmHire);
    Tell(kFilmHire);
}

void SubbranchFindShopManagerViewController::OnFilmWatched() {
    Model::ReleaseDayTime();
    MClaimGoods();
}

void SubbranchFindShopManagerViewController::MClaimGoods() {
    // The countdown goes down before Claim(), because that redraws the view. The pool is asked for
    // afresh, as a film may have run since the click.
    Model::ReleaseSpClaim();
    Claim(Model::GetNormalPool());
    MEventCentre::Broadcast(MEventType::OnInviteShopMgr);
}

// ---- by the boss

void SubbranchFindShopManagerViewController::ClickSpecial() {
    if (const int remain = Model::Button2UnlockRemain(); remain >= 1) {
        return UIManager::Refuse(ExtendMethods::ToLanguage("UI_ButtonHireTimes_Format1", remain));
    }
    const auto pool = SubbranchShopManagerUtility::GetDebrisPool2(false);
    if (!IsAnybodyIn(pool)) {
        return;
    }
    Tell("老板直聘");
    // Set back before Claim(), so that its redraw already meets the full countdown.
    Model::SetSpClaim();
    Claim(pool);
}

void SubbranchFindShopManagerViewController::Claim(const std::vector<ShopManagerDebrisCfg>& pool) {
    // The view may be gone when a film ends; the pieces are given all the same.
    if (View) {
        View->RefreshView();
    }
    if (const auto found = Model::GetShopManager(pool)) {
        AwardHelper::AddAndShowGetItem({{found->DebrisID, found->ValueNum}}, api::PiecesFrom::Recruiting);
    }
}

} // namespace cafe
