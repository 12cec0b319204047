#pragma once

#include "config/ILoadable.h"
#include "config/tables/GameConstants.h"
#include "cvgame/GameSetting.pb.h"

#include <vector>

namespace cafe {

// The numbers that the whole café runs on. The file holds one record.
class GameSettings final : public ILoadable, public IPbInit, public GameConstants {
public:
    const ::GameSetting& GameSetting() const;

    void Init() override;
    bool AfterLoaded() override { return true; }
    void OnLoadFailAndNew() override {}

private:
    std::vector<::GameSetting> gameSettings_;
};

} // namespace cafe
