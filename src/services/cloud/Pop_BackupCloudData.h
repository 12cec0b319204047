#pragma once

#include "engine/text/Text.h"
#include "platform/login/LoginGame.h"
#include "ui/PopBase.h"

namespace cafe {

// Puts a copy of the game into the cloud, once a day.
class Pop_BackupCloudData final : public PopBase {
public:
    static Pop_BackupCloudData* Open();

    void Opened() override;

    // ---- its buttons
    void Btn_BackupCloudData();
    void Btn_CopyID();

private:
    void UpdateUI();
    void LookForInterrupted();
    void CopyWasSeen(const CosResult& result, std::int64_t now);
    void Chosen(const CosResult& result);
    void PutData(std::int64_t now);
    void GameEnds();
    static std::string BeginNote(std::int64_t now);
    void DataWasPut(const CosResult& result, const std::string& before, const std::string& note);

    Ref<engine::Text> m_UserID, m_BackTime, m_BackVip, m_TipText;
    Ref<engine::Node> m_VipIcon, m_NotBackTxt, m_BackBtn;
    bool isPutting_ = false;

    FIELDS(Pop_BackupCloudData, PopBase, m_UserID, m_BackTime, m_BackVip, m_TipText, m_VipIcon, m_NotBackTxt, m_BackBtn,
           Btn_BackupCloudData, Btn_CopyID)
};

} // namespace cafe
