#pragma once

#include "engine/draw/Graphic.h"
#include "engine/time/Routine.h"
#include "game/FirstPlotPlayer.h"
#include "game/StartAnimPlayer.h"
#include "ui/WindowBase.h"

namespace cafe {

// The start screen: comic or title, agreement, login, and the way into the hall.
class Window_Start final : public WindowBase {
public:
    bool ClickEnabled = false; // a tap logs in

    void Open() override;
    // The player is in: loads what is missing and opens the hall. It can't be asked for twice.
    void GoMainView();

    const StartAnimPlayer* Title() const { return m_StartAnim.Get(); }
    const FirstPlotPlayer* Plot() const { return m_PlotPlayer.Get(); }

private:
    void StartAnim();
    void PlayPlot();
    void PlotClosed();
    void PlayGameEnterAnim();
    void ShowTitle(bool isShown); // nothing of it is drawn below the comic
    void ShowMsg(const std::string& text);
    void Permitted();

    void Asked(LoginType type);
    static bool CheckTimeSync();
    void Login(LoginType type);
    void LoggedIn(bool ok, const std::string& msg);

    engine::Routine LoadRes();
    engine::Routine CheckGameInitOk();
    void EnterHall();
    void MClose();
    void Btn_AgeTip();

    Ref<StartAnimPlayer> m_StartAnim;
    Ref<engine::Graphic> m_AgeImage;
    Ref<engine::Node> scene_;
    Ref<engine::Node> m_Logo, m_LogoWords; // the name as it is drawn in Chinese, and as a text in other languages
    Ref<FirstPlotPlayer> m_PlotPlayer;     // while it is on show
    bool isEntering_ = false;

    FIELDS(Window_Start, WindowBase, m_StartAnim, m_AgeImage, scene_, m_Logo, m_LogoWords, Btn_AgeTip)
};

} // namespace cafe
