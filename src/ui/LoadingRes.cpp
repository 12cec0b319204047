/*
 * Passes percentages on to a progress bar as long as they rise.
 */
#include "ui/LoadingRes.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(LoadingRes);

void LoadingRes::Created() {
    instance_ = this;
    SetActive(true);
}

void LoadingRes::SetActive(bool value) {
    if (m_Obj) {
        m_Obj->SetActive(value);
    }
}

void LoadingRes::SetVaule(float value) {
    // After 60, a late 40 is dropped, and so is a second 60.
    if (value <= tempValue) {
        return;
    }
    tempValue = value;
    Log::i(Format("{}", value));
    if (m_ProgressBar) {
        // The bar counts from 0 to 1, so 60 becomes 0.6.
        m_ProgressBar->SetValue(value / 100);
    }
}

} // namespace cafe
