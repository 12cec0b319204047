/*
 * Describes an area's effect at its level and, where the next level can train, the effect there
 * beside it. UpdateItem draws from the group that SetAreaType built, and needs its config and
 * current row to have been found.
 */
#include "esports/areas/ESportsAreaLevelUpInfoBorad.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsAreaCfgs.h"
#include "core/ExtendMethods.h"
#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(ESportsAreaLevelUpInfoBorad);

std::string ESportsAreaLevelUpInfoBorad::Effect(ESportsAreaTypeEnum areaType, const ESportsAreaCfg_Intensifys& row) {
    if (!ESportsTeamMemberTrainModel::GetCanTrain(row)) {
        // The key carries the enum name, so an area type that can't train needs a text of its own.
        return ToLanguage(Format("Club_{}_Use", engine::EnumName(areaType)));
    }
    return ToLanguage("UI_ESportsAreaBuild_LevelUpInfo_Format2",
                      ExtendMethods::ToDayHourMin(ExtendMethods::ToLong(row.traintime())), row.trainawardexp());
}

void ESportsAreaLevelUpInfoBorad::UpdateItem() {
    const ESportsAreaCfg_Intensifys* const next = _DataGroup._IntensifyNextLevelOrState;
    _Purchase->SetActive(next != nullptr);
    _LevelMax->SetActive(next == nullptr);

    // An empty corner says what it could be.
    const bool isBuilt = !ESportsAreaController::GetIsDefaultArea(_DataGroup._Config->id());
    // A default corner with a next row shows that row's effect alone, without the arrow; at the
    // highest level the current row is shown.
    _Effect_CurLv->SetText(Effect(_DataGroup._AreaType, isBuilt || next == nullptr ? *_DataGroup._Intensify : *next));
    const bool isImproved = isBuilt && next != nullptr && ESportsTeamMemberTrainModel::GetCanTrain(*next);
    _LvInfoTrans_Arrow->SetActive(isImproved);
    _LvInfoTrans_NextLv->SetActive(isImproved);
    if (isImproved) {
        _Effect_NextLv->SetText(Effect(_DataGroup._AreaType, *next));
    }
}

} // namespace cafe
