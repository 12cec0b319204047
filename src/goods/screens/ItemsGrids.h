#pragma once

#include "engine/text/Text.h"
#include "goods/screens/BagGrid_4.h"
#include "ui/StackPopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

// Goods to look at, over any pop. Whoever opens it fills title and grid.
//
//     auto* pop = StackPopManager::Instance().Open<StackPop_ItemsGrid_4>(StackPopEnum::StackPop_ItemsGrid_4);
//     pop->SetData("UI_Sponsor_Awards", goods, 24);
class StackPop_ItemsGrid_4 : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Any; }
    void SetData(std::string_view topic, ScrollViewDatas goods, int capacity = -1);

private:
    Ref<BagGrid_4> BagGrid;
    Ref<engine::Text> Topic;

    FIELDS(StackPop_ItemsGrid_4, StackPopBase, BagGrid, Topic)
};

// The shop managers that may be met now. The first time it explains itself.
class StackPop_DebrisItemsGrid_4 final : public StackPop_ItemsGrid_4 {
public:
    void Btn_ClickShowInfo();
    void Btn_ClickHideInfo();

protected:
    void Opened() override;

private:
    void ShowInfo(bool isShown);

    Ref<engine::Node> m_InfoMask, m_DOScale; // what lies behind the explanation, and its panel
    std::vector<Ref<engine::Node>> beneath_; // can't be seen under it, as under another pop

    FIELDS(StackPop_DebrisItemsGrid_4, StackPop_ItemsGrid_4, m_InfoMask, m_DOScale, beneath_, Btn_ClickShowInfo,
           Btn_ClickHideInfo)
};

// Everything there is, for those who make the game. No button leads here.
class StackPop_AddItemsGrid final : public StackPop_ItemsGrid_4 {
public:
    static void OpenAll();

    FIELDS(StackPop_AddItemsGrid, StackPop_ItemsGrid_4)
};

} // namespace cafe
