#pragma once

#include "esports/training/ESports_Train_SelectMember_MembersItem.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// Who shall train in the area of the pop below.
class StackPop_ESports_Train_SelectMember final : public StackPopBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override;
    const ESports_Train_SelectMember_MembersItem& FirstMember() const { return *members_.front(); }

    PopName ParentPop() const override { return PopName::Pop_ESports_Train; }

protected:
    void Opened() override;

private:
    std::vector<Ref<ESports_Train_SelectMember_MembersItem>> members_; // one for each of the team

    FIELDS(StackPop_ESports_Train_SelectMember, StackPopBase, members_)
};

} // namespace cafe
