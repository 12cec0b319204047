/*
 * Queues pops and shows them one after another. Open only makes the pop and appends it; Step takes
 * the front one once m_Handling is empty, opens it and runs its handler. The pop's Close calls
 * OnPopClosed, which empties m_Handling and lets a later Step go on. A mask follows the shown pop
 * among its siblings.
 */
#include "ui/PopManager.h"

#include "api/Guide.h"
#include "core/LLog.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

void PopManager::Init() {
    const UIManager* const root = UIManager::Instance();
    // Without a mask the queue still works, as UpdateMask then returns early.
    if (root == nullptr || !root->popMask) {
        Log::e(Format("未能从UIRoot ({})上找到弹窗需要的Mask ", root != nullptr ? root->GetNode().Name() : ""));
        return;
    }
    m_PopMask = root->popMask;
    m_PopMask->SetActive(false);
}

void PopManager::Open(PopName name, std::string_view abName, ExcuteOnPopCreate excuteOnOpen) {
    PopBase* const pop = m_Pops.GetOrMake(name, abName.empty() ? "prefabs" : abName, UIManager::PopParent(),
                                          [&](PopBase& made) { made.Init(name); });
    if (pop == nullptr) {
        return;
    }
    const bool isThere = std::any_of(m_ProcessedPops.begin(), m_ProcessedPops.end(), [&](const ProcessPopArgs& each) {
        // Both must match: the same pop with another handler is queued again and gets a turn of
        // its own.
        return each.Pop == pop && each.Handle == excuteOnOpen;
    });
    if (isThere) {
        LLog::w("弹窗", Format("不允许创建相同弹窗 {}", pop->GetNode().Name()));
    } else {
        m_ProcessedPops.push_back({pop, std::move(excuteOnOpen)});
    }
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

void PopManager::Step() {
    if (m_Handling && !m_Handling->Pop) {
        m_Handling.reset(); // it was destroyed while it was on show
    }
    while (!m_ProcessedPops.empty() && !m_ProcessedPops.front().Pop) {
        m_ProcessedPops.pop_front(); // destroyed while it waited
    }
    if (!m_Handling && !m_ProcessedPops.empty()) {
        // Kept as a local, because Open may close the pop, and OnPopClosed then resets m_Handling.
        const ProcessPopArgs next = std::move(m_ProcessedPops.front());
        m_ProcessedPops.pop_front();
        // Set before Open, so that a pop that closes itself while opening is recognised by
        // OnPopClosed and frees its place.
        m_Handling = next;
        next.Pop->Open();
        // The handler is skipped if the pop was closed or destroyed while it opened.
        if (m_Handling && m_Handling->Pop && m_Handling->Pop == next.Pop) {
            next.Handle(*next.Pop);
        }
    }
    UpdateMask();
}

// Right below the pop that is shown: the branch stores' screens may lie there, too.
void PopManager::UpdateMask() {
    if (!m_PopMask) {
        return;
    }
    const engine::Node* const shown = m_Handling && m_Handling->Pop ? &m_Handling->Pop->GetNode() : nullptr;
    m_PopMask->SetActive(shown != nullptr);
    if (shown != nullptr && m_PopMask->SiblingIndex() + 1 != shown->SiblingIndex()) {
        // Moving the mask to the end first makes the pop's index count without it. With the mask
        // at 1 and the pop at 4, the pop slides to 3, the mask goes in at 3 and pushes the pop
        // back to 4.
        m_PopMask->SetLastSibling();
        m_PopMask->SetSiblingIndex(shown->SiblingIndex());
    }
}

void PopManager::OnPopClosed(const PopBase& pop) {
    // A pop that was opened directly isn't the one in m_Handling, and closing it must not free the
    // place of the one that is.
    if (m_Handling && m_Handling->Pop == &pop) {
        m_Handling.reset();
    }
}

bool PopManager::IsOpening(PopName name) const {
    const PopBase* const pop = m_Pops.Find(name);
    return pop != nullptr && pop->IsOpening();
}
bool PopManager::IsWaiting(const PopBase& pop) const {
    return std::any_of(m_ProcessedPops.begin(), m_ProcessedPops.end(),
                       [&](const ProcessPopArgs& each) { return each.Pop == &pop; });
}
bool PopManager::IsOpeningOrWaiting(PopName name) const {
    const PopBase* const pop = m_Pops.Find(name);
    return pop != nullptr && (pop->IsOpening() || IsWaiting(*pop));
}
bool PopManager::HasOpenedPop() const {
    const std::vector<Ref<PopBase>> all = m_Pops.All();
    // Goes by the active nodes and not by the queue, so pops that were opened directly count too.
    return std::any_of(all.begin(), all.end(), [](const Ref<PopBase>& pop) { return pop->GetNode().IsActive(); });
}

void PopManager::Close(PopName name) {
    if (PopBase* const pop = m_Pops.Find(name)) {
        pop->Close();
    } else {
        Log::w(Format("不存在可关闭窗口：{}", engine::EnumName(name)));
    }
}

void PopManager::RemoveProcess(PopName name, bool closeCurrent) {
    if (closeCurrent) {
        Close(name);
    }
    // Comes after the close, so that entries of this name queued by its callbacks go as well.
    // Their handlers never run.
    std::erase_if(m_ProcessedPops, [&](const ProcessPopArgs& each) { return each.Pop && each.Pop->Name() == name; });
}

void PopManager::ClearProcess(bool closeCurrent) {
    if (closeCurrent && m_Handling && m_Handling->Pop) {
        m_Handling->Pop->Close();
    }
    // Also drops what the closing pop has just queued.
    m_ProcessedPops.clear();
}

void PopManager::CloseAll() {
    m_Pops.CloseAll();
    // Reset after the closing, along with the queue, so nothing that the closing pops set off is
    // left for the next Step.
    m_Handling.reset();
    m_ProcessedPops.clear();
}

} // namespace cafe
