/*
 * Shows one suspect's portrait and passes his id on when it is clicked.
 */
#include "characters/special/student/UIStudent.h"

#include "config/tables/CustomerCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(UIStudent);

void UIStudent::Created() {
    GameBase::Created();
    // The id is read at the click, so SetID can change it without a new handler.
    m_Button->onClick.Add(this, [this] { onClick(readID_); });
}

void UIStudent::SetID(const std::string& studentID) {
    readID_ = studentID;
    // An unknown id is still stored and reported; the picture just stays as it was.
    if (const CustomerCfg* const customer = GameDataManager::CustomerCfgs().FindConfig(studentID)) {
        m_Icon->SetPicture(GameFactoryManager::LoadIcon(customer->itemicon()));
    }
}

} // namespace cafe
