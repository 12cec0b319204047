#pragma once

#include "core/LLog.h"
#include "core/Singleton.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"
#include "startup/GameParts.h"

namespace cafe {

enum class TeamMemberRankEnum;

// Makes things of one kind from their templates: customers, rubbish, drops.
class GameFactory : public Object {};

//     GameFactoryManager::Find<RubbishFactory>()->Create(place)
class GameFactoryManager final : public Singleton<GameFactoryManager> {
public:
    using Picture = engine::Picture;

    // When the tables are there; some factories read them while they are made.
    void Init() { parts_.MakeAll(); }
    void Clear() { parts_.Forget(); }

    // Null before the hall is entered.
    template <class T>
    static T* Find() {
        return Instance().parts_.Find<T>();
    }

    // A copy of a template, shown, and its component of that class; null when there is none.
    template <class T, class Bundle>
    static T* CreateGameObject(std::string_view resName, engine::Node* parent, Bundle ab) {
        engine::Node* const node = MakeShown(engine::EnumName(ab), resName, parent);
        return node != nullptr ? node->template Get<T>() : nullptr;
    }

    // ---- pictures; null when there is none
    // From "textures" where no bundle is named.
    static const Picture* LoadIcon(std::string_view iconName, std::string_view abName = "");
    static const Picture* LoadPCGameIcon(std::string_view pcGameID);
    static const Picture* LoadStaffIcon(std::string_view id);

    // The badge of a team member's rank.
    static std::string GetMemberRankMainResName(TeamMemberRankEnum rank);
    static const Picture* LoadMemberRankIcon_Small(TeamMemberRankEnum rank);
    struct RankIcon {
        const Picture *main, *light, *white;
    };
    static RankIcon LoadMemberRankIcon_Big(TeamMemberRankEnum rank);

    // Is there a template for a decoration?
    static bool HasHallDecoratePrefab(std::string_view name);

    // A member of the eSports team, hidden and without a place yet. `TeamMemberNode` is its component.
    template <class TeamMemberNode>
    static TeamMemberNode* CreateTeamMember(std::string_view id) {
        std::string prefab;
        engine::Node* const node = MakeTeamMember(id, prefab);
        if (node == nullptr) {
            return nullptr;
        }
        auto* const member = node->template Get<TeamMemberNode>();
        if (member == nullptr) {
            LLog::e("", Format("预制体 {}, 未挂上TeamMemberNode", prefab));
            node->Destroy();
            return nullptr;
        }
        member->SetID(std::string(id));
        return member;
    }

private:
    friend class Singleton<GameFactoryManager>;
    GameFactoryManager() = default;
    static engine::Node* MakeShown(std::string_view abName, std::string_view resName, engine::Node* parent);
    static engine::Node* MakeTeamMember(std::string_view id, std::string& prefab);

    GameParts<GameFactory> parts_;
};

// Stands once in the .cpp of each factory, in namespace cafe.
#define GAME_FACTORY(Class) INHERIT(::cafe::GameFactory, Class)

} // namespace cafe
