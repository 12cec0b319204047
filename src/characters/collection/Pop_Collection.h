#pragma once

#include "characters/collection/CollectionInfoBoard.h"
#include "characters/collection/Collection_SubPage_1.h"
#include "characters/collection/Collection_SubPage_2.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/FuncButton.h"

namespace cafe {

// All guests that there are, and the trophies that the team has won.
class Pop_Collection final : public PopBase {
public:
    Ref<Collection_SubPage_1> _Page_1;
    Ref<Collection_SubPage_2> _Page_2;

    FIELDS(Pop_Collection, PopBase, _Page_1, _Page_2)
};

// One guest of the collection.
class StackPop_Collection final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Any; }
    void SetID(std::string_view targetID) { m_CollectionInfoBoard->SetID(targetID); }

private:
    Ref<CollectionInfoBoard> m_CollectionInfoBoard;

    FIELDS(StackPop_Collection, StackPopBase, m_CollectionInfoBoard)
};

// The button that opens the collection.
class FuncButton_Collects final : public FuncButton<FuncButton_Collects> {
protected:
    void OnClickButton() override;

    FIELDS(FuncButton_Collects, BaseFuncButton)
};

} // namespace cafe
