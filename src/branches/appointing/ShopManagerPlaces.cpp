/*
 * Edits the list of placings, in which an entry ties a manager to a floor of a city. The changes
 * check first, then edit, then save, so a refused one leaves the record untouched. Callers count
 * cities by number, but the record holds their names.
 */
#include "branches/appointing/ShopManagerPlaces.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"

namespace cafe {

using ExtendMethods::ToLanguage;
using Managers = SubbranchShopManagerUtility;

bool ShopManagerPlaces::Appoint(std::string_view id, int city, int floor) {
    SubbranchShopManagerUserData& staff = Managers::User();
    if (!staff.HasShopManagerByID(id) || Managers::GetUsing(id) != nullptr) {
        return false;
    }
    const std::string cityName(Subbranch::CityName(city));
    // Clears the floor before the new entry goes in, so that it can't have two. Whoever loses his
    // entry here counts as free again.
    std::erase_if(staff.placing, [&](const Placing& each) { return each.city == cityName && each.floor == floor; });
    staff.placing.push_back({.city = cityName, .floor = floor, .id = std::string(id)});
    staff.SaveData();
    return true;
}

bool ShopManagerPlaces::Replace(std::string_view id, std::string_view nextID) {
    SubbranchShopManagerUserData& staff = Managers::User();
    const auto placing = std::ranges::find(staff.placing, id, &Placing::id);
    if (placing == staff.placing.end() || !staff.HasShopManagerByID(nextID) || Managers::GetUsing(nextID) != nullptr) {
        return false;
    }
    // City and floor stay in the entry and pass to the other one. Naming the same manager twice is
    // refused above, since he has a floor.
    placing->id = nextID;
    staff.SaveData();
    return true;
}

bool ShopManagerPlaces::Dismiss(std::string_view id) {
    SubbranchShopManagerUserData& staff = Managers::User();
    if (std::erase_if(staff.placing, [&](const Placing& each) { return each.id == id; }) == 0) {
        return false;
    }
    staff.SaveData();
    return true;
}

std::string ShopManagerPlaces::GetWorkingText(const Placing& placing) {
    return ToLanguage("UI_Button_Working_Format1", ToLanguage(placing.city));
}

std::string ShopManagerPlaces::GetStorefrontID(int city, int floor) {
    const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
    return data != nullptr ? data->id : "";
}

} // namespace cafe
