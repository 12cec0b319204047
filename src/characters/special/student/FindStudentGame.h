#pragma once

#include "characters/special/student/UIStudent.h"
#include "engine/text/Text.h"

namespace cafe {

// One clue, covered until its time has come.
class FindStudentDescription final : public BaseMonoClass {
public:
    void Init(const std::string& displayText, int hideMaskAfterTimeRemain);
    void ResetItem() { Init("", 0); }
    void SetShowWithCountdown(int curCountDown);

private:
    void Cover(bool isCovered);

    Ref<engine::Text> m_Text;
    Ref<engine::Node> m_Mask;
    int hideMaskAfterTimeRemain_ = 0;

    FIELDS(FindStudentDescription, BaseMonoClass, m_Text, m_Mask)
};

// Three portraits, clues that are uncovered one by one, and one guess before the time is up.
class FindStudentGame final : public GameBase {
public:
    static constexpr std::size_t kSuspects = 3;

    void SetCharacters(const std::string& right, const std::string& err1, const std::string& err2);
    void ToggleVisible(bool isVisible) { GetNode().SetActive(isVisible); }
    // `onGameResult` hears once whether the guess was right; not at all when the game is hidden before.
    void StartGame(Callback<bool> onGameResult);
    void SelectAnswer(const std::string& id) { End(id == rightID_); }
    void SelectRightID() { SelectAnswer(rightID_); }
    const std::string& RightID() const { return rightID_; }

    void Created() override;
    void Hidden() override;

private:
    static constexpr std::string_view TimerKey = "FindStundetGameTimer";

    void ClearTexts();
    void SetTexts();
    void UpdateGameTime();
    void End(bool isRight);

    std::vector<Ref<FindStudentDescription>> m_Descriptions;
    std::vector<Ref<UIStudent>> m_Students;
    Ref<engine::Text> m_Countdown;

    Callback<bool> onGameResult_;
    std::string rightID_;
    int countdownTime_ = 0;

    FIELDS(FindStudentGame, GameBase, m_Descriptions, m_Students, m_Countdown)
};

} // namespace cafe
