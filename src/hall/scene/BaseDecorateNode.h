#pragma once

#include "core/GameBase.h"
#include "core/kinds/HallDecorateTypeEnum.h"

#include <string>

class HallDecorateCfg;

namespace cafe {

class HallAndVIPRoom_DecPrefab;
struct OnUseDecoratSucArgs;

// A place for one decoration: a desk, the wall, the bar. It shows the one that the player uses there, in the look of
// the hall's skin when it has one.
class BaseDecorateNode : public GameBase {
public:
    HallDecorateTypeEnum CultivateType() const { return cultivateType; }
    void SetCultivateType(HallDecorateTypeEnum type) { cultivateType = type; }

    // The decoration that stands here; empty, and not purchased, when none does.
    const std::string& ReadID() const { return ReadID_; }
    const HallDecorateCfg* Config() const { return m_Config; }
    bool IsPurchased() const { return static_cast<bool>(InstancePrefab_); }
    bool HasInstance() const { return hasInstance_; }
    engine::Node* Instance() const { return InstancePrefab_.Get(); }
    // What its template says of the people who use it; null when it says nothing.
    HallAndVIPRoom_DecPrefab* FindPrefabDefine() const;

    virtual void SetID(const std::string& targetID);
    // Makes its picture anew if that has changed.
    void UpdatePrefab();
    void UpdateSkinPrefab();

    void Started() override;
    void Shown() override;
    void Hidden() override;

protected:
    virtual void OnBeforeUpdatePrefab() {}
    virtual void OnAfterUpdateConfig() {}

private:
    void OnUseDecoratSucCallback(const OnUseDecoratSucArgs& args);
    engine::Node& Place() const;
    void ShowPlace(bool isTaken);
    void RemoveInstance();

    HallDecorateTypeEnum cultivateType = HallDecorateTypeEnum::Null;
    Ref<engine::Node> InstancePrefabParent_; // hidden while nothing stands here; this node when none is given
    Ref<engine::Node> InstancePrefab_;
    Ref<engine::Node> emptyLook_; // shown instead while nothing stands here
    std::string ReadID_, m_PrefabName;
    const HallDecorateCfg* m_Config = nullptr;
    bool hasInstance_ = false;

    FIELDS(BaseDecorateNode, GameBase, cultivateType, InstancePrefabParent_, InstancePrefab_, emptyLook_)
};

// A decoration that is only looked at.
class HallSimpleDecorateNode : public BaseDecorateNode {
    FIELDS(HallSimpleDecorateNode, BaseDecorateNode)
};

// The name of the café, over the bar.
class HallSignNode final : public BaseDecorateNode {
public:
    void ShowName();

protected:
    void OnAfterUpdateConfig() override;

    FIELDS(HallSignNode, BaseDecorateNode)
};

// The door.
class HallEntranceNode final : public BaseDecorateNode {
public:
    // Where people come from and go to.
    Vec3 GetEnterPosition() const;

private:
    Ref<engine::Node> EnterPosition_;

    FIELDS(HallEntranceNode, BaseDecorateNode, EnterPosition_)
};

} // namespace cafe
