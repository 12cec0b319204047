/*
 * Three screens that host a node handed in by the caller. Each Get opens its screen, and Fill then
 * clears the place and moves the content in. Closing destroys whatever lies there, so content that
 * is needed again has to be moved elsewhere first.
 */
#include "ui/pages/ContentOnlyScreens.h"

#include "engine/templates/ComponentType.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/WindowManager.h"
#include "ui/names/StackPopEnum.h"
#include "ui/names/WindowName.h"

namespace cafe {

using engine::Node;

COMPONENT(Window_ContentOnly);
COMPONENT(Pop_ContentOnly);
COMPONENT(StackPop_ContentOnly);

namespace {

void Clear(const Node& place, const Node* except = nullptr) {
    for (const auto& child : place.Children()) {
        if (child.get() != except) {
            child->Destroy();
        }
    }
}

void Fill(Node& place, Node& content) {
    // The content is spared because it may lie in this place already; a second Get with the same
    // node would otherwise destroy what it is about to show.
    Clear(place, &content);
    content.SetParent(place);
    content.SetActive(true);
}

} // namespace

Window_ContentOnly* Window_ContentOnly::Get(Node& content) {
    auto* const window = WindowManager::Instance().Open<Window_ContentOnly>(WindowName::Window_ContentOnly, "prefabs");
    if (window != nullptr) {
        Fill(*window->m_ContentPlace, content);
    }
    return window;
}

void Window_ContentOnly::Close() {
    // The base comes first, so the close callback runs while the content is still in place.
    WindowBase::Close();
    Clear(*m_ContentPlace);
}

// One that is open already isn't asked for again: it would come back empty, with nothing to close it.
Pop_ContentOnly* Pop_ContentOnly::Get(Node& content, engine::Button* close) {
    PopManager& pops = PopManager::Instance();
    if (!pops.IsOpeningOrWaiting(PopName::Pop_ContentOnly)) {
        pops.Open(PopName::Pop_ContentOnly);
    }
    auto* const pop = pops.GetActive<Pop_ContentOnly>(PopName::Pop_ContentOnly);
    // Without a pop the content stays where it was, and close isn't bound.
    if (pop != nullptr) {
        Fill(*pop->m_Place, content);
        if (close != nullptr) {
            close->onClick.Add(pop, &PopBase::Close);
        }
    }
    return pop;
}

void Pop_ContentOnly::Closed() {
    Clear(*m_Place);
}

StackPop_ContentOnly* StackPop_ContentOnly::Get(Node& content) {
    auto* const pop = StackPopManager::Instance().Open<StackPop_ContentOnly>(StackPopEnum::StackPop_ContentOnly);
    if (pop != nullptr) {
        Fill(*pop->m_Place, content);
    }
    return pop;
}

void StackPop_ContentOnly::Closed() {
    Clear(*m_Place);
}

} // namespace cafe
