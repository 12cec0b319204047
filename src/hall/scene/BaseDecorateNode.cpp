/*
 * Keeps the picture at a decoration's place in step with the decoration that the player uses
 * there. Started reads the used id from the save, and later changes come by event while the node
 * is shown; both end in SetID, which finds the config and has UpdatePrefab swap the instance. A
 * change of skin comes in through UpdateSkinPrefab, which keeps the id and takes the staff of the
 * counter over to the new picture. Subclasses join in through the hooks before and after the swap.
 */
#include "hall/scene/BaseDecorateNode.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "engine/text/Text.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"
#include "hall/scene/HallSceneNode.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

using engine::Node;

COMPONENT(HallSimpleDecorateNode);
COMPONENT(HallSignNode);
COMPONENT(HallEntranceNode);

Node& BaseDecorateNode::Place() const {
    return InstancePrefabParent_ ? *InstancePrefabParent_ : GetNode();
}

HallAndVIPRoom_DecPrefab* BaseDecorateNode::FindPrefabDefine() const {
    return InstancePrefab_ ? InstancePrefab_->GetBelow<HallAndVIPRoom_DecPrefab>(true) : nullptr;
}

void BaseDecorateNode::Started() {
    GameBase::Started();
    const std::string used = GameDataManager::Record<HallDecorationUserData>().GetUsedDecoration(cultivateType);
    if (!used.empty()) {
        SetID(used);
        return;
    }
    // Nothing is used here, so what already stands at the place goes and the empty look is shown.
    RemoveInstance();
    ShowPlace(false);
}

void BaseDecorateNode::Shown() {
    GameBase::Shown();
    MEventCentre::AddListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc,
                                                   {this, &BaseDecorateNode::OnUseDecoratSucCallback});
}

void BaseDecorateNode::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener<OnUseDecoratSucArgs>(MEventType::OnUseDecoratSuc,
                                                      {this, &BaseDecorateNode::OnUseDecoratSucCallback});
}

void BaseDecorateNode::OnUseDecoratSucCallback(const OnUseDecoratSucArgs& args) {
    // Every shown place hears of every change and picks out its own kind.
    if (args._HallDecorateType == cultivateType) {
        SetID(args.ID);
    }
}

// ---- what stands here

void BaseDecorateNode::SetID(const std::string& targetID) {
    ReadID_ = targetID;
    EventCenter::SendEvent("BuyHallItem", targetID);
    m_Config = GameDataManager::HallDecoratCfgs().FindConfig(targetID);
    // Without a config for the id the present picture stays and neither hook runs.
    if (m_Config != nullptr) {
        OnBeforeUpdatePrefab();
        UpdatePrefab();
        OnAfterUpdateConfig();
    }
}

void BaseDecorateNode::UpdatePrefab() {
    if (m_Config == nullptr) {
        return;
    }
    const std::string prefab = HallSkins::PrefabOf(*m_Config);
    // The same prefab is left standing, and one that can't be had leaves the old picture in place.
    // The name is only noted below, past this check, so a prefab that was missing is tried again
    // at the next call.
    if (prefab == m_PrefabName || !GameFactoryManager::HasHallDecoratePrefab(prefab)) {
        return;
    }
    m_PrefabName = prefab;
    RemoveInstance();
    ShowPlace(true);
    InstancePrefab_ = engine::Templates::Get().Show(prefab, &Place());
    hasInstance_ = true;
    // The new furniture may block other ways than the old, so the hall has its floor scanned
    // again.
    if (HallSceneNode* const hall = HallSceneNode::GetInstance()) {
        hall->FloorChanged();
    }
}

void BaseDecorateNode::ShowPlace(bool isTaken) {
    if (InstancePrefabParent_) {
        InstancePrefabParent_->SetActive(isTaken);
    }
    if (emptyLook_) {
        emptyLook_->SetActive(!isTaken);
    }
}

void BaseDecorateNode::RemoveInstance() {
    if (InstancePrefab_) {
        InstancePrefab_->SetActive(false); // not to be seen beside the new one in this frame
        InstancePrefab_->Destroy();
    }
}

void BaseDecorateNode::UpdateSkinPrefab() {
    if (ReadID_.empty()) {
        return;
    }
    // Who works at the bar stays there.
    std::vector<Ref<Node>> staff;
    if (cultivateType == HallDecorateTypeEnum::Counter) {
        const HallAndVIPRoom_DecPrefab* const old = FindPrefabDefine();
        if (old == nullptr || old->GetStaffWorkTrans() == nullptr) {
            LLog::e("Dec Node", Format("InstancePrefab {} 为空", InstancePrefab_ ? InstancePrefab_->Name() : ""));
            return;
        }
        // The staff are listed first because SetParent changes the very children that this loop
        // goes through.
        for (const auto& person : old->GetStaffWorkTrans()->Children()) {
            staff.emplace_back(person.get());
        }
        // They wait at the place itself while UpdatePrefab removes the old picture, or they would
        // go with it. World keeps them where they stand on the screen.
        for (const Ref<Node>& person : staff) {
            person->SetParent(Place(), Node::Keep::World);
        }
    }
    UpdatePrefab();
    OnAfterUpdateConfig();
    // If the prefab was the same, this finds the old definition and the staff return to where they
    // were. If the new one has no point for staff, they stay below the place.
    const HallAndVIPRoom_DecPrefab* const now = staff.empty() ? nullptr : FindPrefabDefine();
    if (now != nullptr && now->GetStaffWorkTrans() != nullptr) {
        for (const Ref<Node>& person : staff) {
            person->SetParent(*now->GetStaffWorkTrans(), Node::Keep::World);
        }
    }
}

// ---- the sign

void HallSignNode::OnAfterUpdateConfig() {
    BaseDecorateNode::OnAfterUpdateConfig();
    // A new picture brings a text of its own, so the name has to be written again after each
    // change.
    ShowName();
}

void HallSignNode::ShowName() {
    if (auto* const text = Instance() != nullptr ? Instance()->GetBelow<engine::Text>(true) : nullptr) {
        const std::string& name = GameDataManager::Record<UserDataModel>().Name;
        text->SetText(name.empty() ? ExtendMethods::ToLanguage("UI_Sign") : name);
    }
}

// ---- the door

Vec3 HallEntranceNode::GetEnterPosition() const {
    return EnterPosition_ ? EnterPosition_->WorldPosition() : GetNode().WorldPosition();
}

} // namespace cafe
