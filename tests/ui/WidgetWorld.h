/*
 * Gives widget tests loaded configs, an agreed server time and a purse that they can fill.
 * SetGoods and the Purse that answers for goods share one map, so what listeners are told and what
 * they find when they ask agree.
 */
#pragma once

#include "../QuietCafe.h"
#include "ScreensWorld.h"

#include "config/LanguageManager.h"
#include "core/GetServerTime.h"
#include "core/events/HallEvents.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"

namespace cafe {

// Screens with words, a clock and a purse, to put widgets of the kit on.
class WidgetWorld : public ScreensWorld {
protected:
    WidgetWorld() {
        SLTools::Init();
        GameDataManager::LoadConfig();
        GetServerTime::Instance().Agree(1'000'000);
        goods_.emplace().world = this;
        TakeLog();
    }

    // A template of the kit on the window layer, hidden until `Show`.
    static engine::Node& Make(std::string_view name) {
        return engine::Templates::Get().Make(name, UIManager::WindowParent());
    }
    template <class T>
    static T& Show(std::string_view name) {
        // The widget is dereferenced unchecked, so T must be on the made node or below it.
        engine::Node& node = Make(name);
        node.SetActive(true);
        return *node.GetBelow<T>(true);
    }
    // Sixty frames make a second: 0.3 becomes 18.
    void Wait(double seconds) { Frames(static_cast<int>(std::lround(seconds * 60))); }

    void SetGoods(const std::string& id, std::int64_t count) {
        // The new count is stored before the broadcast, so a listener that asks the purse gets it
        // already. An id not set before counts as 0.
        const std::int64_t before = std::exchange(purse_[id], count);
        MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                                OnBagGoodsItemCountChangedArgs{id, before, count});
    }
    static std::string TextOf(const engine::Node& node, std::string_view path) {
        // Empty words can also mean a missing or hidden node.
        const engine::Node* const found = node.Find(path);
        return found != nullptr && found->IsActive() ? found->Get<engine::Text>()->GetText() : "";
    }

    std::map<std::string, std::int64_t> purse_;

    struct Purse : quiet::Goods {
        std::int64_t GetGoodsCount(std::string_view id) const override { return world->purse_[std::string(id)]; }
        WidgetWorld* world = nullptr;
    };
    std::optional<api::StandIn<Purse>> goods_;
};

} // namespace cafe
