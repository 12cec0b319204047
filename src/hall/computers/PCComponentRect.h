#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/ShineSweep.h"
#include "engine/text/Text.h"
#include "hall/computers/PcComponentUserData.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct OnPCComponentLevelUpArgs;

// Shows one model: the installed one of its kind, or the one it is told. What a screen has no place for, its template
// leaves out.
class PCComponentRect final : public GameBase {
public:
    void SetID(std::string_view rowID);
    void SelfUpdate();
    void UpdateItem();
    static std::string GetName(const PcComponentCfg& model, bool nameShowPrefix);

    PCComponentTypeEnum Type() const { return _PCComponentType; }
    PCComponentUIStateEnum State() const { return state_; }

    void Created() override;
    void Shown() override;
    void Hidden() override;

    // To all models of its kind, to this one, to the ranking.
    Ref<UIButton> _OpenNewPcComponent, _OpenComponentInfo, _OpenRankList;

private:
    void ShowLevel();
    void OnLevelUp(const OnPCComponentLevelUpArgs&) { SelfUpdate(); }
    void OpenModels();
    void OpenInfo();
    void OpenRanking();

    PCComponentTypeEnum _PCComponentType = PCComponentTypeEnum::Nil; // Nil: it waits for `SetID`
    Ref<engine::Image> _Icon, m_LevelUpIcon;
    Ref<engine::Text> _Name, _Description, _Year, m_Level;
    bool m_NameShowPrefix = false;
    Ref<DisplayObjectGroup> _PurchaseState;
    Ref<engine::ShineSweep> uiShiny;

    std::string readID_;
    PCComponentUIStateEnum state_ = PCComponentUIStateEnum::Nil;

    FIELDS(PCComponentRect, GameBase, _PCComponentType, _Icon, m_LevelUpIcon, _Name, _Description, _Year, m_Level,
           m_NameShowPrefix, _PurchaseState, uiShiny, _OpenNewPcComponent, _OpenComponentInfo, _OpenRankList)
};

} // namespace cafe
