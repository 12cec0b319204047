#pragma once

#include "moba/ladder/MOBALadderTargetEnemyRectView.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

class IMOBAQteController;
class MOBATeamMemberAgent;

// Templates, pictures and words of the matches.
class MOBAFactory final : public GameFactory {
public:
    static constexpr std::string_view MOBAAssetbundle = "newmoba";

    // A copy of a template, shown, and its component of that class; null when there is none.
    template <class T>
    static T* CreateGameObject(std::string_view templateName, engine::Node* parent,
                               std::string_view bundle = MOBAAssetbundle) {
        engine::Node* const node = AssetBundleManager::Instance().MakeNode(bundle, templateName, parent);
        if (node == nullptr) {
            return nullptr;
        }
        node->SetActive(true);
        return node->template Get<T>();
    }
    // A fighter of the little map. `firstPosition` is in the world.
    static MOBATeamMemberAgent* CreateMatchingESportsTMember(engine::Node* parent, Vec2 firstPosition);

    // ---- the ladder
    static const engine::Picture* GetMOBALadderLevel(int level); // the portrait, from 1 to 10
    // Somebody's card; null when there is no such template.
    static MOBALadderTargetEnemyRectView*
    CreateLadderViewRect(const MOBALadderPersonModel& model, engine::Node* parent,
                         MOBALadderTargetEnemyRectView::Style style,
                         std::string_view templateName = "MOBALadderTargetEnemyRectView");

    // ---- the four strengths, and the quick games that they win
    static const engine::Picture* GetQTEWords(MOBARuneEnum rune); // the game's title
    static std::string GetQTEWords2(MOBARuneEnum rune);           // what is at stake
    static std::string GetQTEWords3(MOBARuneEnum rune, bool isWin);
    static const engine::Picture* GetIllustractionSmall(MOBARuneEnum rune);
    static const engine::Picture* GetIllustractionBig(MOBARuneEnum rune);
    static IMOBAQteController& GetQteByRuneType(MOBARuneEnum rune);
};

} // namespace cafe
