/*
 * Finds clips and controllers by name and reads their descriptions when they are first needed. A
 * name leads to its source, and whether that has `states` decides between a controller and a
 * single clip, which can also be wrapped as a controller. What has been read stays in maps, whose
 * entries don't move, so the references and pointers handed out outlast later additions. Mistakes
 * travel as ContentMistake up to FindClip, FindController or Check, which turn them into a line in
 * the log or a returned text.
 */
#include "engine/anim/Animations.h"

#include "engine/base/Log.h"
#include "engine/files/Bundles.h"
#include "engine/templates/Value.h"

namespace engine {
namespace {

bool IsController(const Doc& doc) {
    return doc.Find("states") != nullptr;
}

} // namespace

// Replaces only the source. A clip or controller that was already read from an older one stays in
// its map and goes on being used.
void Animations::Add(const std::string& name, Doc doc) {
    sources_.insert_or_assign(name, std::move(doc));
}

// What code has added wins over the bundles, as the map is asked first. A miss isn't kept, so the
// next call looks again.
const Doc* Animations::Source(std::string_view name) {
    const auto known = sources_.find(name);
    if (known != sources_.end()) {
        return &known->second;
    }
    const auto bytes = Bundles::Exists() ? Bundles::Get().Find("", "animation", name) : std::nullopt;
    return bytes ? &sources_.emplace(name, Doc::Unpack(*bytes)).first->second : nullptr;
}

const AnimationClip& Animations::ReadClip(std::string_view name, const Doc& doc) {
    const auto known = clips_.find(name);
    if (known != clips_.end()) {
        return known->second;
    }
    // A clip enters `clips_` only after it is read, so a circle would never be noticed there. 33
    // reads may be open within each other; the next one throws.
    if (depth_ > 32) {
        throw ContentMistake(doc, "clips use each other in a circle");
    }
    // Counts down when Read throws, too; otherwise failed clips would use up the depth for good.
    struct Level {
        int& depth;
        explicit Level(int& d) : depth(++d) {}
        ~Level() { --depth; }
    } const level(depth_);
    return clips_.emplace(name, AnimationClip::Read(std::string(name), doc)).first->second;
}

bool Animations::HasClip(std::string_view name) {
    const Doc* const source = Source(name);
    return source != nullptr && !IsController(*source);
}

const AnimationClip& Animations::Clip(const Doc& name) {
    const Doc* const source = Source(value::ReadText(name));
    if (source == nullptr || IsController(*source)) {
        throw ContentMistake(name, "no clip " + name.Text());
    }
    return ReadClip(name.Text(), *source);
}

// Each clip has its own allocation, so the reference stays good when the vector grows.
const AnimationClip& Animations::Keep(AnimationClip clip) {
    return *inner_.emplace_back(std::make_unique<AnimationClip>(std::move(clip)));
}

const AnimationClip* Animations::FindClip(std::string_view name) {
    try {
        return &Clip(Doc::MakeText(std::string(name)));
    } catch (const ContentMistake& mistake) {
        log::Error("animation", "{}", mistake.what());
        return nullptr;
    }
}

const Controller* Animations::FindController(std::string_view name, std::string_view variant) {
    if (!variant.empty()) {
        // The usual controller is made first and then copied, so a variant never changes what
        // others share. For "Hero" in the variant "Carrying" the copy is kept as "Hero/Carrying",
        // and its motion "Walk" looks for a clip "Walk_Carrying".
        const Controller* const usual = FindController(name);
        std::unique_ptr<Controller>& made = controllers_[Format("{}/{}", name, variant)];
        if (!made && usual != nullptr) {
            made = std::make_unique<Controller>(*usual);
            for (std::size_t i = 0; i < usual->motions.size(); ++i) {
                const std::string other = Format("{}_{}", usual->motions[i].clip->name, variant);
                // Asked first, because FindClip would log an error for each clip that has no such
                // counterpart. Those motions stay as they are.
                if (HasClip(other)) {
                    made->Replace(static_cast<int>(i), *FindClip(other));
                }
            }
        }
        return made.get();
    }
    const auto known = controllers_.find(name);
    if (known != controllers_.end()) {
        return known->second.get();
    }
    const Doc* const source = Source(name);
    if (source == nullptr) {
        log::Error("animation", "no controller {}", name); // its bundle may still come, so this isn't remembered
        return nullptr;
    }
    // The entry exists before anything is read, so a mistake leaves null behind: later calls
    // return that without reading or logging again.
    std::unique_ptr<Controller>& made = controllers_[std::string(name)];
    try {
        made = std::make_unique<Controller>(IsController(*source) ? Controller::Read(std::string(name), *source)
                                                                  : Controller::Of(ReadClip(name, *source)));
    } catch (const ContentMistake& mistake) {
        log::Error("animation", "{}", mistake.what());
    }
    return made.get();
}

// Reads anew and drops the result, so a name is examined even if it is already in the maps. An
// empty text means that no mistake was thrown.
std::string Animations::Check(std::string_view name) {
    const Doc* const source = Source(name);
    if (source == nullptr) {
        return Format("no clip or controller {}", name);
    }
    try {
        if (IsController(*source)) {
            Controller::Read(std::string(name), *source);
        } else {
            AnimationClip::Read(std::string(name), *source);
        }
    } catch (const ContentMistake& mistake) {
        return mistake.what();
    }
    return "";
}

} // namespace engine
