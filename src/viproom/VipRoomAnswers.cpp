/*
 * Answers what the rest of the game asks about the VIP room through api::VipRoom, by passing each
 * question on to the saved records, the running mini game or the nodes of the scene.
 */
#include "api/VipRoom.h"
#include "startup/GameDataManager.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/FuncButton_VipChallengeGame.h"
#include "viproom/games/MiniGameController.h"
#include "viproom/lottery/VipGameLotteryGetItemUserData.h"
#include "viproom/room/VIPRoomBarcounterNode.h"
#include "viproom/room/VIPRoomSceneNode.h"

namespace cafe {
namespace {

struct VipRoomAnswers final : api::VipRoom {
    static VipRoomUserData& Room() { return GameDataManager::Record<VipRoomUserData>(); }

    bool IsUnlock() const override { return Room().IsUnlock; }
    // The instance is asked only once it exists; without one, no game is running.
    bool IsMiniGameRun() const override {
        return MiniGameController::Exists() && MiniGameController::Instance().IsMiniGameRun();
    }
    int GetAlreadyNum(std::string_view goodsID) const override {
        return GameDataManager::Record<VipGameLotteryGetItemUserData>().GetAlreadyNum(goodsID);
    }
    void AddPlayGameMaxCount(int count) const override { Room().AddPlayGameMaxCount(count); }
    // False means that nothing was done with the guest, because there is no bar or it isn't
    // purchased yet; the caller still has to place him.
    bool ReceiveGuest(CustomerNode& guest) const override {
        auto* const bar = VIPRoomSceneNode::Find<VIPRoomBarcounterNode>();
        if (bar == nullptr || !bar->IsPurchased()) {
            return false;
        }
        bar->CustomerMoveArrive(guest);
        return true;
    }
    engine::Node* GameButton() const override {
        const auto* const button = FuncButton_VipChallengeGame::Instance();
        return button != nullptr ? &button->GetNode() : nullptr;
    }
};
ANSWERS(VipRoom, VipRoomAnswers);

} // namespace
} // namespace cafe
