/*
 * Covers the screen in three separate ways: a plain cover from `Play` to `Hide`, a plain image
 * from `PlayNoraml` to `HideNoraml`, and a queue of styled transitions that one routine plays in
 * turn. The plain cover and the styles share the node that blocks taps, through `UpdateBlock`; the
 * image takes taps itself. Callbacks follow fixed times, not the end of an animation, so they come
 * even where an animator or image isn't set.
 */
#include "ui/TransitionTool.h"

#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

using engine::Animator;
using engine::Hold;

COMPONENT(TransitionTool);

namespace {

// Its node is there only while it covers something.
void Show(const Ref<Animator>& animator, const std::string& state) {
    if (animator) {
        animator->GetNode().SetActive(true);
        animator->Play(state);
    }
}
void Remove(const Ref<Animator>& animator) {
    if (animator) {
        animator->GetNode().SetActive(false);
    }
}

} // namespace

void TransitionTool::Created() {
    GameBase::Created();
    instance_ = this;
    // Nothing is covered yet, so this switches the blocking node off, however the template left
    // it.
    UpdateBlock();
}

void TransitionTool::UpdateBlock() {
    if (m_BlockClick) {
        m_BlockClick->SetActive(isCovered || m_Playing != TransitionType::Null);
    }
}

// ---- plain, around a long load

void TransitionTool::Play(Callback<> onFadeIn, bool isShowProgressBar) {
    // A `Hide` that still waits holds the old number and so leaves this new cover alone.
    ++m_Covers;
    isCovered = true;
    UpdateBlock();
    Show(m_Animator, "FadeIn");
    Hold(this, 1).OnDone(std::move(onFadeIn));
    isProgress = isShowProgressBar;
    if (m_ProgressBar) {
        m_ProgressBar->SetActive(isShowProgressBar);
        m_ProgressBar->SetValue(0);
    }
}

void TransitionTool::Hide(Callback<> onFadeOut) {
    constexpr float kFade = 0.5F;
    // `Hide` remembers the number of its cover. If it is called during cover 1 and `Play` starts
    // cover 2 within the half second, the numbers differ and the screen stays covered.
    const auto uncover = [this, cover = m_Covers, onFadeOut] {
        if (cover == m_Covers && isCovered) {
            isCovered = false;
            UpdateBlock();
            Show(m_Animator, "FadeOut");
            // Compared a second time, since a new `Play` may have begun during the fade and uses
            // the same animator.
            Hold(this, kFade).OnDone(this, [this, cover] {
                if (cover == m_Covers) {
                    Remove(m_Animator);
                }
            });
        }
        // Outside the condition, so it is called even when a newer cover stays. It comes as the
        // fade begins, not when it is over.
        onFadeOut();
    };
    Hold(this, kFade).OnDone(this, uncover);
}

// The bar only shows that something goes on. It never gets to its end by itself.
void TransitionTool::Step() {
    GameBase::Step();
    if (isProgress && m_ProgressBar) {
        // At 0.4 a second the bar passes 0.9 after about 2.25 seconds; then `isProgress` turns
        // false and it stands still.
        m_ProgressBar->SetValue(m_ProgressBar->Value() + 0.4F * engine::Clock::Get().Delta());
        isProgress = m_ProgressBar->Value() < 0.9F;
    }
}

void TransitionTool::SetLoadText(const std::string& text) {
    if (m_ProgressBar) {
        m_ProgressBar->SetText(text);
    }
}

// ---- a plain image

bool TransitionTool::IsInSight() const {
    // `HideNoraml` leaves the node active and only makes the image untouchable, so an active node
    // alone doesn't mean that the image is in sight.
    const bool isPlainThere = doTweenNoraml && doTweenNoraml->GetNode().IsActive() && doTweenNoraml->IsTouchable();
    return IsCovering() || isPlainThere || (m_Animator && m_Animator->GetNode().IsActive());
}

void TransitionTool::PlayNoraml(Callback<> onFadeIn) {
    // A fade that is still running would otherwise work against the new one on the same alpha.
    engine::KillTweens(doTweenNoraml);
    if (doTweenNoraml) {
        doTweenNoraml->GetNode().SetActive(true);
        doTweenNoraml->SetAlpha(0);
        doTweenNoraml->SetTouchable(true);
        engine::FadeTo(Ref<engine::Graphic>(doTweenNoraml), 1, 0.6F);
    }
    Hold(this, 0.6F).OnDone(std::move(onFadeIn));
}

void TransitionTool::HideNoraml(Callback<> onFadeOut) {
    engine::KillTweens(doTweenNoraml);
    if (doTweenNoraml) {
        // Taps are let through only when the fade has ended, not while the image can still be
        // seen.
        const auto letTapsThrough = [image = doTweenNoraml.Get()] { image->SetTouchable(false); };
        engine::FadeTo(Ref<engine::Graphic>(doTweenNoraml), 0, 0.6F).OnDone(doTweenNoraml.Get(), letTapsThrough);
    }
    Hold(this, 0.6F).OnDone(std::move(onFadeOut));
}

// ---- in a style

void TransitionTool::Play(TransitionType fadeStyleType, Callback<> onFadeOutStart) {
    if (fadeStyleType == TransitionType::Null) {
        onFadeOutStart();
        return;
    }
    // The work runs once, on `FadeOutStart`, with the cover still up. The answer 1 in every state
    // means that this transition never waits longer than its style does.
    Play(fadeStyleType, nullptr, [work = std::move(onFadeOutStart)](TransitionState state) {
        if (state == TransitionState::FadeOutStart) {
            work();
        }
        return 1.0F;
    });
}

void TransitionTool::Play(TransitionType fadeStyleType, const Object* owner, UpdateState updateState) {
    if (fadeStyleType == TransitionType::Null) {
        LLog::e("", "TransitionTool.Play() Error : 使用的Play 重载，fadeStyleType不应为Null ");
        return;
    }
    m_Waiting.push_back({fadeStyleType, owner, std::move(updateState)});
    // While a style plays, the running routine finds the new entry by itself; a second routine
    // would play both at once.
    if (m_Playing == TransitionType::Null) {
        StartRoutine(PlayStyled());
    }
}

// What somebody gets wrong must not leave the screen covered.
float TransitionTool::Ask(const Styled& styled, TransitionState state) {
    // An id of 0 means that no owner was given, which is different from an owner that has been
    // destroyed.
    const bool isOwnerGone = styled.owner.Id() != 0 && !styled.owner;
    if (isOwnerGone || !styled.updateState) {
        return 1;
    }
    try {
        return styled.updateState(state);
    } catch (const std::exception& e) {
        LLog::e("", Format("TransitionTool: {}", e.what()));
        return 1;
    }
}

const TransitionStyleSetting& TransitionTool::FindSetting(TransitionType type) const {
    const auto found = std::find_if(m_Settings.begin(), m_Settings.end(),
                                    [&](const TransitionStyleSetting& each) { return each.style == type; });
    if (found != m_Settings.end()) {
        return *found;
    }
    // Static, because a reference to it is returned. It has no animator, so an unknown style shows
    // nothing, but its default times still pass and its callbacks still come.
    static const TransitionStyleSetting plain;
    LLog::e("", Format("未能发现 {} 类型的转场特效", engine::EnumName(type)));
    return plain;
}

engine::Routine TransitionTool::PlayStyled() {
    while (!m_Waiting.empty()) {
        // Taken out of the queue whole, so `Clear` drops those that wait and lets this one finish.
        const Styled styled = std::move(m_Waiting.front());
        m_Waiting.pop_front();
        const TransitionStyleSetting setting = FindSetting(styled.style);
        m_Playing = styled.style;
        UpdateBlock();

        Ask(styled, TransitionState::FadeInStart);
        Show(setting.animator, setting.fadeInStateName);
        co_await engine::Seconds(setting.fadeInTime);

        Ask(styled, TransitionState::FadeInComplete);
        Ask(styled, TransitionState::WaitFadeOutUpdate);
        // The answer just before the loop isn't used. The first that counts comes a frame later,
        // so the screen stays covered for at least one frame.
        do {
            co_await engine::NextFrame();
        } while (Ask(styled, TransitionState::WaitFadeOutUpdate) < 1);
        // Added after the answer 1, not counted from the start: work of 2 seconds with a setting
        // of 1 keeps the cover for about 3.
        if (setting.forceMinWaitUpdate > 0) {
            co_await engine::Seconds(setting.forceMinWaitUpdate);
        }

        Ask(styled, TransitionState::FadeOutStart);
        Show(setting.animator, setting.fadeOutStateName);
        co_await engine::Seconds(setting.fadeOutTime);

        Ask(styled, TransitionState::FadeOutComplete);
        Remove(setting.animator);
        // Only after the last question, so a `Play` called from within `FadeOutComplete` joins the
        // queue and is picked up by this loop.
        m_Playing = TransitionType::Null;
        UpdateBlock();
    }
}

} // namespace cafe
