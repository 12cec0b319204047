#pragma once

#include <cstdint>
#include <string>

// Records of the club and its matches.
namespace cafe {

enum class ESportsAreaTypeEnum;

// ---- areas

struct OnESportsAreaLevelUpArgs { // within its state
    ESportsAreaTypeEnum _DecType{};
    int _CurLevel = 0;
};
struct OnESportsAreaChangedArgs { // to its next state
    ESportsAreaTypeEnum _DecType{};
    std::string _CurAreaID;
};

// ---- the team

struct OnESportsMemberTrainStartArgs {
    std::string MemberID;
    ESportsAreaTypeEnum AreaType{};
};
struct OnESportsMemberTrainCompleteArgs { // the award was claimed
    std::string MemberID;
    ESportsAreaTypeEnum AreaType{};
    std::int64_t expAwardsCount = 0;
};
struct OnESportsMemberLvUpArgs {
    std::string id;
    int level = 0;
};

// ---- matches

enum class ESportsMatchGameStateEnum {
    Null = 0,
    MOBAStart = 5,
    TacticsReady = 10,
    TacticsPlaying = 20,
    GameRunning = 30,
    GameOver = 40,
    GameWin = 50,
    GameFail = 60,
};

struct OnESportsMatchEnrollArgs {
    std::string MatchID;
};
struct OnESportsGameChangeStateArgs {
    ESportsMatchGameStateEnum _ESportsMatchGameState = ESportsMatchGameStateEnum::Null;
};
struct OnESportsMatchCompleteArgs { // it was won
    std::string MatchID;
    bool IsCompleteAll = false; // it was the last of its series
    bool PlayerIsWinner = false;
};

} // namespace cafe
