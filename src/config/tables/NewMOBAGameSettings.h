#pragma once

#include "config/ILoadable.h"
#include "cvgame/NewMOBAGameSetting.pb.h"

#include <vector>

namespace cafe {

// The numbers of the matches. The file holds one record.
class NewMOBAGameSettings final : public ILoadable, public IPbInit {
public:
    const NewMOBAGameSetting& Setting() const;

    void Init() override;
    bool AfterLoaded() override { return true; }
    void OnLoadFailAndNew() override {}

private:
    std::vector<NewMOBAGameSetting> newMOBAGameSettings_;
};

} // namespace cafe
