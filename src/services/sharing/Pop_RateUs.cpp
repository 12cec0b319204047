/*
 * Runs a pop-up with two pages: rating goes through RateUsController, while a complaint is
 * appended to a local file. ShowComplainPage switches both pages together, so one shows while the
 * other is hidden.
 */
#include "services/sharing/Pop_RateUs.h"

#include "core/FileUtil.h"
#include "engine/templates/ComponentType.h"
#include "services/sharing/RateUsController.h"
#include "ui/UIManager.h"

#include <fstream>

namespace cafe {

COMPONENT(Pop_RateUs);

void Pop_RateUs::Created() {
    PopBase::Created();
    m_RateButton->onClick.Add(this, &Pop_RateUs::Rate);
    m_ComplainButton->onClick.Add(this, [this] { ShowComplainPage(true); });
    m_SubmitComplain->onClick.Add(this, &Pop_RateUs::Submit);
}

void Pop_RateUs::Rate() {
    RateUsController::Instance().OpenRateUsWeb();
    Close();
}

void Pop_RateUs::ShowComplainPage(bool isShown) {
    m_ComplainPage->SetActive(isShown);
    questionPage_->SetActive(!isShown);
}

// It is sent to nobody: it lies beside the saves, as the page says, for the player to pass on.
void Pop_RateUs::Submit() {
    // Empty text skips the file, yet still gets the thanks and closes the pop-up.
    if (const std::string& words = complaint_->GetText(); !words.empty()) {
        std::ofstream file(FileUtil::Persistent("feedback.txt"), std::ios::app);
        // std::endl flushes, so a failed open or write shows here, and the player's text stays in
        // its field.
        if (!(file << words << std::endl)) {
            UIManager::Refuse("Msg_RateUs_NotKept");
            return;
        }
    }
    complaint_->SetText("");
    UIManager::ShowMessageCenter("Msg_RateUs_ThanksReport", 1.5F);
    Close();
}

} // namespace cafe
