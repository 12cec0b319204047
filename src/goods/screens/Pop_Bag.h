#pragma once

#include "core/kinds/InBagItemTypeEnum.h"
#include "goods/screens/BagGrid_4.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// Opens the bag, once the café has enough members.
class FuncButton_Bag final : public FuncButton<FuncButton_Bag> {
public:
    void Started() override;

private:
    void OnClickButton() override;

    FIELDS(FuncButton_Bag, BaseFuncButton)
};

// Everything that the player carries, but for his money.
class Pop_Bag final : public PopBase {
protected:
    void Opened() override;
    void Closed() override;

private:
    FIELDS(Pop_Bag, PopBase)
};

// A page of the bag, with one kind of things.
class Bag_SubPage final : public BaseSubPage {
public:
    void Shown() override;
    void Hidden() override;

protected:
    void OnPageSelected() override { UpdateData(); }

private:
    void UpdateData();
    void OnCountChanged(const OnBagGoodsItemCountChangedArgs&) { UpdateData(); }

    Ref<BagGrid_4> Bag;
    InBagItemTypeEnum ItemType = InBagItemTypeEnum::Consumables;

    FIELDS(Bag_SubPage, BaseSubPage, Bag, ItemType)
};

} // namespace cafe
