/*
 * Takes a stacked pop through opening and closing and reports both to `StackPopManager`, which
 * keeps the stack. `Validate` settles which button closes it and `Created` connects that button,
 * so a button found by name works only if `Validate` ran first.
 */
#include "ui/StackPopBase.h"

#include "ui/PopEffectHelper.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

using engine::Node;

void StackPopBase::Init(StackPopEnum name) {
    stackPopName_ = name;
}

void StackPopBase::Validate() {
    GameBase::Validate();
    // Must come before the search below: a button found by its name leaves closing by the mask as
    // it was set.
    isCloseByClickMask = isCloseByClickMask && !CloseButtonDefault;
    if (!CloseButtonDefault) {
        const Node* const close = GetNode().FindDeep("Close");
        CloseButtonDefault = close != nullptr ? close->Get<engine::Button>() : nullptr;
    }
}

void StackPopBase::Created() {
    GameBase::Created();
    if (CloseButtonDefault) {
        CloseButtonDefault->onClick.Add(this, &StackPopBase::Close);
    }
}

PopBase* StackPopBase::GetParentPop() const {
    return PopManager::Instance().GetActive(ParentPop());
}

bool StackPopBase::CanOpen() const {
    return ParentPop() == PopName::Any || PopManager::Instance().IsOpening(ParentPop());
}

void StackPopBase::Open() {
    if (IsGone()) {
        return;
    }
    isOpen_ = true;
    // On the stack first: one that closes itself while it opens is then taken off again.
    StackPopManager::Instance().OnStackPopOpened(*this);
    GetNode().SetActive(true);
    Callback<>(this, &StackPopBase::Opened)();
    // Asked again because `Opened` may have closed or destroyed the pop.
    if (isOpen_ && !IsGone() && m_UseApearEffect) {
        PopEffectHelper::SetPopTweeningFast(GetNode());
    }
}

void StackPopBase::Close() {
    isOpen_ = false;
    GetNode().SetActive(false);
    Callback<>(this, &StackPopBase::Closed)();
    // The list is emptied before the first call, so a callback that registers another one adds it
    // for the next close and doesn't disturb this loop.
    for (const Callback<>& callback : std::exchange(onClose_, {})) {
        callback();
    }
    StackPopManager::Instance().OnStackPopClosed(*this);
}

} // namespace cafe
