#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "esports/areas/ESportsAreaTopicBorad.h"
#include "esports/training/ESportsTrainMemberSelectButton.h"
#include "goods/screens/Bottom_Bag.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

struct OnESportsMemberTrainStartArgs;

// Where an area trains: what it brings, who is at it, and the things out of the bag that make it shorter.
class Pop_ESports_Train final : public PopBase, public IESportsArea {
public:
    // Does nothing while the pop is open or about to be.
    static void Show(ESportsAreaTypeEnum areaType);
    static Pop_ESports_Train* GetOpen(); // null while it isn't

    void SetAreaType(ESportsAreaTypeEnum areaType) override;
    ESportsAreaTypeEnum CurrentSelectType() const { return m_AreaType; }
    const ESportsTrainMemberSelectButton& HandleZone() const { return *_HandleZone; }
    void RefreshUI();
    // What was used goes where it helps.
    void FlyOutOfBag(std::string_view goodsID, engine::Node& target) const;

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void FillBag();
    void OnTrainStart(const OnESportsMemberTrainStartArgs& args);
    void GotoLevelUp();

    Ref<engine::Text> m_Topic;
    Ref<ESportsAreaTopicBorad> _ESportsAreaTopicBorad;
    Ref<engine::Text> _AwardImageText;
    Ref<ESportsTrainMemberSelectButton> _HandleZone;
    Ref<PreinstallButton> m_GotoLevelUp;
    Ref<engine::Node> bagPlace_;
    Ref<Bottom_Bag> _Bag; // as long as the pop is open
    ESportsAreaTypeEnum m_AreaType = ESportsAreaTypeEnum::Nil;

    FIELDS(Pop_ESports_Train, PopBase, m_Topic, _ESportsAreaTopicBorad, _AwardImageText, _HandleZone, m_GotoLevelUp,
           bagPlace_)
};

} // namespace cafe
