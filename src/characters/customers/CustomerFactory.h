#pragma once

#include "characters/customers/CustomConfigFilter.h"
#include "characters/customers/CustomerNode.h"
#include "characters/special/SpecialCustomerNode.h"
#include "config/BaseCfgs.h"
#include "core/LLog.h"
#include "startup/GameFactoryManager.h"

#include <unordered_map>

namespace cafe {

// Brings people into the hall, and dresses everybody.
//
//     auto* const customers = GameFactoryManager::Find<CustomerFactory>();
//     customers->SpawnCustom(customers->GetRandCustomer_FromCanCome(), CustomerBehaviorCondition::EnterByPublicity);
class CustomerFactory final : public GameFactory {
public:
    using Condition = CustomerBehaviorCondition;

    CustomerFactory();

    // ---- who comes
    // One of those who may, by weight; empty when nobody may.
    std::string GetRandCustomer_FromCanCome();
    // Different ones; perhaps fewer than wanted.
    std::vector<std::string>
    GetRandCustomer_FromCanCome(int count, const std::function<bool(std::string_view id)>& whereCondition = {});

    // ---- guests. They come in at the door; the condition says what for. Null when that can't be.
    CustomerNode* SpawnCustom(const std::string& customID);
    CustomerNode* SpawnCustom(const std::string& customID, Condition why);
    CustomerNode* SpawnCustom_ByPublicity(const std::string& customID); // tells everybody that a flyer has worked
    CustomerNode* SpawnCustom_ToVIPRoom(const std::string& customID) {
        return SpawnCustom(customID, Condition::WantVIPRoom);
    }
    // The line at the bar takes nobody any more.
    static bool IsCustomerQueueFull(bool showMessage);
    // While `guide` is here and not null, the line's free places are for her group: nobody else comes to play by
    // himself.
    void SetGroup(engine::Node* guide) { groupGuide_ = guide; }
    bool IsGroupComing() const { return static_cast<bool>(groupGuide_); }
    // Fills all free seats for a picture of the night. Whoever calls this destroys them.
    std::vector<Ref<CustomerNode>> SpawnRandCusForAllNightEffect();

    // In the order in which they came.
    const std::vector<Ref<CustomerNode>>& HallCustoms() const { return HallCustoms_; }

    // ---- visitors with a story
    SpecialCustomerNode* SpawnSpecialCustom(const std::string& spCustomID);
    SpecialCustomerNode* SpawnStudent();
    // Null when no role (special/roles) plays that record.
    static std::unique_ptr<SpecialCustomer_Overwrite_Template> NewSpecialCustomBehaviour(std::string_view id);
    // In the order in which they came; those who have left test false.
    const std::vector<Ref<SpecialCustomerNode>>& SpecialCustomers() const { return SpecialCustomers_; }
    CustomConfigFilter& SpecialCustomerFilter() { return m_SpecialCustomerFilter; }

    // ---- anybody: makes the template below a child of the main view, at the hall's door, and gives him his id
    template <class T>
    static T* SpawnCharacter(std::string_view prefab, std::string_view parentOfMainView, const std::string& id) {
        engine::Node* const node = MakeCharacter(prefab, parentOfMainView);
        T* const character = node != nullptr ? node->GetBelow<T>(true) : nullptr;
        if (node != nullptr && character == nullptr) {
            LLog::e("", Format("没有从{0}上找到{1}组件", node->Name(), ClassName(typeid(T))));
        }
        return character != nullptr && Enter(*node, *character, id) ? character : Discard<T>(node);
    }

    // ---- looks, from the bundle to which they belong. `onLoaded` isn't called when its owner is gone by then.
    static std::string GetCusAB(std::string_view resName);
    static void SpawnSkin(const std::string& abName, const std::string& res, Callback<engine::Node*> onLoaded);
    static void SpawnSkinByCustomResConfig(const std::string& res, Callback<engine::Node*> onLoaded) {
        SpawnSkin(GetCusAB(res), res, std::move(onLoaded));
    }

    // Who comes often comes in several looks ("Person_student", "Person_student_2" ...), one after the other.
    std::string NextLook(const std::string& itemPrefab);

private:
    static engine::Node* MakeCharacter(std::string_view prefab, std::string_view parentOfMainView);
    static bool Enter(engine::Node& node, CharacterNode& character, const std::string& id);
    template <class T>
    static T* Discard(engine::Node* node) {
        if (node != nullptr) {
            node->Destroy();
        }
        return nullptr;
    }

    std::vector<Ref<CustomerNode>> HallCustoms_;
    std::vector<Ref<SpecialCustomerNode>> SpecialCustomers_;
    Ref<engine::Node> groupGuide_;
    CustomConfigFilter m_CustomerFilter, m_SpecialCustomerFilter;
    std::unordered_map<std::string, int> looks_; // the last one of each kind
};

} // namespace cafe
