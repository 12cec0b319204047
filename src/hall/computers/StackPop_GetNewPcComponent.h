#pragma once

#include "core/kinds/PCComponentTypeEnum.h"
#include "engine/anim/Animator.h"
#include "engine/ui/RecyclingList.h"
#include "hall/computers/PCComponentRect.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/FitsList.h"

namespace cafe {

// A row of the list of models.
class PcComponentDyncScrollViewItem final : public GameBase {
public:
    void UpdateItem(const PcComponentCfg& model);
    void PlayAppendAnim() { _Animator->Play("Append"); }

    Ref<PCComponentRect> _Rect;

private:
    Ref<engine::Animator> _Animator;

    FIELDS(PcComponentDyncScrollViewItem, GameBase, _Rect, _Animator)
};

// The models of one kind that the café has had, and the next one.
class StackPop_GetNewPcComponent final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Pop_PCLevelUp; }

    void SetData(PCComponentTypeEnum type);
    int GetItemCount() const;
    // To be called after a purchase. The list moves on to the model that it has gained, if there is one.
    void UpdateScollView(std::string_view newItemID);
    // The rows in sight, from the oldest model on.
    std::vector<PcComponentDyncScrollViewItem*> Items() const;

    void Created() override;

private:
    void Opened() override;
    void FillRow(int index, engine::Node& row);

    Ref<engine::Text> _Topic;
    Ref<engine::RecyclingList> _ScrollView;
    Ref<FitsList> panel_;

    PCComponentTypeEnum type_ = PCComponentTypeEnum::Nil;
    std::vector<const PcComponentCfg*> models_;
    std::string appendedID_; // its row makes an entrance when it comes into sight

    FIELDS(StackPop_GetNewPcComponent, StackPopBase, _Topic, _ScrollView, panel_)
};

} // namespace cafe
