#include "drive/road/Way.h"

#include "drive/Finder.h"
#include "drive/stage/Backstage.h"
#include "drive/stage/Milestones.h"
#include "engine/ui/ScrollArea.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/widgets/ViewController.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace drive {
namespace {

using namespace engine;

// Brings it into sight, from row to row. None while its list isn't there, or something lies over that.
std::optional<std::string> Scroll(const Stop& stop) {
    const Node* const node = stop.list.empty() ? nullptr : FindShown(stop.list);
    const auto* const list = node != nullptr ? node->Get<ScrollArea>() : nullptr;
    std::vector<Vec2> rows; // where the finger reaches them
    for (std::size_t i = 0; list != nullptr && i < list->Content().ChildCount(); ++i) {
        if (const std::optional<Vec2> place = PlaceInReach(*list->Content().Child(i))) {
            rows.push_back(*place);
        }
    }
    if (rows.empty()) {
        return std::nullopt;
    }
    const auto [top, bottom] = std::ranges::minmax(rows, {}, &Vec2::y);
    constexpr float kPush = 0.5F, kShortest = 40; // it glides on by itself; less than that would be a tap
    const float missing = kPush * (list->MaxOffset().y * stop.part - list->Offset().y);
    const float way = std::copysign(std::max(std::abs(missing), kShortest), missing);
    const Vec2 from = way > 0 ? bottom : top;
    return Format("drag {:.0f} {:.0f} {:.0f} {:.0f} 0.6", from.x, from.y, from.x,
                  std::clamp(from.y - way, top.y, bottom.y));
}

} // namespace

std::optional<std::string> Way::StepInReach() const {
    for (const Stop& stop : std::views::reverse(stops)) {
        if (IsInReach(stop.what)) {
            return "tap " + stop.what;
        }
        if (const auto scroll = Scroll(stop)) {
            return scroll;
        }
    }
    return std::nullopt;
}

std::string Way::NextStep() const {
    const auto toRoom = room ? Milestones::NextStepToRoom(*room) : std::nullopt;
    if (const auto step = toRoom ? std::nullopt : StepInReach()) {
        return *step;
    }
    return Backstage::Get().NextStepToHall().value_or(toRoom.value_or("step 0.1"));
}

bool IsCovered() {
    return cafe::PopManager::Instance().HasPopOpenning() ||
           cafe::StackPopManager::Instance().HandingStackPop() != nullptr ||
           cafe::ViewController::Instance().GetTop() != nullptr;
}

} // namespace drive
