/*
 * Handles the buttons for sharing, rating and other games, each passing its click on to the class
 * that does the work.
 */
#include "services/sharing/SharingButtons.h"

#include "engine/templates/ComponentType.h"
#include "services/sharing/Pop_MoreGame.h"
#include "services/sharing/RateUsController.h"
#include "services/sharing/ShareButton.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_Share);
COMPONENT(FuncButton_RateUs);
COMPONENT(FuncButton_MoreGame);

void FuncButton_Share::OnClickButton() {
    ShareButton::Share(ShareType::Share_Hardware);
}

void FuncButton_RateUs::OnClickButton() {
    RateUsController::Instance().OpenRateUsView();
    // Settings are closed only when PopManager reports them as opening, after the rating pop-up
    // was asked for.
    if (PopManager& pops = PopManager::Instance(); pops.IsOpening(PopName::Pop_Settings)) {
        pops.Close(PopName::Pop_Settings);
    }
}

void FuncButton_MoreGame::BeforeTurnOn() {
    // Read anew at each call; settings that are missing count as no addresses.
    GetNode().SetActive(!MoreGameAddresses::Read().empty());
}

void FuncButton_MoreGame::OnClickButton() {
    PopManager::Instance().ClearProcess(true);
    PopManager::Instance().Open(PopName::Pop_MoreGame);
}

} // namespace cafe
