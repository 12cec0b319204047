#pragma once

#include "goods/screens/GoodsItems.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/UIDescriptionLines.h"
#include "viproom/games/MiniGamePlayResultModel.h"

class VipGameCfg;

namespace cafe {

// The game of the day: draws it, tells about it, and leads into it and out again.
class Pop_VipRoomStartGame final : public PopBase {
public:
    static Pop_VipRoomStartGame* OpenPop(); // null without its template

    void Btn_StartGame();
    void Btn_LockAdRefresh(); // another game for a film

    void Created() override;

private:
    void Opened() override;
    void UpdateUI();
    bool IsGameStillThere() const;
    const VipGameCfg* DrawGame() const; // null: there is none
    engine::Routine ShowDraw();
    void ShowGame();
    void EnterGame(const std::string& gameID);
    void GameCallBack(const MiniGamePlayResultModel& result);
    void GiveBackPlay(); // the game couldn't be opened

    Ref<engine::Node> m_SelectGameObj, m_GameInfoObj, m_BtnGruop;
    Ref<engine::Image> m_GameIllusionImg;
    Ref<engine::Text> m_SelectGameText, m_GameNameText, m_GetItemText;
    Ref<PreinstallButton> m_StartBtn, m_AdBtnGo;
    Ref<UIDescriptionLines> m_UIDescriptionLines;
    Ref<GoodsItemsGroup> m_GoodsItems;
    const VipGameCfg* lastGame_ = nullptr; // the next draw avoids it

    FIELDS(Pop_VipRoomStartGame, PopBase, m_SelectGameObj, m_GameInfoObj, m_BtnGruop, m_GameIllusionImg,
           m_SelectGameText, m_GameNameText, m_GetItemText, m_StartBtn, m_AdBtnGo, m_UIDescriptionLines, m_GoodsItems)
};

} // namespace cafe
