/*
 * Merges the player into the list of rivals and writes the result into the rows found below the
 * node. The scores and the place come from the controller and the rivals' names from the game's
 * settings, matched by index. Everything is read again at each UpdateUI, so nothing but the row
 * pointers is kept.
 */
#include "hall/computers/StackPop_RankingList.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCRunScoreController.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(StackPop_RankingList);

void StackPop_RankingList::Validate() {
    StackPopBase::Validate();
    rows_ = GetNode().GetAllBelow<RankingItem>(true);
}

void StackPop_RankingList::UpdateUI() {
    const PCRunScoreController& scores = PCRunScoreController::Instance();
    const auto& names = GameDataManager::GameSetting().targetsbarname();
    const std::vector<std::int64_t>& rivals = scores.GetTargetsRankScore();
    // A rival needs both a score and a name, so the shorter list decides. With 5 of each there are
    // 6 cafés, ours included.
    const int cafes = std::min(static_cast<int>(rivals.size()), names.size()) + 1;
    const int place = scores.GetPlayerRankIndex();

    int index = 0;
    for (RankingItem* const row : rows_) {
        // Rows below the player move down by one. At place 2, rows 0 and 1 show rivals 0 and 1,
        // row 2 the player and row 3 rival 2.
        const int rival = index < place ? index : index - 1;
        row->GetNode().SetActive(index < cafes);
        const std::string placeText = ToLanguage(Format("UI_Ranking_Prefix_{}", index + 1));
        if (index == place) {
            // Rows beyond the last café are hidden above and left unfilled here, which keeps the
            // index inside names and rivals.
            row->SetItem(placeText, GameDataManager::Record<UserDataModel>().Name, scores.GetMyScore(), true);
        } else if (rival < cafes - 1) {
            row->SetItem(placeText, ToLanguage(names[rival]), rivals[static_cast<std::size_t>(rival)], false);
        }
        ++index;
    }
    m_AverageScore->SetText(ToLanguage("UI_Ranklist_AverageScore_Format1", scores.GetAverageScore()));
    m_ScoreText->SetText(ToLanguage("UI_Ranking_ScoreFormat1", scores.GetMyScore()));
    // Places count from 0: with five rows, place 4 reads as 5, while place 5 has no row and gets
    // the other text.
    m_RankOrderText->SetText(place < std::ssize(rows_) ? ToLanguage("UI_Ranking_RankOrderIn1_5_Format1", place + 1)
                                                       : ToLanguage("UI_Ranking_RankOrderOut_Format1"));
}

} // namespace cafe
