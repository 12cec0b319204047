/*
 * Fills the head of a shop pop from a configuration record found by id. Each SetID stores the id,
 * looks it up in its own table and hands the result, which may be null, to the shared template
 * Show, which writes into whichever widgets are set.
 */
#include "hall/shop/InfoBorads.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(HalldecInfoBorad);
COMPONENT(PCGameInfoBorad);

template <class Config>
bool ShopInfoBorad::Show(const Config* config) {
    if (config == nullptr) {
        LLog::e("", "Stack pop Null Data");
        return false;
    }
    if (_IconName) {
        _IconName->SetText(ExtendMethods::ToLanguage(config->nameid()));
    }
    if (_IconIntroduce) {
        _IconIntroduce->SetText(ExtendMethods::ToLanguage(config->descriptionid()));
    }
    if (_Icon) {
        _Icon->SetPicture(GameFactoryManager::LoadIcon(config->itemicon()));
    }
    return true;
}

void HalldecInfoBorad::SetID(std::string_view targetID) {
    _ReadID = targetID;
    const HallDecorateCfg* const piece = GameDataManager::HallDecoratCfgs().FindConfig(targetID);
    // Show comes first because it returns false for a null record, so piece is dereferenced only
    // when it exists.
    if (Show(piece) && place_) {
        place_->Show(*piece);
    }
}

void PCGameInfoBorad::SetID(std::string_view id) {
    _ReadID = id;
    Show(GameDataManager::PcGameCfgs().FindConfig(id));
}

} // namespace cafe
