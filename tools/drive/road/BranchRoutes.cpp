#include "drive/road/BranchRoutes.h"

#include "branches/Subbranch.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "drive/Finder.h"
#include "drive/stage/Backstage.h"
#include "drive/stage/Milestones.h"
#include "engine/draw/Camera.h"
#include "ui/names/GameViewSceneType.h"

namespace drive {

using namespace cafe;

std::optional<std::string> TapOn(engine::Node& node) {
    const std::optional<engine::Vec2> place = PlaceInReach(node);
    return place ? std::optional(Format("tap {:.0f} {:.0f}", place->x, place->y)) : std::nullopt;
}

std::vector<Stop> InStore(int city, std::vector<Stop> doing) {
    const std::string name(Subbranch::CityName(city));
    std::vector<Stop> way{"WallButtons/Subbranch", "At_" + name + "/" + name,
                          "Window_SubbranchEnemyStoreMapView/Frame/Back"};
    way.insert(way.end(), doing.begin(), doing.end());
    return way;
}
std::vector<Stop> AtRivals(int city, std::vector<Stop> doing) {
    const std::string name(Subbranch::CityName(city));
    std::vector<Stop> way{"WallButtons/Subbranch", "At_" + name + "/" + name, "Tabs/EnemyStores"};
    way.insert(way.end(), doing.begin(), doing.end());
    return way;
}
std::optional<std::string> Go(const std::vector<Stop>& way) {
    if (const auto step = Way{std::nullopt, way}.StepInReach()) {
        return step;
    }
    const auto toHall = Backstage::Get().NextStepToHall();
    return toHall ? toHall : Milestones::NextStepToRoom(GameViewSceneType::Hall).value_or(kWait);
}
std::optional<std::string> GoToFloor(int city, int floor, const std::string& part, std::vector<Stop> doing) {
    const auto& store = SubbranchFlagshipStoreViewController::Instance();
    doing.insert(doing.begin(), Format("StorefrontsView_{}/{}", floor, part));
    const std::vector<Stop> way = InStore(city, doing);
    if (const auto step = Way{std::nullopt, way}.StepInReach()) {
        return step;
    }
    if (store.View() == nullptr || IsCovered()) {
        return Go(way);
    }
    const bool isAbove =
        store.View()->Floor(floor)->GetNode().WorldPosition().y > engine::Camera::Main().View().Center().y;
    return isAbove ? "drag 320 400 320 700 0.3" : "drag 320 700 320 400 0.3";
}

} // namespace drive
