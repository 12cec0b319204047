#pragma once

#include "core/Singleton.h"

#include <any>
#include <unordered_map>

namespace cafe {

enum class EventCenterName {
    PlayVideoName = 0,
    PlayInterstitialName = 1,
    RewardComplete = 2,
    RewardClose = 3,
    InterstitialClose = 4,
    AdClose = 5,
    PlayAd = 6,
    UserInfo = 7,
    LoginOut = 8,
    SwitchAccount = 9,
    IDFA = 10,
};
BOOST_DESCRIBE_ENUM(EventCenterName, PlayVideoName, PlayInterstitialName, RewardComplete, RewardClose,
                    InterstitialClose, AdClose, PlayAd, UserInfo, LoginOut, SwitchAccount, IDFA)

// News by name, with whatever belongs to them: those of adverts and logins, and small ones between features.
//
//     EventCenter::AddEvent(this, "APPPause", {this, &HallIncome::Paused});    void Paused(const std::any& args);
//     EventCenter::SendEvent("APPPause", true);                                std::any_cast<bool>(args)
class EventCenter final : public Singleton<EventCenter> {
public:
    static constexpr bool kOutlivesGame = true;

    using Action = Callback<const std::any&>;

    // Twice the same is heard twice.
    static void AddEvent(const Object* regTaget, std::string_view name, Action action);
    // The only one from now on, whoever listened before.
    static void SetEvent(const Object* regTaget, std::string_view name, Action action);
    // All that this owner has under any name.
    static void RemoveEvent(const Object* regTaget);
    // In the order in which they came; who joins meanwhile still hears it.
    static void SendEvent(std::string_view name, const std::any& args = {});
    // Texts of any kind arrive as std::string.
    template <class Text>
    requires std::is_convertible_v<const Text&, std::string_view>
    static void SendEvent(std::string_view name, const Text& text) {
        SendEvent(name, std::any(std::string(std::string_view(text))));
    }

    static void AddEvent(const Object* regTaget, EventCenterName name, Action action) {
        AddEvent(regTaget, engine::EnumName(name), std::move(action));
    }
    static void SetEvent(const Object* regTaget, EventCenterName name, Action action) {
        SetEvent(regTaget, engine::EnumName(name), std::move(action));
    }
    template <class... Args>
    static void SendEvent(EventCenterName name, const Args&... args) {
        SendEvent(engine::EnumName(name), args...);
    }

private:
    struct EventStruct {
        Ref<const Object> regTaget;
        Action action; // none: to be taken out
    };
    struct Event {
        std::vector<EventStruct> list;
        int sending = 0; // calls under way; places stay as they are until the last one is over
    };
    static void Remove(Event& event, const std::function<bool(const EventStruct&)>& condition);

    std::unordered_map<std::string, Event> notifyDic_;
};

} // namespace cafe
