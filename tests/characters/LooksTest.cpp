/*
 * Builds a small template with two actions and looks up their bone points through
 * CharacterBoneRoot, once by the short name, once by the full node name, and twice in vain.
 */
#include "../core/CoreWorld.h"

#include "characters/base/CharacterBone.h"
#include "engine/templates/Templates.h"

namespace cafe {
namespace {

using engine::Doc;

struct LooksTest : CoreWorld {
    static Doc Text(const char* text) { return Doc::MakeText(text); }
    static Doc Map(std::vector<Doc::Member> members = {}) { return Doc::MakeMap(std::move(members)); }
};

TEST_F(LooksTest, PointsOfAnActionAreFoundByTheirShortNames) {
    const Doc bone = Map({{"CharacterBone", Map({{"slot", Text(".")}})}});
    // Both actions hold a point of the same name, so nothing but the action's name can decide
    // which path comes back.
    engine::Templates::Get().Add(
        "Thief", Map({{"CharacterBoneRoot", Map()},
                      {"children", Map({{"Stand", Map({{"children", Map({{"[Bone Root ]", bone}})}})},
                                        {"Move", Map({{"children", Map({{"[Bone Root ]", bone}})}})}})}}));
    const engine::Node& thief = engine::Templates::Get().Show("Thief");
    // The third case has the action but not the point, the fourth the point but not the action.
    // Both expect null, which the loop turns into an empty path.
    const struct {
        const char *bone, *action, *found, *log;
    } kCases[] = {
        {"Root", "Move", "Thief/Move/[Bone Root ]", ""},
        {"[Bone Root ]", "Stand", "Thief/Stand/[Bone Root ]", ""},
        {"Hand", "Move", "", "NullResult"},
        {"Root", "Fly", "", "null == actionNode"},
    };
    for (const auto& each : kCases) {
        SCOPED_TRACE(each.bone);
        const CharacterBone* const found = thief.Get<CharacterBoneRoot>()->GetBone(each.bone, each.action);
        EXPECT_EQ(found != nullptr ? found->GetNode().Path() : "", each.found);
        EXPECT_TRUE(Logged(each.log));
    }
}

} // namespace
} // namespace cafe
