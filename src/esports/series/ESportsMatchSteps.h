#pragma once

#include "goods/Goods.h"
#include "goods/conditions/DefaultConditioin.h"

#include <vector>

class ESportsMatchCfg;
class ESportsMatchCfg_Matches;

namespace cafe {

// What a series asks for and consists of. Its steps are counted from 1 and played in that order. Where the table leaves
// a number out, the next one follows.
struct ESportsMatchSteps {
    static int MatchesCount(const ESportsMatchCfg& series);
    // A number beyond either end means the step at that end, with a warning. Null when the series has no steps.
    static const ESportsMatchCfg_Matches* FindMatch(const ESportsMatchCfg& series, int times);
    static int OrderOf(const ESportsMatchCfg& series, const ESportsMatchCfg_Matches& step);
    // The last step brings the trophy.
    static bool IsLastMatch(const ESportsMatchCfg& series, const ESportsMatchCfg_Matches& step);
    static std::vector<DefaultAward> GetAwards(const ESportsMatchCfg_Matches& step);
    // What has to be true before the team may enrol; none, one or two.
    static std::vector<DefaultConditioin> GetEnrollCondition(const ESportsMatchCfg& series);
    // What practice for it may bring, as previews show it: the first six.
    static std::vector<DefaultGoods> GetPracticePreview(const ESportsMatchCfg& series);
    // For practice: never the last step, unless it is the only one.
    static const ESportsMatchCfg_Matches* GetRandomMathcByID(const ESportsMatchCfg& series);
    // Logs what the table has wrong, once a start.
    static void Check();

    // Boards show three steps in a row, and the coming one in their middle where it can be: the first of the three.
    static int FirstOnBoard(int step, int steps);
    // Is there such a step, and a circle for each of the three? Logs a wrong number of circles.
    static bool FitsBoard(int step, std::size_t circles);
    // Between 1 and the number of steps; what lies outside is a warning.
    static int Clamp(const ESportsMatchCfg& series, int times);
};

} // namespace cafe
