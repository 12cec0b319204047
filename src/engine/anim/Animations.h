#pragma once

#include "engine/anim/AnimationClip.h"
#include "engine/anim/Controller.h"
#include "engine/base/Service.h"

#include <map>
#include <memory>

namespace engine {

// All clips and controllers of content/animations, read when they are first asked for.
class Animations : public Service<Animations> {
public:
    // Null, with a line in the log, when there is none or it can't be read.
    const AnimationClip* FindClip(std::string_view name);
    // A clip's name answers a controller with this clip alone. In a variant, "Walk_Carrying" plays instead of "Walk"
    // where there is such a clip.
    const Controller* FindController(std::string_view name, std::string_view variant = "");

    // For descriptions that name a clip: throws ContentMistake when there is none.
    const AnimationClip& Clip(const Doc& name);
    // Is there such a clip? Nothing is logged.
    bool HasClip(std::string_view name);
    // Clips written inside a controller live here, too.
    const AnimationClip& Keep(AnimationClip clip);

    // All that is wrong with a clip or controller, as "file:line: reason"; for tests of the content.
    std::string Check(std::string_view name);

    // What bundles don't have: fixtures, and things made by code.
    void Add(const std::string& name, Doc doc);

private:
    const Doc* Source(std::string_view name);
    const AnimationClip& ReadClip(std::string_view name, const Doc& doc);

    std::map<std::string, Doc, std::less<>> sources_;
    std::map<std::string, AnimationClip, std::less<>> clips_;
    std::map<std::string, std::unique_ptr<Controller>, std::less<>> controllers_; // null: it failed, and was logged
    std::vector<std::unique_ptr<AnimationClip>> inner_;
    int depth_ = 0;
};

} // namespace engine
