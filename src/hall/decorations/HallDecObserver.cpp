/*
 * Watches for decorations whose conditions have come to be met and announces each of them. Two
 * events, the unlocking of e-sports and the gain of a decoration, start the same pass over the
 * whole table. A flag per piece in TempUserData keeps later passes from announcing it again. The
 * broadcast goes out for each newly found piece, while the notification for the player is held
 * back in several cases.
 */
#include "hall/decorations/HallDecObserver.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/HallDecExtends.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameDataManager.h"
#include "startup/GameObserverManager.h"
#include "startup/saves/TempUserData.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

GAME_OBSERVER(HallDecObserver, 1);

using ExtendMethods::ToLanguage;

namespace {

// Marks the notifications that come from here, so that the search for similar news can tell them
// from others.
constexpr const char* kNewsID = "DIF_";

bool IsInNewCafe(const std::string& id) {
    const auto& furnished = GameDataManager::GameSetting().defaultdecorationsids();
    return std::ranges::find(furnished, id) != furnished.end();
}

// True if each condition asks for decorations alone and all of these belong to the default
// furnishing. A piece without conditions passes too, as all_of holds for an empty list. One
// condition of another kind makes it false.
bool IsOnSaleInNewCafe(const HallDecorateCfg& piece) {
    return std::ranges::all_of(piece.finds(), [](const CfgCondition& find) {
        return ConditionHelper::ParseType(find.type()) == ConditionTypeEnum::unlockHallDec &&
               std::ranges::all_of(find.value(), IsInNewCafe);
    });
}

} // namespace

HallDecObserver::HallDecObserver() {
    MEventCentre::AddListener(this, MEventType::OnESportsUnlock_NoArgs, {this, &HallDecObserver::CheckNewDecIfFinds});
    MEventCentre::AddListener<OnAddDecoratSucArgs>(this, MEventType::OnAddDecoratSuc,
                                                   {this, [this](const auto&) { CheckNewDecIfFinds(); }});
}

// Both listeners were added with this object as their owner, so one call removes them.
void HallDecObserver::Clear() {
    MEventCentre::RemoveListener(this);
}

void HallDecObserver::CheckNewDecIfFinds() {
    // The events may arrive before the game's data is ready, and the records below can't be read
    // until then.
    if (!GameDataManager::IsInit()) {
        return;
    }
    TempUserData& flags = GameDataManager::Record<TempUserData>();
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().DesList()) {
        // For a piece with the ID "a" the flag is "afind". It is set even if the player gets no
        // notification, so a piece is judged once.
        const std::string key = piece.id() + "find";
        if (flags.Get(key) == "1" || !ConditionHelper::IsMeetCondition(piece.finds())) {
            continue;
        }
        // Set before the broadcast: should a listener cause another pass, this piece is skipped
        // there.
        flags.Set(key, "1");
        MEventCentre::Broadcast(MEventType::OnDecIsFinded, OnDecIsFindedArgs{piece.id()});
        OnDecIsFinded(piece);
    }
}

// No news: what the player has, what was in the shop from the start, and the same desk for another place.
void HallDecObserver::OnDecIsFinded(const HallDecorateCfg& piece) {
    const UIManager* const root = UIManager::Instance();
    // Holds its own copy of the ID, because it is stored in the notification as isOld and may be
    // asked after this function has returned.
    const auto isHis = [id = piece.id()] {
        return GameDataManager::Record<HallDecorationUserData>().HasDecoration(id);
    };
    if (root == nullptr || !root->UINotification || IsOnSaleInNewCafe(piece) || isHis()) {
        return;
    }
    const auto isSameForAnotherDesk = [&](const UINotificationPlayInfo& news) {
        // News from elsewhere may carry an awardID that isn't a decoration, so the result can be
        // null and is tested before its name is compared.
        const HallDecorateCfg* const other = GameDataManager::HallDecoratCfgs().FindConfig(news.awardID);
        return news.id.starts_with(kNewsID) && other != nullptr && other->nameid() == piece.nameid();
    };
    // Two desks' versions of a piece share a nameid, so the first one found speaks for both while
    // its news is still there.
    if (root->UINotification->HasNeedInfo(isSameForAnotherDesk, true)) {
        return;
    }
    root->UINotification->Add(
        {.id = kNewsID + piece.id(),
         .topic = ToLanguage("UINotify_FindNewDec_Topic_Format1", HallDecExtends::NameWithDesk(piece)),
         .content = ToLanguage("UINotify_FindNewDec_Content"),
         .awardID = piece.id(),
         .awardCount = 1,
         .isOld = isHis});
}

} // namespace cafe
