#pragma once

#include "engine/text/Text.h"
#include "platform/login/LoginGame.h"
#include "ui/PopBase.h"

namespace cafe {

struct UserDataModel;

// There is a game here and another in the cloud: the player says which one he wants.
class Pop_CheckCloudData final : public PopBase {
public:
    static Pop_CheckCloudData* Open();
    // Looks at the copy, and asks him. `Suc`: it may take the place of what is here, as it may where there is nothing;
    // `Fail`: he keeps his game; `NetWorkError`: the copy can't be had.
    static void Ask(CloudCheck::Answer answer);
    // The same for a copy that was looked at already.
    static void AskFor(const UserDataModel& copy, CloudCheck::Answer answer);

    enum Choice { NewGame = 1, CloudData = 2 };
    Callback<int> OnSelectCallBack;

    // ---- its buttons
    void Btn_NewGame() { Select(NewGame); }
    void Btn_GetCloudData() { Select(CloudData); }

private:
    void Show(const UserDataModel& copy);
    void Select(Choice choice);

    Ref<engine::Text> m_CloudDataTime, m_CloudDataVip;
    Ref<engine::Text> hereTime_, hereMembers_;

    FIELDS(Pop_CheckCloudData, PopBase, m_CloudDataTime, m_CloudDataVip, hereTime_, hereMembers_, Btn_NewGame,
           Btn_GetCloudData)
};

} // namespace cafe
