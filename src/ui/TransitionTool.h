#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "ui/LoadingProgressBar.h"

#include <deque>
#include <functional>

namespace cafe {

enum class TransitionType { Null, Normal, AllNight, Music };
BOOST_DESCRIBE_ENUM(TransitionType, Null, Normal, AllNight, Music)

enum class TransitionState { Null, FadeInStart, FadeInComplete, WaitFadeOutUpdate, FadeOutStart, FadeOutComplete };

// How one style covers the screen and uncovers it again.
struct TransitionStyleSetting {
    TransitionType style = TransitionType::Null;
    Ref<engine::Animator> animator; // its node is shown only meanwhile
    std::string fadeInStateName = "FadeIn";
    float fadeInTime = 0.5F;
    float forceMinWaitUpdate = 0; // stays covered for so long at least
    std::string fadeOutStateName = "FadeOut";
    float fadeOutTime = 0.5F;

    RECORD(TransitionStyleSetting, style, animator, fadeInStateName, fadeInTime, forceMinWaitUpdate, fadeOutStateName,
           fadeOutTime)
};

// Covers the screen while the game changes what is shown. It takes all taps meanwhile.
class TransitionTool final : public GameBase {
public:
    static TransitionTool* Instance() { return instance_.Get(); }

    // ---- around a long load: the call comes a second later, when the screen is covered
    void Play(Callback<> onFadeIn, bool isShowProgressBar);
    void SetLoadText(const std::string& text);
    void Hide(Callback<> onFadeOut);
    // Anything covers the screen, in whatever way.
    bool IsCovering() const { return isCovered || m_Playing != TransitionType::Null; }
    // The same, or a cover is still fading.
    bool IsInSight() const;

    // ---- the same with a plain image, for branch stores
    void PlayNoraml(Callback<> onFadeIn);
    void HideNoraml(Callback<> onFadeOut);

    // ---- in one of the styles. Another one that comes meanwhile waits for its turn.
    // The work is done while nothing can be seen of it. `Null`: at once, without any cover.
    void Play(TransitionType fadeStyleType, Callback<> onFadeOutStart);
    // Asks on entering each state, and once a frame while covered: 1 lets the screen appear again. An owner that is
    // gone no longer holds it.
    using UpdateState = std::function<float(TransitionState)>;
    void Play(TransitionType fadeStyleType, const Object* owner, UpdateState updateState);
    TransitionType PlayingFadeStyleType() const { return m_Playing; }

    // For a new start of the game: drops those that wait for their turn.
    void Clear() { m_Waiting.clear(); }

    void Created() override;
    void Step() override;

private:
    struct Styled {
        TransitionType style;
        Ref<const Object> owner;
        UpdateState updateState;
    };
    static float Ask(const Styled& styled, TransitionState state);
    const TransitionStyleSetting& FindSetting(TransitionType type) const;
    engine::Routine PlayStyled();
    void UpdateBlock(); // takes all taps while anything is covered

    inline static Ref<TransitionTool> instance_;

    Ref<engine::Node> m_BlockClick;
    std::vector<TransitionStyleSetting> m_Settings;
    Ref<engine::Animator> m_Animator; // of the plain cover
    Ref<engine::Image> doTweenNoraml;
    Ref<LoadingProgressBar> m_ProgressBar;

    int m_Covers = 0; // counts the plain ones, so that a late `Hide` doesn't uncover the next
    bool isCovered = false;
    bool isProgress = false;
    std::deque<Styled> m_Waiting;
    TransitionType m_Playing = TransitionType::Null;

    FIELDS(TransitionTool, GameBase, m_BlockClick, m_Settings, m_Animator, doTweenNoraml, m_ProgressBar)
};

} // namespace cafe
