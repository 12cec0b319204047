/*
 * Fills in one side's store, city and pictures. The texts are set directly, while the pictures
 * arrive through callbacks from LoadRes.
 */
#include "branches/contest/PKStartTopBottomInfo.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PKStartTopBottomInfo);

void PKStartTopBottomInfo::SetInfo(const std::string& store, const std::string& city, const std::string& cityIcon) {
    m_UserName->SetText(store);
    m_corvelName->SetText(city);
    // The icon is set only in the callback, so nothing after this call may count on it being
    // there.
    SubbranchFactory::LoadRes(Subbranch::ab_map, cityIcon,
                              {this, [this](const engine::Picture& icon) { m_Icon->SetPicture(&icon); }});
}

void PKStartTopBottomInfo::ShowHouse(const std::string& picture) {
    SubbranchFactory::LoadRes(Subbranch::ab_enemystore, picture,
                              {this, [this](const engine::Picture& house) { house_->SetPicture(&house); }});
}

} // namespace cafe
