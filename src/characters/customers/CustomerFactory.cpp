/*
 * Draws at random who may come, brings guests and story visitors in at the hall's door, and picks
 * and loads their looks. Both spawn calls go through SpawnCharacter, which makes the template
 * below the main view, lets Enter place and name it, and destroys the node again if either step
 * fails. Those who got in are kept in two lists of references that test false once a person has
 * left. A null from a spawn call means that nobody came, and the calls built on top pass it on.
 */
#include "characters/customers/CustomerFactory.h"

#include "api/Goals.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/tables/CustomerCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/MathTools.h"
#include "core/ReflectTools.h"
#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/base/Random.h"
#include "hall/scene/HallCounterNode.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/seats/HallPCController.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/GameRootManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

using engine::Node;

GAME_FACTORY(CustomerFactory);

// The random draw reads the first filter; the second is handed out through SpecialCustomerFilter
// and plays no part in the draw.
CustomerFactory::CustomerFactory()
    : m_CustomerFilter(GameDataManager::CustomerCfgs().SimpleCustomers()),
      m_SpecialCustomerFilter(GameDataManager::CustomerCfgs().SpecialCustomers()) {}

// ---- who comes

std::string CustomerFactory::GetRandCustomer_FromCanCome() {
    const std::vector<const CustomerCfg*>& mayCome = m_CustomerFilter.GetUnlock();
    const auto weight = [](const CustomerCfg* customer) { return ExtendMethods::ToInt(customer->comeweight()); };
    // Nobody may be unlocked yet. The choice by weight is dereferenced at once, so the empty list
    // has to be caught before it.
    return mayCome.empty() ? "" : MathTools::ChooseDataByWeight(mayCome, weight)->id();
}

// Draws one at a time and throws away repeats, empty ids and those whom the condition refuses.
// Thrown-away draws count too, so the loop ends after 99 of them with whatever it has: with three
// guests unlocked and five wanted, it returns three at most. The result keeps the order of the
// draws.
std::vector<std::string>
CustomerFactory::GetRandCustomer_FromCanCome(int count,
                                             const std::function<bool(std::string_view id)>& whereCondition) {
    std::vector<std::string> drawn;
    // The comparison goes by value although size is unsigned: a count of 0 or below gives an empty
    // list instead of turning into a huge number.
    for (int draws = 0; std::cmp_less(drawn.size(), count); ++draws) {
        if (draws == 99) {
            LLog::e("错误", "获得随机客人 死循环 ");
            break;
        }
        const std::string id = GetRandCustomer_FromCanCome();
        if (!id.empty() && std::find(drawn.begin(), drawn.end(), id) == drawn.end() &&
            (!whereCondition || whereCondition(id))) {
            drawn.push_back(id);
        }
    }
    return drawn;
}

// ---- guests

CustomerNode* CustomerFactory::SpawnCustom(const std::string& customID) {
    // An unknown id ends here, before the reception is reported and before anything is made.
    if (GameDataManager::CustomerCfgs().FindConfig(customID) == nullptr) {
        return nullptr;
    }
    api::Goals::Get().OnReception();
    auto* const customer = SpawnCharacter<CustomerNode>("Agent_Cus_AStar", "Customers", customID);
    if (customer == nullptr) {
        return nullptr;
    }
    // Guests who have left are swept out whenever a new one comes, so the list doesn't grow with
    // every visit. The order of the others stays as it was.
    std::erase_if(HallCustoms_, [](const Ref<CustomerNode>& guest) { return !guest; });
    HallCustoms_.emplace_back(customer);
    return customer;
}

// The condition is set after he has his id and stands in the list, because it needs a guest who
// exists.
CustomerNode* CustomerFactory::SpawnCustom(const std::string& customID, Condition why) {
    CustomerNode* const customer = SpawnCustom(customID);
    if (customer != nullptr) {
        customer->SetBehaviourTransition_Bool(why);
    }
    return customer;
}

// The event goes out after the guest has really come in; a failed spawn tells nobody.
CustomerNode* CustomerFactory::SpawnCustom_ByPublicity(const std::string& customID) {
    CustomerNode* const customer = SpawnCustom(customID, Condition::EnterByPublicity);
    if (customer != nullptr) {
        MEventCentre::Broadcast(MEventType::OnPublicitySuc, OnPublicitySucArgs{});
    }
    return customer;
}

// A hall without a counter has no line, so it counts as not full. The message appears when the
// line is full and the caller wants it shown.
bool CustomerFactory::IsCustomerQueueFull(bool showMessage) {
    const auto* const bar = HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter);
    if (bar == nullptr || !bar->IsLineFull()) {
        return false;
    }
    if (showMessage) {
        UIManager::Refuse("Msg_Publicity_QueueFull");
    }
    return true;
}

// Makes a draw of its own for every useable seat, so the same guest may sit at two of them. No
// condition is set, as these guests are put straight into their seats. When a spawn fails, the
// seat is left empty and the result is shorter than the list of seats. They also stand in
// HallCustoms_ like other guests.
std::vector<Ref<CustomerNode>> CustomerFactory::SpawnRandCusForAllNightEffect() {
    std::vector<Ref<CustomerNode>> players;
    for (Hall_PC_Site* const seat : HallPCController::Instance().GetUseablePCs()) {
        if (CustomerNode* const player = SpawnCustom(GetRandCustomer_FromCanCome())) {
            seat->PlaceUserOnPC(*player);
            players.emplace_back(player);
        }
    }
    return players;
}

// ---- visitors with a story

SpecialCustomerNode* CustomerFactory::SpawnSpecialCustom(const std::string& spCustomID) {
    // An empty id makes no node at all. Unlike SpawnCustom, this neither looks the id up in a
    // table nor reports a reception.
    auto* const visitor = spCustomID.empty() ? nullptr
                                             : SpawnCharacter<SpecialCustomerNode>("Agent_SpecialCustomer_AStar",
                                                                                   "SpecialCustom", spCustomID);
    if (visitor != nullptr) {
        std::erase_if(SpecialCustomers_, [](const Ref<SpecialCustomerNode>& other) { return !other; });
        SpecialCustomers_.emplace_back(visitor);
    }
    return visitor;
}

SpecialCustomerNode* CustomerFactory::SpawnStudent() {
    // A draw of 0 brings special_cus_2010, any other value special_cus_2011.
    return SpawnSpecialCustom(engine::Random::Get().Int(0, 2) == 0 ? "special_cus_2010" : "special_cus_2011");
}

std::unique_ptr<SpecialCustomer_Overwrite_Template> CustomerFactory::NewSpecialCustomBehaviour(std::string_view id) {
    return ReflectTools::CreateByID<SpecialCustomer_Overwrite_Template>(id);
}

// ---- anybody

Node* CustomerFactory::MakeCharacter(std::string_view prefab, std::string_view parentOfMainView) {
    GameRootManager* const root = GameRootManager::Instance();
    // Without the main view or the wanted parent in it nothing is made; SpawnCharacter then has
    // nothing to destroy and returns null.
    Node* const parent = root != nullptr ? root->GetChild(GameViewName::GameView_Main, parentOfMainView) : nullptr;
    return parent != nullptr ? AssetBundleManager::Instance().MakeNode("prefabs", prefab, parent) : nullptr;
}

// He may have left again by the time that he knows who he is.
bool CustomerFactory::Enter(Node& node, CharacterNode& character, const std::string& id) {
    const HallSceneNode* const hall = HallSceneNode::GetInstance();
    const Vec3 door = hall != nullptr ? hall->GetHallEnterExitPos() : Vec3();
    // A walker is placed by his agent; a figure without one is set at the door directly, with the
    // depth worked out from that position. Without a hall the door is a default Vec3.
    if (auto* const agent = node.Get<AStarAgentForCharacter>()) {
        agent->InitNavAgent(door);
    } else {
        node.SetWorldPosition(GameBase::GetSyncDeepPos(door));
    }
    node.SetName(id);
    // Switched on after he has been placed and named, but before he learns his id, since SetID
    // sets off the rest of his arrival.
    node.SetActive(true);
    character.SetID(id);
    // False makes SpawnCharacter destroy the node and return null, so callers never get somebody
    // who has already gone.
    return !character.IsGone();
}

// ---- looks

// Role_Cus_Idol_2 lies in "rolecus2".
std::string CustomerFactory::GetCusAB(std::string_view resName) {
    // The piece after the last underscore picks the bundle; a name without this prefix is looked
    // for in "prefabs".
    return resName.starts_with("Role_Cus_") ? Format("rolecus{}", ExtendMethods::SplitLast(resName, '_')) : "prefabs";
}

// Counts up per prefab until a numbered template is missing, then starts over. With "A" and "A_2"
// there, the calls give "A", "A_2", "A", "A_2": the first raises 0 to 1, the second finds "A_2",
// the third misses "A_3" and goes back to 1. The plain name is look number 1, so "A_1" is never
// asked for. Numbers must follow without a gap, or the later looks are not reached.
std::string CustomerFactory::NextLook(const std::string& itemPrefab) {
    int& look = looks_[itemPrefab];
    const std::string next = Format("{}_{}", itemPrefab, ++look);
    if (look > 1 && AssetBundleManager::Instance().HasTemplate(next)) {
        return next;
    }
    look = 1;
    return itemPrefab;
}

void CustomerFactory::SpawnSkin(const std::string& abName, const std::string& res, Callback<Node*> onLoaded) {
    // The names are captured by value because the bundle may arrive long after this call has
    // returned.
    AssetBundleManager::Instance().LoadAssetbundleAsync(
        abName, {[abName, res, onLoaded] {
            if (onLoaded) { // whoever wanted it is still there
                onLoaded(AssetBundleManager::Instance().MakeNode(abName, res));
            }
        }});
}

} // namespace cafe
