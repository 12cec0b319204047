/*
 * Turns a place in the branch stores into the next single step towards it. OnMap, InStore and
 * AtRivals build a route as a list of stops, and Go and GoToFloor answer one tap, drag or wait for
 * whatever part of it is in reach. Nothing is remembered between calls, so the caller builds the
 * route and asks again after each step.
 */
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

namespace {

std::vector<Stop> After(std::vector<Stop> way, const std::vector<Stop>& doing) {
    way.insert(way.end(), doing.begin(), doing.end());
    return way;
}

// Away from another city's store or rivals, where everything has the same names, or to the city from elsewhere, and on.
std::vector<Stop> Visit(int city, const std::vector<Stop>& doing) {
    const std::string name(Subbranch::CityName(city));
    // While another city is current, `doing` is left out and the route leads out to the map. Once
    // CurrentCity is the wanted one, the next call appends it; before that, its stops could match
    // the wrong city's screen.
    const bool isElsewhere = SubbranchFlagshipStoreViewController::Instance().CurrentCity() != city;
    const std::vector<Stop> out{"ToMap", "Window_SubbranchEnemyStoreMapView/Frame/Back"};
    return After({"WallButtons/Subbranch", "At_" + name + "/" + name}, isElsewhere ? out : doing);
}

} // namespace

std::vector<Stop> OnMap(const std::vector<Stop>& doing) {
    return After({"WallButtons/Subbranch", "ToMap", "Window_SubbranchEnemyStoreMapView/Frame/Back"}, doing);
}
std::vector<Stop> InStore(int city, const std::vector<Stop>& doing) {
    return Visit(city, After({"Window_SubbranchEnemyStoreMapView/Frame/Back"}, doing));
}
std::vector<Stop> AtRivals(int city, const std::vector<Stop>& doing) {
    return Visit(city, After({"Tabs/EnemyStores"}, doing));
}
std::optional<std::string> Go(const std::vector<Stop>& way) {
    if (const auto step = Way{std::nullopt, way}.StepInReach()) {
        return step;
    }
    if (IsInReach("Awards/Mask")) {
        return "tap 4 300"; // the panel with the income lies over the map
    }
    // The last resort is the way to the hall or else a wait, so Go always answers something.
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
    // Scrolling makes sense only with this city's store open and nothing over it; until then the
    // ordinary route applies.
    if (store.View() == nullptr || store.CurrentCity() != city || IsCovered()) {
        return Go(way);
    }
    // The floor's height against the camera's centre picks the direction. One drag covers 300
    // units, and the next call measures again.
    const bool isAbove =
        store.View()->Floor(floor)->GetNode().WorldPosition().y > engine::Camera::Main().View().Center().y;
    return isAbove ? "drag 320 400 320 700 0.3" : "drag 320 700 320 400 0.3";
}

} // namespace drive
