/*
 * Locks a function button until the count of one kind of goods reaches a need. Init sets that need
 * once. The lock on display is refreshed by Init, on each showing and when the count changes while
 * shown, but IsUnlock reads the count afresh and doesn't depend on the display.
 */
#include "ui/widgets/FuncButtonUnlockByVIP.h"

#include "api/Goods.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(FuncButtonUnlockByVIP);

namespace {

constexpr std::string_view kMembers = "goods_vip";

} // namespace

void FuncButtonUnlockByVIP::Init(std::int64_t needVIP, std::string_view languageFormat1) {
    if (!isInted_) {
        isInted_ = true;
        m_Need = needVIP;
        m_LanguageFormat1 = languageFormat1;
        UpdateState();
    }
}

void FuncButtonUnlockByVIP::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &FuncButtonUnlockByVIP::OnGoods});
    // Changes that came while the button was hidden weren't heard, so the state is read again
    // here.
    UpdateState();
}

void FuncButtonUnlockByVIP::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                 {this, &FuncButtonUnlockByVIP::OnGoods});
}

void FuncButtonUnlockByVIP::OnGoods(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == kMembers) {
        UpdateState();
    }
}

void FuncButtonUnlockByVIP::UpdateState() {
    // Before Init the need is still 0 and a count of 0 would pass as unlocked, so the lock's node
    // is left alone until then.
    if (isInted_ && m_ShowWhenLocking) {
        m_ShowWhenLocking->SetActive(!IsUnlock(false));
    }
}

bool FuncButtonUnlockByVIP::IsUnlock(bool showMessage) const {
    // The need itself is enough: with a need of 10, a count of 9 is locked and 10 is not.
    const bool isUnlocked = api::Goods::Get().GetGoodsCount(kMembers) >= m_Need;
    if (!isUnlocked && showMessage) {
        UIManager::Refuse(ExtendMethods::ToLanguage(m_LanguageFormat1, m_Need));
    }
    return isUnlocked;
}

} // namespace cafe
