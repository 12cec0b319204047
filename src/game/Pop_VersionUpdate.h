#pragma once

#include "engine/text/Text.h"
#include "platform/login/UpdateVersionHelper.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// There is a newer version of the game: what the makers say about it, and the way to its page.
class Pop_VersionUpdate final : public PopBase {
public:
    static void Show(const GetVersionInfo& info);

    void SetPop(const GetVersionInfo& info);

    void Created() override;

private:
    void OnClickButton();

    Ref<engine::Text> m_Title, m_Content;
    Ref<PreinstallButton> m_Button;

    FIELDS(Pop_VersionUpdate, PopBase, m_Title, m_Content, m_Button)
};

} // namespace cafe
