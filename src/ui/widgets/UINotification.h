#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/text/Text.h"
#include "ui/widgets/IGoodsCell.h"

#include <deque>
#include <functional>
#include <optional>

namespace cafe {

class IGoodsCell;
class MakesWay;

// What the banner tells: a title with a line and perhaps goods, or a single line in the middle.
struct UINotificationPlayInfo {
    std::string id; // one that was ever shown never comes again; empty: each time
    std::string topic{}, content{};
    std::string centerText{};
    std::string awardID{}; // goods that are shown beside it
    std::int64_t awardCount = 0;
    std::function<bool()> isOld{}; // asked when its turn comes: the player has seen to it by then
    Callback<> onComplete{};       // it has left the screen
};

// The banner at the bottom: a new game, a delivery, somebody to hire. One after the other, over whatever is open. Its
// time stands still while a message lies there.
//
//     UIManager::Instance()->UINotification->Add({"FG_" + id, ToLanguage("UI_NewGame"), name});
class UINotification final : public GameBase {
public:
    void Add(UINotificationPlayInfo newInfo);
    void Finish(); // the one on the screen leaves now
    void ClearnAll(bool hideCurrent);
    // It covers everything, so the others wait until it has gone.
    void WaitBehind(engine::Node& cover) { cover_ = cover; }
    // While this screen is open they lie at the lower edge, as they do over a pop.
    void LieLow(engine::Node& screen) { lowScreen_ = screen; }
    // While this one is open they lie near the upper edge: all that can be tapped there is below.
    void LieHigh(engine::Node& screen) { highScreen_ = screen; }
    // While this button is on the screen they lie above it: it is tapped again and again.
    void LieAbove(engine::Node& button) { button_ = button; }

    bool IsShownNotification() const { return shown_.has_value(); }
    bool HasNeedInfo(const std::function<bool(const UINotificationPlayInfo&)>& condition,
                     bool includeDisplaying = false) const;

    void Created() override;
    void Step() override;

private:
    void Show(UINotificationPlayInfo info);
    void OnFinish();
    void FindPlace();
    IGoodsCell* AwardCell();

    Ref<engine::Animator> MainAnimator; // of the banner itself, which is hidden in between
    Ref<engine::Text> TopicText, TopicContent, CenterText;
    Ref<engine::Node> Item;   // where goods are shown,
    std::string ItemTemplate; // with a cell of this kind
    float EnterTime = 0.3F, Duration = 3, ExitTime = 0.3F;
    float lower = 92;         // so much, where they lie low
    float belowUpperEdge = 0; // where they lie high

    std::deque<UINotificationPlayInfo> infoQueue_;
    std::optional<UINotificationPlayInfo> shown_;
    double until_ = 0; // the next change
    bool isLeaving_ = false;
    Ref<engine::Node> cover_, lowScreen_, highScreen_, button_;
    Ref<MakesWay> way_; // for messages
    Vec2 home_;         // where no screen wants them elsewhere

    FIELDS(UINotification, GameBase, MainAnimator, TopicText, TopicContent, CenterText, Item, ItemTemplate, EnterTime,
           Duration, ExitTime, lower, belowUpperEdge)
};

} // namespace cafe
