#include "services/cloud/Pop_BackupCloudData.h"

#include "api/Goods.h"
#include "config/LanguageManager.h"
#include "core/KeyValueTools.h"
#include "engine/templates/ComponentType.h"
#include "platform/Tools.h"
#include "services/cloud/BackupNote.h"
#include "services/cloud/CosAdapter.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_BackupCloudData);

namespace {

constexpr std::string_view kMembers = "goods_vip";
// On this device only: the note of a backup for as long as nobody knows how it ends.
constexpr std::string_view kBegun = "BackupBegun";

UserDataModel& Player() {
    return GameDataManager::Record<UserDataModel>();
}

} // namespace

Pop_BackupCloudData* Pop_BackupCloudData::Open() {
    return PopManager::Instance().Open<Pop_BackupCloudData>(PopName::Pop_BackupCloudData);
}

void Pop_BackupCloudData::Opened() {
    PopBase::Opened();
    ForgetInterrupted();
    UpdateUI();
}

// The program has ended in the middle of a backup. It may not have arrived, so the player may try again today.
void Pop_BackupCloudData::ForgetInterrupted() {
    const std::string begun = KeyValueTools::GetString(kBegun);
    if (isPutting_ || begun.empty()) {
        return;
    }
    if (Player().beginBackupInfo == begun) {
        Player().beginBackupInfo.clear();
        Player().SaveData();
    }
    KeyValueTools::Delete(kBegun);
}

void Pop_BackupCloudData::UpdateUI() {
    if (const UserInfo* const user = AppLogin::userInfo()) {
        m_UserID->SetText(user->UnionID);
    }
    const std::optional<BackupNote> note = BackupNote::LatestOf(Player());
    const std::string none = ExtendMethods::ToLanguage("还未备份");
    m_BackTime->SetText(note ? note->TimeText() : none);
    m_BackVip->SetText(note ? note->members : none);
    m_BackVip->GetNode().SetActive(note.has_value());
    m_VipIcon->SetActive(note.has_value());
    m_NotBackTxt->SetActive(!note);

    const std::int64_t time = note ? note->LocalTime() : 0;
    const bool mayBackup = time < 1 || Tools::GetTotalDay(true) > Tools::GetDayFormTimeStamp(time);
    m_BackBtn->SetActive(mayBackup && !isPutting_);
    m_TipText->GetNode().SetActive(!mayBackup);
}

void Pop_BackupCloudData::Btn_BackupCloudData() {
    std::int64_t now = 0;
    if (isPutting_) {
        return;
    }
    if (!GameDataManager::GetServerTimeStamp(now)) { // the day of the next one hangs on it
        UIManager::Refuse("网络错误");
        return;
    }
    const std::string before = Player().beginBackupInfo;
    const std::string note = BackupNote::Write(now, api::Goods::Get().GetGoodsCount(kMembers));
    Player().beginBackupInfo = note; // the copy brings it along
    Player().SaveData();
    KeyValueTools::SetString(kBegun, note);
    isPutting_ = true;
    m_BackBtn->SetActive(false);
    CosAdapter::Instance().PutData(
        {this, [this, before, note](const CosResult& result) { DataWasPut(result, before, note); }});
}

void Pop_BackupCloudData::DataWasPut(const CosResult& result, const std::string& before, const std::string& note) {
    isPutting_ = false;
    KeyValueTools::Delete(kBegun);
    if (result.type == CosResult::Suc) {
        GameDataManager::SetHasCheckCloudData(true);
        Player().sucBackupInfo = note;
    } else {
        Log::w("==" + result.msg);
        Player().beginBackupInfo = before;
        UIManager::Refuse("存档备份失败!");
    }
    Player().SaveData();
    UpdateUI();
}

void Pop_BackupCloudData::Btn_CopyID() {
    Tools::CopyToClipboard(m_UserID->GetText());
    UIManager::ShowMessageCenter("用户ID已拷贝到剪切板", 1.5F);
}

} // namespace cafe
