/*
 * Turns a customer's id into a new role by trying a fixed list of classes in turn. A new role
 * class has to be added to that list, or its id yields null.
 */
#include "characters/customers/CustomerFactory.h"
#include "characters/special/roles/Pupils.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_BanZhuRen.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_DaoYou.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_LiuLangHan.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_MagnetMan.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_SongHuoYuan.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_Thief.h"
#include "characters/special/roles/SpecialCustomer_Overwrite_TuHao.h"
#include "characters/special/roles/Streamers.h"

namespace cafe {
namespace {

// Builds a Role just to ask its ID and drops it when that differs, so a role's constructor should
// do nothing that others notice. The first match wins: special_cus_2010, tenth in the list, is
// found after nine others were built and dropped.
template <class Role, class... Others>
std::unique_ptr<SpecialCustomer_Overwrite_Template> RoleAmong(std::string_view id) {
    if (auto role = std::make_unique<Role>(); role->ID() == id) {
        return role;
    }
    // Must be constexpr: after the last role, RoleAmong with an empty list would not compile.
    if constexpr (sizeof...(Others) > 0) {
        return RoleAmong<Others...>(id);
    } else {
        return nullptr;
    }
}

} // namespace

std::unique_ptr<SpecialCustomer_Overwrite_Template> CustomerFactory::NewSpecialCustomBehaviour(std::string_view id) {
    return RoleAmong<
        SpecialCustomer_Overwrite_Thief, SpecialCustomer_Overwrite_LiuLangHan, SpecialCustomer_Overwrite_MagnetMan,
        SpecialCustomer_Overwrite_DaoYou, SpecialCustomer_Overwrite_DaiHuoZhuBo, SpecialCustomer_Overwrite_DaiHuoZhuBo2,
        SpecialCustomer_Overwrite_SongHuoYuan, SpecialCustomer_Overwrite_TuHao, SpecialCustomer_Overwrite_BanZhuRen,
        SpecialCustomer_Overwrite_XiaoXueSheng_Nan, SpecialCustomer_Overwrite_XiaoXueSheng_Nv>(id);
}

} // namespace cafe
