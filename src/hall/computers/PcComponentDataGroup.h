#pragma once

#include "hall/computers/PcComponentUserData.h"

namespace cafe {

// One model, and how it stands to the one in the café's computers.
struct PcComponentDataGroup {
    PcComponentDataGroup() = default;
    explicit PcComponentDataGroup(std::string_view rowID);
    // The model that follows a level; -1 is the installed one. Behind the last there is none.
    PcComponentDataGroup(PCComponentTypeEnum type, int level);

    bool IsEnable() const { return config != nullptr; }

    const PcComponentCfg* config = nullptr;
    const PcComponentCfg* configNextLevel = nullptr; // the one that can be bought now
    PcComponentUserDataArgs* userData = nullptr;
    PCComponentUIStateEnum _State = PCComponentUIStateEnum::Nil;
    PCComponentTypeEnum _Type = PCComponentTypeEnum::Nil;
};

} // namespace cafe
