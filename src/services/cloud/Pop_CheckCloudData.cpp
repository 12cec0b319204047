#include "services/cloud/Pop_CheckCloudData.h"

#include "engine/templates/ComponentType.h"
#include "services/cloud/BackupNote.h"
#include "services/cloud/CosAdapter.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/UserDataModel.h"
#include "startup/saves/ZipUserData.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_CheckCloudData);

Pop_CheckCloudData* Pop_CheckCloudData::Open() {
    return PopManager::Instance().Open<Pop_CheckCloudData>(PopName::Pop_CheckCloudData);
}

void Pop_CheckCloudData::Ask(CloudCheck::Answer answer) {
    const bool hasGame = GameDataManager::IsInit() || GameDataManager::HasData(); // a new one isn't saved at once
    if (!hasGame) {
        answer({CosResult::Suc, ""});
        return;
    }
    CosAdapter::Instance().LookAtData({[answer](const CosResult& result) {
        UserDataModel copy;
        if (result.type == CosResult::Suc && copy.FromJson(ZipUserData::FetchedRecord("UserDataModel"))) {
            AskFor(copy, answer);
        } else {
            answer({CosResult::NetWorkError, result.msg});
        }
    }});
}

void Pop_CheckCloudData::AskFor(const UserDataModel& copy, CloudCheck::Answer answer) {
    Pop_CheckCloudData* const pop = Open();
    if (pop == nullptr) {
        answer({CosResult::NetWorkError, ""});
        return;
    }
    pop->Show(copy);
    pop->OnSelectCallBack = {[answer, copy](int choice) {
        SLTools::AwaitGame(choice == CloudData);
        if (choice == NewGame) {
            BackupNote::LetReplace(copy);
        }
        answer({choice == CloudData ? CosResult::Suc : CosResult::Fail, ""});
    }};
}

void Pop_CheckCloudData::Show(const UserDataModel& copy) {
    const BackupNote here = BackupNote::OfThisGame();
    hereTime_->SetText(here.TimeText());
    hereMembers_->SetText(here.members);
    const std::optional<BackupNote> note = BackupNote::LatestOf(copy);
    m_CloudDataTime->SetText(note ? note->TimeText() : "-");
    m_CloudDataVip->SetText(note ? note->members : "-");
}

void Pop_CheckCloudData::Select(Choice choice) {
    const Callback<int> select = std::exchange(OnSelectCallBack, {});
    Close();
    select(choice);
}

} // namespace cafe
