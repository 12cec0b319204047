/*
 * Shows screens over one another, each on a holder node of its own, and keeps a dark mask right
 * behind the topmost. Queued pops wait in m_Request until FixedStep finds no other queued one
 * shown; the other kinds go straight through Show into m_Handing. Close leads to OnClosed, which
 * takes the screen off that list and moves the mask before the listeners run.
 */
#include "ui/widgets/ViewController.h"

#include "engine/draw/SortingGroup.h"
#include "engine/templates/Templates.h"
#include "ui/PopEffectHelper.h"
#include "ui/UIManager.h"

#include <algorithm>

namespace cafe {

using engine::Node;

// ---- a screen

void ViewBaseController::Open() {
    isOpen_ = true;
    content_->SetParent(GetNode());
    content_->SetActive(true);
    GetNode().SetLastSibling();
    GetNode().SetActive(true);
    if (popsIn_) {
        // Taps stay off until the pop effect ends. The same callback sets isReady_, without which
        // Close returns at once.
        auto& taps = GetNode().GetOrAdd<engine::AlphaGroup>();
        taps.SetTakesTaps(false);
        PopEffectHelper::SetPopTweeningFast(*content_, {this, [this, &taps] {
                                                            taps.SetTakesTaps(true);
                                                            isReady_ = true;
                                                        }});
    } else {
        isReady_ = true;
    }
}

void ViewBaseController::Close() {
    if (!isReady_ || !isOpen_ || IsGone()) {
        return;
    }
    isOpen_ = false;
    GetNode().SetActive(false);
    // OnClosed destroys the node that carries this object, so the listeners are copied first. They
    // run last and find the screen below already on top.
    const Listeners<> closed = onClose;
    ViewController::Instance().OnClosed(*this);
    closed();
}

// ---- all of them

ViewBaseController& ViewController::Add(Node& content, engine::Button* closeButton) {
    Node& holder = Node::Make("[ViewBase]", UIManager::PopParent());
    holder.SetActive(false);
    holder.SetAnchors({0, 0}, {1, 1});
    auto& view = holder.Add<ViewBaseController>();
    view.content_ = content;
    if (closeButton != nullptr) {
        closeButton->onClick.Add(&view, &ViewBaseController::Close);
    }
    return view;
}

ViewBaseController& ViewController::AddPop(Node& content, engine::Button* closeButton) {
    ViewBaseController& view = Add(content, closeButton);
    view.isQueuePop_ = view.popsIn_ = true;
    Instance().m_Request.emplace_back(view);
    return view;
}

ViewBaseController& ViewController::AddStackPop(Node& content, engine::Button* closeButton) {
    ViewBaseController& view = Add(content, closeButton);
    view.popsIn_ = view.closeByMask_ = true;
    Instance().Show(view);
    return view;
}

ViewBaseController& ViewController::AddWindow(Node& content) {
    ViewBaseController& view = Add(content, nullptr);
    Instance().Show(view);
    return view;
}

void ViewController::FixedStep() {
    const auto isGone = [](const Ref<ViewBaseController>& view) {
        if (view && !view->Content()) {
            view->GetNode().Destroy();
        }
        return !view;
    };
    std::erase_if(m_Request, isGone);
    if (std::erase_if(m_Handing, isGone) > 0) { // somebody destroyed the screen itself
        UpdateMask();
    }
    // Queued pops block only each other: with A and B added, B waits until A has left m_Handing,
    // whatever stack pops or windows are up.
    const auto isQueued = [](const auto& view) { return view->isQueuePop_; };
    if (!m_Request.empty() && std::ranges::none_of(m_Handing, isQueued)) {
        const Ref<ViewBaseController> next = m_Request.front();
        m_Request.erase(m_Request.begin());
        Show(*next);
    }
}

void ViewController::Show(ViewBaseController& view) {
    // Open makes the holder the last sibling and UpdateMask reads that index, so the mask has to
    // come after it.
    m_Handing.emplace_back(view);
    view.Open();
    UpdateMask();
}

void ViewController::OnClosed(ViewBaseController& view) {
    std::erase_if(m_Handing, [&](const auto& each) { return each == &view; });
    view.GetNode().Destroy();
    UpdateMask();
}

ViewBaseController* ViewController::GetTop() const {
    return m_Handing.empty() ? nullptr : m_Handing.back().Get();
}

void ViewController::Clear() {
    // Destroys the holders directly, since Close would refuse a screen that still waits or pops
    // up.
    for (const auto* const views : {&m_Request, &m_Handing}) {
        for (const Ref<ViewBaseController>& view : *views) {
            if (view) {
                view->GetNode().Destroy();
            }
        }
    }
    m_Request.clear();
    m_Handing.clear();
    UpdateMask();
}

// ---- the dark ground

void ViewController::UpdateMask() {
    const ViewBaseController* const top = GetTop();
    if (top != nullptr && !m_Mask) {
        m_Mask = engine::Templates::Get().Make("ViewMask", top->GetNode().Parent());
        m_Mask->SetName("[ViewMask]");
        m_Mask->Get<engine::Button>()->onClick.Add(this, &ViewController::OnClickMask);
    }
    if (m_Mask) {
        m_Mask->SetActive(top != nullptr);
    }
    if (top != nullptr) {
        // Going last first makes the index below right wherever the mask was. From mask, A, B with
        // B on top it gives A, B, mask; B is then at 1, and the mask put there yields A, mask, B.
        // Without this step the mask would take index 2 and cover B.
        m_Mask->SetLastSibling();
        m_Mask->SetSiblingIndex(top->GetNode().SiblingIndex());
    }
}

void ViewController::OnClickMask() {
    if (ViewBaseController* const top = GetTop(); top != nullptr && top->closeByMask_) {
        top->Close();
    }
}

} // namespace cafe
