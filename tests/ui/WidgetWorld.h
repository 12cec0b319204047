#pragma once

#include "ScreensWorld.h"

#include "config/LanguageManager.h"
#include "core/GetServerTime.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "ui/FeatureEvents.h"
#include "ui/WidgetHooks.h"

namespace cafe {

// Screens with words, a clock and a purse, to put widgets of the kit on.
class WidgetWorld : public ScreensWorld {
protected:
    WidgetWorld() {
        SLTools::Init();
        GameDataManager::LoadConfig();
        GetServerTime::Instance().Agree(1'000'000);
        WidgetHooks::Instance().getGoodsCount = [this](std::string_view id) { return purse_[std::string(id)]; };
        TakeLog();
    }

    // A template of the kit on the window layer, hidden until `Show`.
    static engine::Node& Make(std::string_view name) {
        return engine::Templates::Get().Make(name, UIManager::WindowParent());
    }
    template <class T>
    static T& Show(std::string_view name) {
        engine::Node& node = Make(name);
        node.SetActive(true);
        return *node.GetBelow<T>(true);
    }
    void Wait(double seconds) { Frames(static_cast<int>(std::lround(seconds * 60))); }

    void SetGoods(const std::string& id, std::int64_t count) {
        const std::int64_t before = std::exchange(purse_[id], count);
        MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                                OnBagGoodsItemCountChangedArgs{id, before, count});
    }
    static std::string TextOf(const engine::Node& node, std::string_view path) {
        const engine::Node* const found = node.Find(path);
        return found != nullptr && found->IsActive() ? found->Get<engine::Text>()->GetText() : "";
    }

private:
    std::map<std::string, std::int64_t> purse_;
};

} // namespace cafe
