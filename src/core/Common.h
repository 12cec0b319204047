#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What every file of the game uses of the engine.
namespace cafe {

using engine::Callback;
using engine::Color;
using engine::Format;
using engine::Listeners;
using engine::Object;
using engine::Rect;
using engine::Ref;
using engine::Vec2;
using engine::Vec3;

} // namespace cafe
