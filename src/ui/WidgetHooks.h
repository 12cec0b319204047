#pragma once

#include "core/Singleton.h"

#include <functional>

namespace cafe {

// What widgets have to know of features that stand above them. Each feature fills in its own answer; without one the
// answer is no, or nothing.
class WidgetHooks final : public Singleton<WidgetHooks> {
public:
    std::function<std::int64_t(std::string_view goodsID)> getGoodsCount; // in the player's bag

    // Something was finished, and its award isn't taken yet.
    std::function<bool(std::string_view missionID)> isMissionClaimable; // one of today's
    std::function<bool(std::string_view achievementID)> isAchievementClaimable;
    std::function<bool(std::string_view decID)> isDelivered; // the player owns it, and it isn't on its way any more

    std::function<bool()> offersNotifications; // the player may still turn them on

    // `WidgetHooks::Ask(&WidgetHooks::getGoodsCount, "goods_vip")`
    template <class Answer, class... Asked>
    static Answer Ask(std::function<Answer(Asked...)> WidgetHooks::*question, std::type_identity_t<Asked>... about) {
        const auto& answer = Instance().*question;
        return answer ? answer(about...) : Answer{};
    }
};

// A cell that shows so many of some goods. The goods' own widgets are such cells; others find it on their node.
class IGoodsCell {
public:
    virtual void SetGoods(std::string_view goodsID, std::int64_t count) = 0;

protected:
    ~IGoodsCell() = default;
};

} // namespace cafe
