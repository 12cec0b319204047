/*
 * Declares a common base that holds the model's data, and three boards that each draw their share
 * of it in UpdateItem. Whoever shows a model calls SetID or SetData. The boards don't listen for
 * later changes; the button board draws itself again after its own purchase, when the check panel
 * closes.
 */
#pragma once

#include "goods/screens/GoodsItems.h"
#include "hall/computers/PcComponentDataGroup.h"
#include "ui/StackPopBase.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// One of the three boards below a model.
class PCComonentInfoBorad : public GameBase {
public:
    void SetID(std::string_view rowID) { SetData(PcComponentDataGroup(rowID)); }
    void SetData(const PcComponentDataGroup& dataGroup);
    virtual void UpdateItem() = 0;

protected:
    // True also means that data_.config is set, as both constructors of the group give NeedBuy
    // only to a model found in the table. The boards read config behind this test without a null
    // check.
    bool IsForSale() const { return data_._State == PCComponentUIStateEnum::NeedBuy; }

    PcComponentDataGroup data_;

    FIELDS(PCComonentInfoBorad, GameBase)
};

// What the model asks of the café.
class PCComonentConditionAreaInfoBorad final : public PCComonentInfoBorad {
public:
    void UpdateItem() override;

private:
    Ref<UIDescriptionLines> _Affect;

    FIELDS(PCComonentConditionAreaInfoBorad, PCComonentInfoBorad, _Affect)
};

// What the model costs besides coins.
class PCComonentConsumeAreaInfoBorad final : public PCComonentInfoBorad {
public:
    void UpdateItem() override;

private:
    Ref<GoodsItemsGroup> _AbleConsumes;

    FIELDS(PCComonentConsumeAreaInfoBorad, PCComonentInfoBorad, _AbleConsumes)
};

// Buys the model, or says why there is nothing to buy.
class PCComonentButtonAreaInfoBorad final : public PCComonentInfoBorad {
public:
    void UpdateItem() override;

    void Created() override;
    void Shown() override;

    Ref<PreinstallButton> _PurchaseButton;

private:
    void OfferFilm(bool hasShare);
    void OnClickButton();
    void OnClick_FixCoinButton();
    void Buy(const std::string& rowID, bool withFilm);
    void OpenCheckPannel(const std::string& rowID);
    void OnCheckPanel();

    Ref<DisplayObjectGroup> _DiffStyle; // "Able" and "Disable"
    Ref<engine::Text> _DisableText;
    Ref<engine::Text> score_;
    Ref<PreinstallButton> m_FixCoinButton;
    // Closed after a successful purchase, before the check panel opens.
    Ref<StackPopBase> _BasePop;

    FIELDS(PCComonentButtonAreaInfoBorad, PCComonentInfoBorad, _PurchaseButton, _DiffStyle, _DisableText, score_,
           m_FixCoinButton, _BasePop)
};

} // namespace cafe
