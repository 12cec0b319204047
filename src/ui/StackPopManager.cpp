/*
 * Keeps the stacked pops in a vector, the newest at the back, and one mask below the topmost open
 * one. Pops report their opening and closing here, which moves the mask; `Step` switches it on and
 * off. An entry may be closed or destroyed and still lie in the vector, so lookups skip such
 * entries.
 */
#include "ui/StackPopManager.h"

#include "core/LLog.h"
#include "ui/UIManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

void StackPopManager::Init() {
    // Without a root or its mask `m_Mask` stays empty, and pops still open and close, just with no
    // mask.
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->stackPopMask) {
        m_Mask = root->stackPopMask->GetNode();
        m_Mask->SetActive(false);
        root->stackPopMask->onClick.Add(this, &StackPopManager::ClosePeekByClickMask);
    }
}

StackPopBase* StackPopManager::LoadAndInitIfNeed(StackPopEnum name, std::string_view abName) {
    return m_Pops.GetOrMake(name, abName.empty() ? "prefabs" : abName, UIManager::StackPopParent(),
                            [&](StackPopBase& made) { made.Init(name); });
}

void StackPopManager::OnStackPopOpened(StackPopBase& pop) {
    // One that is opened twice, by a quick finger, is there once.
    std::erase_if(m_Stack, [&](const Ref<StackPopBase>& each) { return !each || !each->IsOpen() || each == &pop; });
    // Before the mask is placed, since that reads the pop's sibling index.
    pop.GetNode().SetLastSibling();
    m_Stack.push_back(pop);
    UpdateMaskSibling();
}

void StackPopManager::OnStackPopClosed(const StackPopBase& pop) {
    // With A, B, C on the stack, closing B first leaves it there and logs the error below. Closing
    // C takes C off; closing A then drops B here and finds A at the back.
    while (!m_Stack.empty() && m_Stack.back() != &pop && (!m_Stack.back() || !m_Stack.back()->IsOpen())) {
        m_Stack.pop_back(); // closed before its turn
    }
    if (m_Stack.empty()) {
        return;
    }
    if (m_Stack.back() == &pop) {
        m_Stack.pop_back();
    } else {
        LLog::e("弹窗", "多级弹窗在关闭、出栈 时遇到错误 Error");
    }
    UpdateMaskSibling();
}

// ---- the mask, below the newest that can be seen

StackPopBase* StackPopManager::TopOpen() const {
    const auto top = std::find_if(m_Stack.rbegin(), m_Stack.rend(),
                                  [](const Ref<StackPopBase>& each) { return each && each->IsOpen(); });
    return top != m_Stack.rend() ? top->Get() : nullptr;
}

StackPopBase* StackPopManager::FindOpen(StackPopEnum name) const {
    const auto found = std::find_if(m_Stack.rbegin(), m_Stack.rend(), [&](const Ref<StackPopBase>& each) {
        return each && each->IsOpen() && each->Name() == name;
    });
    return found != m_Stack.rend() ? found->Get() : nullptr;
}

void StackPopManager::UpdateMaskSibling() {
    if (m_Mask) {
        const StackPopBase* const top = TopOpen();
        const std::size_t index = top != nullptr ? top->GetNode().SiblingIndex() : 0;
        // With the top pop at index 3 the mask goes to 2. The index is unsigned, so 0 must not be
        // reduced.
        m_Mask->SetSiblingIndex(index > 0 ? index - 1 : 0);
    }
}

void StackPopManager::Step() {
    if (!m_Mask) {
        return;
    }
    const StackPopBase* const top = TopOpen();
    // `IsCloseAll` reads this state, so it turns true only with the first step after the last pop
    // has closed.
    m_Mask->SetActive(top != nullptr);
    if (top != nullptr && m_Mask->SiblingIndex() > top->GetNode().SiblingIndex()) {
        UpdateMaskSibling(); // the one above was destroyed without being closed
    }
}

void StackPopManager::ClosePeekByClickMask() {
    if (StackPopBase* const top = TopOpen(); top != nullptr && top->isCloseByClickMask) {
        top->Close();
    }
}

void StackPopManager::CloseAll() {
    // A copy, because each `Close` changes `m_Stack` through `OnStackPopClosed`. Going from the
    // top down, each pop is at the back when it closes, and no error is logged.
    const std::vector<Ref<StackPopBase>> open = m_Stack;
    for (auto top = open.rbegin(); top != open.rend(); ++top) {
        if (*top && (*top)->IsOpen()) {
            (*top)->Close();
        }
    }
    m_Pops.DestroyAll();
    m_Stack.clear();
}

} // namespace cafe
