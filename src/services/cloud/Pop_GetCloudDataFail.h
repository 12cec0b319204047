#pragma once

#include "engine/text/Text.h"
#include "ui/PopBase.h"

namespace cafe {

// The copy in the cloud can't be had just now. The game on this device is as it was, and closing the pop goes on with
// it.
class Pop_GetCloudDataFail final : public PopBase {
public:
    static Pop_GetCloudDataFail* Open();
    // One of the two is called when the player has chosen.
    static void Open(Callback<> retry, Callback<> leave);

    Callback<> OnReTry, OnLeave;

    // ---- its buttons
    void Btn_ReTry();
    void Btn_CopyID();

protected:
    void Opened() override;
    void Closed() override;

private:
    Ref<engine::Text> m_UserID;
    Ref<engine::Node> m_CopyBtn;

    FIELDS(Pop_GetCloudDataFail, PopBase, m_UserID, m_CopyBtn, Btn_ReTry, Btn_CopyID)
};

} // namespace cafe
