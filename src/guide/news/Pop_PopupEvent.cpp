/*
 * Fills a window with one piece of news and shows a banner while it is open. A repeating timer
 * runs between Opened and Closed and closes the window as soon as a tutorial is under way.
 */
#include "guide/news/Pop_PopupEvent.h"

#include "api/Adverts.h"
#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/PopupEventCfgs.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(Pop_PopupEvent);

namespace {

constexpr std::string_view kGiveWayTimer = "Pop_PopupEventOpen";

} // namespace

// An id that the table doesn't have leaves the texts and the poster as they are.
void Pop_PopupEvent::SetID(std::string_view targetID) {
    if (const PopupEventCfg* const cfg = GameDataManager::PopupEventCfgs().FindConfig(targetID)) {
        SetData(*cfg);
    }
}

void Pop_PopupEvent::SetData(const PopupEventCfg& cfg) {
    _Topic->SetText(ExtendMethods::ToLanguage(cfg.topic()));
    _Content->SetText(ExtendMethods::ToLanguage(cfg.content1()));
    // Without a picture to load, the image keeps the one it has.
    if (const engine::Picture* const poster = GameFactoryManager::LoadIcon(cfg.postername())) {
        _PosterImage->SetPicture(poster);
    }
}

void Pop_PopupEvent::Opened() {
    PopBase::Opened();
    TimerManager::Instance().AddTimerRepeat(kGiveWayTimer, 0.3, {this, &Pop_PopupEvent::GiveWayToGuide});
    api::Adverts::Get().ShowBanner_H5();
}

void Pop_PopupEvent::Closed() {
    // The timer is found by its name and calls into this window, so it must end with it.
    TimerManager::Instance().Destroy(kGiveWayTimer);
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

void Pop_PopupEvent::GiveWayToGuide() {
    if (api::Guide::Get().IsGuiding()) {
        Close();
    }
}

} // namespace cafe
