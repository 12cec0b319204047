#pragma once

#include "core/Singleton.h"
#include "core/kinds/PCComponentTypeEnum.h"

#include <cstdint>
#include <vector>

class PcComponentScoreCfg;

namespace cafe {

// Tests the café's computers, and compares them with what is usual for a café with so many members.
class PCRunScoreController final : public Singleton<PCRunScoreController> {
public:
    // A new test: new scores for all, ours and the rivals'.
    void UpdateScore();
    // The score of the last test. Without one the computers are tested now.
    std::int64_t GetTotalScore();
    // What one part adds, drawn anew each time.
    static std::int64_t GetTotalScore(PCComponentTypeEnum type);
    static std::int64_t GetMyScore();
    std::int64_t GetAverageScore() const; // of the other cafés

    const std::vector<std::int64_t>& GetTargetsRankScore() const;
    // How many rivals are ahead; they stand in their order.
    int GetPlayerRankIndex() const;

    // Null: no table says what is usual.
    const PcComponentScoreCfg* GetCurrentScoreCfg() const;
    bool GetIsDeBuff(); // the computers are slower than that

    Listeners<> onScoreUpdate;

private:
    friend class Singleton<PCRunScoreController>;
    PCRunScoreController() = default;
    void SetUpdateTargetsScore();

    bool isTesting_ = false;
};

} // namespace cafe
