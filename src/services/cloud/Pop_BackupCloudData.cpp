#include "services/cloud/Pop_BackupCloudData.h"

#include "api/Goods.h"
#include "api/Program.h"
#include "config/LanguageManager.h"
#include "core/KeyValueTools.h"
#include "core/Saturating.h"
#include "engine/templates/ComponentType.h"
#include "platform/Tools.h"
#include "platform/cloud/FolderCloud.h"
#include "services/cloud/BackupNote.h"
#include "services/cloud/CosAdapter.h"
#include "services/cloud/Pop_CheckCloudData.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/UserDataModel.h"
#include "startup/saves/ZipUserData.h"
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
    LookForInterrupted();
    UpdateUI();
}

// The program has ended in the middle of a backup. Whether it arrived all the same, only the copy can tell; until then
// the player may try again today.
void Pop_BackupCloudData::LookForInterrupted() {
    const std::string begun = KeyValueTools::GetString(kBegun);
    if (isPutting_ || begun.empty()) {
        return;
    }
    if (Player().beginBackupInfo == begun) {
        Player().beginBackupInfo.clear();
        Player().SaveData();
    }
    // A minute each for the old copy, for the new one, and for a program that was closed meanwhile.
    constexpr std::int64_t kLongest = 180;
    std::int64_t now = 0;
    const bool isOver = GameDataManager::GetServerTimeStamp(now) && Minus(now, BackupNote::TimeOf(begun)) > kLongest;
    CosAdapter::Instance().LookAtData({this, [this, begun, isOver](const CosResult& result) {
                                           UserDataModel copy;
                                           if (result.type == CosResult::Suc) {
                                               copy.FromJson(ZipUserData::FetchedRecord("UserDataModel"));
                                           }
                                           if (copy.beginBackupInfo == begun) {
                                               BackupNote::Begin(Player(), begun);
                                               DataWasPut(result, "", begun);
                                           } else if (isOver || result.type == CosResult::NetWorkError) {
                                               KeyValueTools::Delete(kBegun); // or he would wait here each time
                                           }
                                       }});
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
    // A later day was noted under a clock that was ahead.
    const bool mayBackup = time < 1 || Tools::GetTotalDay(true) != Tools::GetDayFormTimeStamp(time);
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
    isPutting_ = true;
    Moments::Of(Moment::Keep).Add(this, &Pop_BackupCloudData::GameEnds);
    m_BackBtn->SetActive(false);
    CosAdapter::Instance().LookAtData({this, [this, now](const CosResult& result) { CopyWasSeen(result, now); }});
}

// What lies there may be all that is left of another game: somebody else plays here now, or nobody could see that copy
// when this game began.
void Pop_BackupCloudData::CopyWasSeen(const CosResult& result, std::int64_t now) {
    if (result.type == CosResult::NetWorkError) {
        DataWasPut(result, Player().beginBackupInfo, "");
        return;
    }
    if (result.type == CosResult::Fail) {
        PutData(now);
        return;
    }
    UserDataModel copy;
    // Read as the storage's last look will read it. One that can't be read has no note.
    copy.FromJson(ZipUserData::RecordIn(ZipUserData::getCloudDataPath() / ZipUserData::getCloudDataSaveFileName,
                                        "UserDataModel"));
    if (BackupNote::MayReplace(copy)) {
        BackupNote::LetReplace(copy); // also after the next one, which may not arrive
        PutData(now);
        return;
    }
    isPutting_ = false;
    Close();
    Pop_CheckCloudData::AskFor(copy, {this, &Pop_BackupCloudData::Chosen});
}

void Pop_BackupCloudData::Chosen(const CosResult& result) {
    if (result.type == CosResult::Suc) {
        api::Program::Get().ReStartGame();
    } else {
        Open();
    }
}

void Pop_BackupCloudData::PutData(std::int64_t now) {
    const std::string before = Player().beginBackupInfo;
    // Asked before the new note: a copy that can't be read may only go while it is the latest that he knows.
    const CloudBridge::MayReplace mayReplace = BackupNote::WhatMayBeReplaced();
    const std::string note = BeginNote(now);
    CosAdapter::Instance().PutData(
        mayReplace, {this, [this, before, note](const CosResult& result) { DataWasPut(result, before, note); }});
}

std::string Pop_BackupCloudData::BeginNote(std::int64_t now) {
    const std::string note = BackupNote::Write(now, api::Goods::Get().GetGoodsCount(kMembers));
    BackupNote::Begin(Player(), note); // the copy brings it along
    Player().SaveData();
    BackupNote::LetReplace(Player());
    KeyValueTools::SetString(kBegun, note);
    return note;
}

// Nobody will hear what the storage answers. What is still to be done for the backup goes on without the game.
void Pop_BackupCloudData::GameEnds() {
    std::int64_t now = 0;
    if (!isPutting_ || FolderCloud::IsCopying() || !GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const CloudBridge::MayReplace mayReplace = BackupNote::WhatMayBeReplaced();
    const std::string begun = KeyValueTools::GetString(kBegun);
    if (begun.empty() || begun != Player().beginBackupInfo) {
        BeginNote(now);
    }
    CosAdapter::PutLast(mayReplace);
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
