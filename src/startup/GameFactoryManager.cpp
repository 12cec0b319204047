/*
 * Turns ids, ranks and names into pictures and scene nodes, all fetched through
 * `AssetBundleManager`. Ids go through a config table first, and an unknown one gives null. Ranks
 * become a base name from which the file names of their icons are built. `MakeTeamMember` does the
 * part of `CreateTeamMember` that doesn't depend on the component's type.
 */
#include "startup/GameFactoryManager.h"

#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/kinds/TeamMemberRankEnum.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

using engine::Picture;

engine::Node* GameFactoryManager::MakeShown(std::string_view abName, std::string_view resName, engine::Node* parent) {
    engine::Node* const node = AssetBundleManager::Instance().MakeNode(abName, resName, parent);
    if (node != nullptr) {
        node->SetActive(true);
    }
    return node;
}

const Picture* GameFactoryManager::LoadIcon(std::string_view iconName, std::string_view abName) {
    return AssetBundleManager::Instance().LoadPicture(abName.empty() ? "textures" : abName, iconName);
}

const Picture* GameFactoryManager::LoadPCGameIcon(std::string_view pcGameID) {
    // An id without a row ends in null here, without a log entry, so callers have to check the
    // picture.
    const auto* const game = GameDataManager::PcGameCfgs().FindConfig(pcGameID);
    return game != nullptr ? LoadIcon(game->itemicon()) : nullptr;
}

const Picture* GameFactoryManager::LoadStaffIcon(std::string_view id) {
    const auto* const staff = GameDataManager::StaffCfgs().FindConfig(id);
    return staff != nullptr ? LoadIcon(staff->itemicon()) : nullptr;
}

// ---- ranks

std::string GameFactoryManager::GetMemberRankMainResName(TeamMemberRankEnum rank) {
    switch (rank) {
    case TeamMemberRankEnum::UnyieldingSilver:
        return "Silver";
    case TeamMemberRankEnum::TheGloryOfTheGold:
        return "Gold";
    case TeamMemberRankEnum::LuxuriousPlatinum:
        return "Platinum";
    case TeamMemberRankEnum::BrightDiamond:
        return "Diamond";
    case TeamMemberRankEnum::MasterChallenger:
        return "Master";
    case TeamMemberRankEnum::TheStrongestKing:
        return "King";
    // A rank without a case of its own gets the bronze badge, so a new rank needs a case here to
    // look different.
    default:
        return "Bronze";
    }
}

const Picture* GameFactoryManager::LoadMemberRankIcon_Small(TeamMemberRankEnum rank) {
    // `TheGloryOfTheGold` gives "Gold", so "Gold_small" is looked up in "textures".
    return LoadIcon(GetMemberRankMainResName(rank) + "_small");
}

GameFactoryManager::RankIcon GameFactoryManager::LoadMemberRankIcon_Big(TeamMemberRankEnum rank) {
    const std::string name = GetMemberRankMainResName(rank);
    // In the order of `RankIcon`'s fields: for `TheStrongestKing` these are "King", "King_light"
    // and "King_white". Each is looked up on its own.
    return {LoadIcon(name), LoadIcon(name + "_light"), LoadIcon(name + "_white")};
}

// ---- templates

bool GameFactoryManager::HasHallDecoratePrefab(std::string_view name) {
    if (name.empty()) {
        LLog::e("", "Load Dec Prefab id 为空");
        return false;
    }
    return AssetBundleManager::Instance().HasTemplate(name);
}

engine::Node* GameFactoryManager::MakeTeamMember(std::string_view id, std::string& prefab) {
    const auto* const member = GameDataManager::TeamMemberCfgs().FindConfig(id);
    if (member == nullptr) {
        LLog::e("", Format("未能找到电竞队员配置 id={}", id));
        return nullptr;
    }
    prefab = member->itemprefab(); // for messages only: all members are made from one template
    // Unlike `MakeShown`, this doesn't activate the node. `CreateTeamMember` then looks for the
    // component, and destroys the node if it has none.
    engine::Node* const node = AssetBundleManager::Instance().MakeNode("prefabs", "Agent_TeamMember");
    if (node == nullptr) {
        LLog::e("", Format("加载预制体:{}失败", prefab));
    }
    return node;
}

} // namespace cafe
