#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "goods/screens/AwardButton.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/redpoint/BaseRedPointReceiver.h"
#include "ui/widgets/UIProgressBar.h"

namespace cafe {

// The states of a goal, in the order in which the lists show them.
enum class GoalState { Claimable, Running, Claimed };

// `goal` is the record of a daily mission or an achievement.
template <class Record>
GoalState StateOfGoal(Record& goal) {
    if (goal.HasClaimAward) {
        return GoalState::Claimed;
    }
    return goal.CheckProgress() ? GoalState::Claimable : GoalState::Running;
}

// The row of a daily mission or an achievement: what it asks, how far it has come, what it gives. Its data is the
// goal's id, for a day's missions are replaced at midnight, whoever looks at them.
class GoalRow : public GameBase, public IScrollViewItem {
public:
    void UpdateItem(int index, const std::any& data) override;

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    struct Look {
        std::string topic;
        std::string picture;
        std::string_view medal{}; // that it lies on, where there are several
        std::int64_t progress = 0, target = 0;
        bool isBigNumber = false;
        std::vector<std::string> awards;
        GoalState state = GoalState::Running;
        std::string_view buttonText;
    };

    virtual std::optional<Look> GetLook(const std::string& id) const = 0; // none: there is no such goal now
    virtual bool Claim(const std::string& id) const = 0;
    void OnProgress(std::string_view id);

private:
    void Redraw();
    void OnClickAward();

    Ref<engine::Text> _Topic, _TextBonus;
    Ref<AwardButton> _AwardButton;
    Ref<UIProgressBar> _Progress;
    Ref<BaseRedPointReceiver> _RedPoint;
    Ref<engine::Image> picture_;
    Ref<engine::Image> medal_;
    Ref<engine::Node> light_;     // while there is something to take
    Ref<engine::AlphaGroup> all_; // pale once it was taken
    std::string id_;

    FIELDS(GoalRow, GameBase, _Topic, _TextBonus, _AwardButton, _Progress, _RedPoint, picture_, medal_, light_, all_)
};

} // namespace cafe
