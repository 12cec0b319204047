#pragma once

#include "HallPlayer.h"

#include "core/kinds/PCComponentTypeEnum.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/computers/PCComponentController.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"

namespace cafe {

// A player whom no new guest interrupts.
struct ComputersPlayer : HallPlayer {
    ComputersPlayer() { Do("cause regulars"); }

    void Play(std::initializer_list<const char*> lines) const {
        for (const char* const line : lines) {
            Do(line);
        }
    }
    static std::int64_t Count(std::string_view id) { return GoodsBagUtility::GetGoods(id).GetGoodsCount(); }
    void Hold(const std::string& id, std::int64_t count) const {
        if (count != Count(id)) {
            Do(Format("goods {} {:+}", id, count - Count(id)));
        }
    }
    void OpenComputers(int members = 60) const {
        Hold("goods_vip", members);
        Play({"step 0.1", "enter"});
        PopManager::Instance().ClearProcess(true); // the news of so many members
        Play({"step 0.1", "tap Computers", "await Pop_PCLevelUp", "step 0.4"});
    }
    void SitOutFilm() const {
        Do("step 0.1");
        for (int i = 0; i < 60 && Has("FilmScreen"); ++i) {
            Do("step 1");
        }
        Do("step 0.5"); // the reward comes a moment later
    }
    static int Level(PCComponentTypeEnum type) { return PCComponentController::GetLevel(type); }
};

} // namespace cafe
