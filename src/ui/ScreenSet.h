#pragma once

#include "core/Common.h"
#include "core/LLog.h"
#include "engine/scene/Node.h"

#include <map>
#include <set>
#include <utility>

namespace cafe {

// A hidden copy of a screen's template, or null, and whether its bundle was open before.
std::pair<engine::Node*, bool> MakeScreenNode(std::string_view abName, std::string_view resName, engine::Node* parent);

// The screens of one kind. Each is made once, from the template that bears its name, and then only shown and hidden.
template <class Name, class Screen>
class ScreenSet {
public:
    // The one that was made, or null.
    Screen* Find(Name name) const {
        const auto found = made_.find(name);
        return found != made_.end() ? found->second.Get() : nullptr;
    }

    // A new one is hidden and calls `init(screen)` before anybody else sees it. What an open bundle can't give is
    // asked for only once; what a closed one may have can be asked for again.
    template <class F>
    Screen* GetOrMake(Name name, std::string_view abName, engine::Node* parent, F&& init) {
        if (Screen* const there = Find(name)) {
            return there;
        }
        const std::string resName(engine::EnumName(name));
        if (failed_.contains(name)) {
            return nullptr;
        }
        const auto [node, isOpen] = MakeScreenNode(abName, resName, parent);
        Screen* const screen = node != nullptr ? node->template Get<Screen>() : nullptr;
        if (screen == nullptr) {
            if (node != nullptr) {
                LLog::e("AssetBundle", engine::Format("{} isn't a screen of this kind", resName));
                node->DestroyNow();
            }
            if (isOpen || node != nullptr) {
                failed_.insert(name);
            }
            return nullptr;
        }
        made_[name] = screen;
        init(*screen);
        return Find(name);
    }

    // Ends it, and forgets that it may have failed.
    void Remove(Name name) {
        failed_.erase(name);
        if (const auto found = made_.extract(name); !found.empty() && found.mapped()) {
            found.mapped()->GetNode().Destroy();
        }
    }

    // All that are there, also the hidden ones, in the order of their names.
    std::vector<Ref<Screen>> All() const {
        std::vector<Ref<Screen>> all;
        for (const auto& [name, screen] : made_) {
            if (screen) {
                all.push_back(screen);
            }
        }
        return all;
    }

    // Closes and ends all, also those that somebody makes on hearing of it.
    void CloseAll() {
        for (const Ref<Screen>& each : All()) {
            if (each) {
                each->Close();
            }
        }
        DestroyAll();
    }
    void DestroyAll() {
        for (const Ref<Screen>& each : All()) {
            each->GetNode().Destroy();
        }
        made_.clear();
    }
    void Forget() { made_.clear(); }

private:
    std::map<Name, Ref<Screen>> made_;
    std::set<Name> failed_;
};

} // namespace cafe
