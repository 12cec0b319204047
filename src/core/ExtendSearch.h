#pragma once

#include "core/ClassName.h"
#include "core/ExtendScene.h"
#include "core/LLog.h"

#include <deque>

// Searches below a node for more than a name. The tree must stay as it is meanwhile. For a component, take
// `Node::GetBelow<T>()`, or `Get<T>()` of a node that `Node::Find` or `Node::FindDeep` has found.
namespace cafe::EngineExtensions {

// Asks the node and all below it, and ends with the first answer that isn't the failed one: the nearest level first.
template <class F, class Answer = std::invoke_result_t<F, Node&>>
Answer BFSVisit(Node& root, F visitFunc, std::type_identity_t<Answer> failReturnValue = {}) {
    std::deque<Node*> next{&root};
    while (!next.empty()) {
        Node& node = *next.front();
        next.pop_front();
        if (Answer answer = visitFunc(node); answer != failReturnValue) {
            return answer;
        }
        for (const auto& child : node.Children()) {
            next.push_back(child.get());
        }
    }
    return failReturnValue;
}
// The same, but each branch to its end before the next.
template <class F, class Answer = std::invoke_result_t<F, Node&>>
Answer DFSVisit(Node& root, F visitFunc, std::type_identity_t<Answer> failReturnValue = {}) {
    Answer answer = visitFunc(root);
    for (std::size_t i = 0; i < root.ChildCount() && answer == failReturnValue; ++i) {
        answer = DFSVisit(*root.Child(i), visitFunc, failReturnValue);
    }
    return answer;
}

// The component of a node that was found. Its lack is named in the log.
template <class T>
T* ComponentOf(const Node* found, bool reportError = true) {
    T* const component = found == nullptr ? nullptr : found->Get<T>();
    if (found != nullptr && component == nullptr && reportError) {
        Log::e("Component is null, type = " + ClassName(typeid(T)));
    }
    return component;
}

// The component of a child, by name or path. `reportError` also names a missing child.
template <class T>
T* FindComponent(const Node& node, std::string_view name, bool reportError = true) {
    const Node* const found = node.Find(name);
    if (found == nullptr && reportError) {
        Log::e(Format("Transform is null, name = {}", name));
    }
    return ComponentOf<T>(found, reportError);
}

// The component of the nearest node of that name, which may be missing.
template <class T>
T* FindComponent_BFS(Node& node, std::string_view childName) {
    return ComponentOf<T>(FindChild_ByName(node, childName));
}
// The component of the first node of that name in the tree's order.
template <class T>
T* FindComponent_DFS(Node& node, std::string_view childName) {
    const Node* const found = FindChildGameObjectByName(node, childName);
    if (found == nullptr) {
        Log::e(Format("cann't find child transform {} in {}", childName, node.Name()));
    }
    return ComponentOf<T>(found);
}

} // namespace cafe::EngineExtensions
