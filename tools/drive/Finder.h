#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Node.h"

#include <iosfwd>
#include <optional>
#include <string>

// How a script names what a player sees. Places are reference pixels, counted from the upper left of the screen.
namespace drive {

engine::Vec2 ReferenceFromWorld(engine::Vec2 world);
engine::Vec2 ScreenFromReference(engine::Vec2 reference);
// The smallest upright rectangle of the world around one in a node's own units.
engine::Rect InWorld(const engine::Node& node, const engine::Rect& own);
// In quotes, and on one line.
std::string Quoted(const std::string& text);

// Where a finger has to touch to reach `what`: "X Y", an object's name or path, or a shown text in quotes.
// Throws Miss when it isn't there, takes no taps, or is covered; the message names what covers it.
engine::Vec2 FindOnScreen(const std::string& what);
// The same as a question.
bool IsInReach(const std::string& what);
// Where a finger reaches this node now, in reference pixels.
std::optional<engine::Vec2> PlaceInReach(engine::Node& node);
// An object or a text of that name that lies on the screen, covered or not; null when there is none.
engine::Node* FindShown(const std::string& what);
inline bool IsOnScreen(const std::string& what) {
    return FindShown(what) != nullptr;
}

// A line for each visible node: depth, name, x y w h, text or picture, "[tap]" where it can be tapped.
void PrintTree(const std::string& below, std::ostream& out);

} // namespace drive
