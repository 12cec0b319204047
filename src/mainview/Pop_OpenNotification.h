#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Asks the player to allow notifications, and thanks him once with a present.
class Pop_OpenNotification final : public PopBase {
public:
    // Once, for saying yes, here or in the settings.
    static void GivePresent();

    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void GoToSetting();
    void CameBack();

    Ref<GoodsItemsGroup> m_Goods;
    Ref<PreinstallButton> m_Button;
    bool isGoingToSetting_ = false;

    FIELDS(Pop_OpenNotification, PopBase, m_Goods, m_Button)
};

} // namespace cafe
