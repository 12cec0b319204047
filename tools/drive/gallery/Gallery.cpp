/*
 * Starts as much of the game as the widgets need, without its hall, and keeps the pop with the
 * pages open. The constructor goes from bundles over settings and roots to the managers, and each
 * stage relies on those before it. After that, commands come in through Backstage, and goods are
 * answered from purse_ alone.
 */
#include "drive/gallery/Gallery.h"

#include "core/GetServerTime.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/Engine.h"
#include "engine/draw/Camera.h"
#include "engine/files/Bundles.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Templates.h"
#include "engine/time/Clock.h"
#include "game/ChosenLanguage.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "ui/InputManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"
#include "ui/redpoint/RedPointManager.h"
#include "ui/widgets/ViewController.h"

namespace drive {

using namespace cafe;
using engine::Node;

// The screens' part of a start of the game.
Gallery::Gallery() {
    for (const char* const bundle :
         {"resources", "global", "kit", "ui", "people", "hall", "goods", "sounds", "gallery"}) {
        engine::Bundles::Get().LoadNow(bundle);
    }
    SLTools::Init();
    ChosenLanguage::Apply();
    GameDataManager::LoadConfig();
    // No server is asked: the device's own clock serves as the server's time.
    GetServerTime::Instance().Agree(engine::Clock::Get().Utc());
    for (const char* const name : {"CanvasRoot", "GameRoot"}) {
        Node& root = *AssetBundleManager::Instance().MakeNode("global", name);
        root.SetActive(true);
        root.Get<IManager>()->Init();
    }
    PopManager::Instance().Init();
    StackPopManager::Instance().Init();
    InputManager::Instance();
    RedPointManager::Instance().Init();
    // Sent only when the managers are set up, so that those who listen for it are there to hear
    // it.
    MEventCentre::Broadcast(MEventType::OnGameInited_NoArgs);

    Node& ground = engine::Templates::Get().Show("GalleryGround", UIManager::WindowParent());
    ground.Find("Open")->Get<engine::Button>()->onClick.Add(this, [] { Open(); });
    Open();
    engine::Engine::Get().Run(0.5);
}

Gallery::~Gallery() {
    Node& root = engine::Scene::Get().Root();
    // Goes backwards, since a destroyed child leaves the list and would shift those after it. The
    // nodes go before the singletons, which they may still call while they are destroyed.
    for (std::size_t i = root.ChildCount(); i-- > 0;) {
        if (Node* const top = root.Child(i); top != nullptr && top->Get<engine::Camera>() == nullptr) {
            top->DestroyNow();
        }
    }
    Singletons::DisposeAll();
}

void Gallery::Open() {
    PopManager::Instance().Open(PopName::Pop_Test);
}

// Only the screens start anew; bundles, settings and the counts in purse_ stay as they are.
void Gallery::Restart() {
    ViewController::Instance().Clear();
    PopManager::Instance().CloseAll();
    Open();
}

std::optional<std::string> Gallery::NextStepToHall() {
    return std::nullopt; // there is none
}

// ---- behind the stage

std::optional<std::string> Gallery::Record(std::string_view name) const {
    return GameDataManager::RecordJson(name);
}

// An unknown id gives nullopt, not 0; Purse turns that into 0 for the widgets.
std::optional<std::int64_t> Gallery::Goods(std::string_view id) const {
    const auto found = purse_.find(id);
    return found != purse_.end() ? std::optional(found->second) : std::nullopt;
}

bool Gallery::Grant(std::string_view id, std::int64_t count) {
    // An id that wasn't there starts at 0. A negative count takes away, but not below 0: 500 gold
    // and -600 leave 0, with `before` 500. The new count is stored before the broadcast, so a
    // listener that asks again already gets it.
    std::int64_t& held = purse_[std::string(id)];
    const std::int64_t before = std::exchange(held, std::max<std::int64_t>(0, held + count));
    MEventCentre::Broadcast(MEventType::OnBagGoodsItemCountChanged,
                            OnBagGoodsItemCountChangedArgs{std::string(id), before, held});
    return true;
}

std::string Gallery::BrokenRule() const {
    // An empty optional compares as less than 0, so this relies on goods_gold being in purse_ from
    // the start.
    return Goods("goods_gold") < 0 ? "a count is below 0" : "";
}

} // namespace drive
