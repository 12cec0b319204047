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
        const std::string player = result.type == CosResult::Suc ? ZipUserData::FetchedRecord("UserDataModel") : "";
        Pop_CheckCloudData* const pop = player.empty() ? nullptr : Open();
        if (pop == nullptr) {
            answer({CosResult::NetWorkError, result.msg});
            return;
        }
        pop->Show(player);
        pop->OnSelectCallBack = {[answer](int choice) {
            SLTools::AwaitGame(choice == CloudData);
            answer({choice == CloudData ? CosResult::Suc : CosResult::Fail, ""});
        }};
    }});
}

void Pop_CheckCloudData::Show(const std::string& fetchedPlayer) {
    const BackupNote here = BackupNote::OfThisGame();
    hereTime_->SetText(here.TimeText());
    hereMembers_->SetText(here.members);
    UserDataModel game;
    game.FromJson(fetchedPlayer);
    const std::optional<BackupNote> note = BackupNote::LatestOf(game);
    m_CloudDataTime->SetText(note ? note->TimeText() : "-");
    m_CloudDataVip->SetText(note ? note->members : "-");
}

void Pop_CheckCloudData::Select(Choice choice) {
    const Callback<int> select = std::exchange(OnSelectCallBack, {});
    Close();
    select(choice);
}

} // namespace cafe
