/*
 * Turns the time a run has reached in its clip into values on nodes, and puts the earlier values
 * back when asked. Show samples the tracks of the current motion, blends them with run.before
 * while a fade lasts, and hands the result to Write. Remember uses Read to keep what a node had
 * before a clip changes it, and Restore writes that back, so Remember has to run before a motion
 * is first shown. The parts of a motion and the tracks of its clip run in parallel: entry i of one
 * belongs to entry i of the other.
 */
#include "engine/anim/Animator.h"

#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"

namespace engine {

// What clips do to the nodes.

void Animator::Show(Run& run, bool all) {
    if (run.motion < 0 || (!all && run.time == run.shown && run.fade <= 0)) {
        return;
    }
    // A fade has to write the single-key tracks too, because their blended value changes from
    // frame to frame. This is decided before run.fade is cleared below, so the frame in which
    // fadeLeft reaches 0 still writes the whole motion once at full weight.
    all = all || run.fade > 0 || run.shown < 0;
    // Grows from 0 to 1 while fadeLeft runs out: with a fade of 0.2 and 0.05 left, Eased gets
    // 0.75.
    const float faded = run.fadeLeft > 0 ? Eased(Ease::Smooth, 1 - run.fadeLeft / run.fade) : 1;
    if (run.fadeLeft <= 0) {
        run.fade = 0;
    }
    const Controller::Motion& motion = graph_->motions[static_cast<std::size_t>(run.motion)];
    const auto now = static_cast<float>(run.time), before = static_cast<float>(run.shown);
    run.shown = run.time;
    const std::vector<AnimationClip::Track>& tracks = motion.clip->tracks;
    const auto stays = [](const AnimationClip::Track& track) { return track.keys.size() == 1; }; // these come first
    // A binary search, which works only while the single-key tracks stand before the others. Their
    // values were written by an earlier full pass, so a normal frame skips them.
    const auto first = all ? tracks.begin() : std::ranges::partition_point(tracks, stays);
    for (auto i = static_cast<std::size_t>(first - tracks.begin()); i < motion.parts.size(); ++i) {
        const AnimationClip::Track& track = tracks[i];
        Part& part = parts_[motion.parts[i]];
        if (!part.node) {
            continue;
        }
        if (track.property >= Animated::picture) {
            const AnimationClip::Key& key = track.Last(now);
            // Values that can't be blended are written only when time has moved on to another key.
            // What other code sets in between therefore stays until the next key.
            if (all || &key != &track.Last(before)) {
                Write(part, track.property, key);
            }
            continue;
        }
        std::array<float, 4> value = track.At(now);
        if (faded < 1) {
            for (std::size_t j = 0; j < value.size(); ++j) {
                // run.before is indexed by track, as Choose fills it, and not by part.
                value[j] = Lerp(run.before[i][j], value[j], faded);
            }
        }
        Write(part, track.property, value);
    }
}

// Saves each pair of part and property once. The bit in part.remembered stops a second motion from
// storing an already animated value as the one to go back to. Parts without a node are left
// unmarked, so a later call can still save them.
void Animator::Remember(const Controller::Motion& motion) {
    for (std::size_t i = 0; i < motion.parts.size(); ++i) {
        Part& part = parts_[motion.parts[i]];
        const Animated property = motion.clip->tracks[i].property;
        const std::uint32_t bit = 1U << static_cast<unsigned>(property);
        if (!part.node || (part.remembered & bit) != 0) {
            continue;
        }
        part.remembered |= bit;
        AnimationClip::Key key{0, Ease::Linear, Read(part, property)};
        // Read returns only numbers, so the picture is fetched here, from a Sprite first and then
        // from an Image, the same order that Write uses.
        if (property == Animated::picture) {
            const auto* const sprite = dynamic_cast<const Sprite*>(part.graphic.Get());
            const auto* const image = dynamic_cast<const Image*>(part.graphic.Get());
            key.picture = sprite != nullptr ? sprite->GetPicture() : image != nullptr ? image->GetPicture() : nullptr;
        }
        rests_.push_back({motion.parts[i], property, key});
    }
}

void Animator::Restore(const Controller::Motion& motion) {
    for (std::size_t i = 0; i < motion.parts.size(); ++i) {
        Part& part = parts_[motion.parts[i]];
        const Animated property = motion.clip->tracks[i].property;
        // Searches from the newest entry back, so the latest saved value wins if a pair is there
        // more than once.
        const auto rest = std::find_if(rests_.rbegin(), rests_.rend(), [&](const Rest& each) {
            return each.part == motion.parts[i] && each.property == property;
        });
        if (part.node && rest != rests_.rend()) {
            property >= Animated::picture ? Write(part, property, rest->key) : Write(part, property, rest->key.value);
        }
    }
}

std::array<float, 4> Animator::Read(Part& part, Animated property) {
    const Node* const node = part.node.Get();
    if (node == nullptr) {
        return {};
    }
    const Graphic* const graphic = part.graphic.Get();
    switch (property) {
    case Animated::at:
        return {node->Anchored().x, node->Anchored().y};
    case Animated::move: {
        // `move` is an offset from part.rest. If the node is no longer where Write put it, the old
        // offset means nothing and counts as zero.
        const Vec2 moved = node->Anchored() == part.put ? part.put - part.rest : Vec2{};
        return {moved.x, moved.y};
    }
    case Animated::rotate:
        return {node->Rotation()};
    case Animated::turn:
        return {node->Turn()};
    case Animated::scale:
        return {node->Scale().x, node->Scale().y};
    case Animated::size:
        return {node->Size().x, node->Size().y};
    case Animated::alpha:
        // A group takes precedence over the graphic, here as in Write, so what is read is what
        // would be written. With neither, the node counts as fully visible.
        return {part.group ? part.group->Alpha() : graphic != nullptr ? graphic->GetColor().a : 1};
    case Animated::color: {
        const Color color = graphic != nullptr ? graphic->GetColor() : Color{};
        return {color.r, color.g, color.b, color.a};
    }
    case Animated::amount: {
        const auto* const image = dynamic_cast<const Image*>(graphic);
        return {image != nullptr ? image->Amount() : 1};
    }
    case Animated::active:
        return {node->IsActiveSelf() ? 1.0F : 0.0F};
    case Animated::order:
        return {graphic != nullptr ? static_cast<float>(graphic->Order()) : 0};
    default:
        return {};
    }
}

void Animator::Write(Part& part, Animated property, const std::array<float, 4>& value) {
    Node& node = *part.node;
    switch (property) {
    case Animated::at:
        node.SetAnchored({value[0], value[1]});
        break;
    case Animated::move:
        // With rest at (10, 0), a value of (5, 0) puts the node at (15, 0), and a following (7, 0)
        // puts it at (17, 0). If other code then moves it to (100, 0), that becomes the rest, and
        // the next (7, 0) gives (107, 0).
        if (node.Anchored() != part.put) {
            part.rest = node.Anchored(); // somebody has moved it, so it rests there now
        }
        part.put = part.rest + Vec2{value[0], value[1]};
        node.SetAnchored(part.put);
        break;
    case Animated::rotate:
        node.SetRotation(value[0]);
        break;
    case Animated::turn:
        node.SetTurn(value[0]);
        break;
    case Animated::scale:
        node.SetScale({value[0], value[1], node.Scale().z});
        break;
    case Animated::size:
        node.SetSize({value[0], value[1]});
        break;
    case Animated::alpha:
        if (!part.group && !part.graphic) {
            part.group = node.Add<AlphaGroup>(); // fades all that lies below
        }
        part.group ? part.group->SetAlpha(value[0]) : part.graphic->SetAlpha(value[0]);
        break;
    case Animated::color:
        if (part.graphic) {
            part.graphic->SetColor({value[0], value[1], value[2], value[3]});
        }
        break;
    case Animated::amount:
        if (auto* const image = dynamic_cast<Image*>(part.graphic.Get())) {
            image->SetAmount(value[0]);
        }
        break;
    default:
        break;
    }
}

// Handles the properties from `picture` on, which Show and Restore pass as whole keys. Numbers
// aren't rounded: an order of 2.9 becomes 2, and a value other than 0 makes the node active.
void Animator::Write(Part& part, Animated property, const AnimationClip::Key& key) {
    if (property == Animated::active) {
        part.node->SetActive(key.value[0] != 0);
    } else if (property == Animated::order && part.graphic) {
        part.graphic->SetOrder(static_cast<int>(key.value[0]));
    } else if (property == Animated::picture) {
        if (auto* const sprite = dynamic_cast<Sprite*>(part.graphic.Get())) {
            sprite->SetPicture(key.picture);
        } else if (auto* const image = dynamic_cast<Image*>(part.graphic.Get())) {
            image->SetPicture(key.picture);
        }
    }
}

} // namespace engine
