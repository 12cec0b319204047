/*
 * The page of the team's strengths and the crests on it. Neither knows levels or prices: whoever
 * opens the page reaches the crests through it and fills them with SetRect and SetPrice.
 */
#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/pages/BaseSubPage.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// One of the team's four strengths: a crest with its level, and what the next one costs.
class MOBARuneRectView final : public GameBase {
public:
    // Leaves the price as it is, so a new level needs a SetPrice as well.
    void SetRect(std::string_view name, int level, const engine::Picture* illustraction, const Callback<>& onClick);
    void SetPrice(std::string_view price) { price_->SetText(price); }
    // Handlers that are added through this are gone after the next SetRect, which clears them.
    UIButton& Button() const { return *m_Button; }

private:
    Ref<engine::Text> m_NameText, m_LevelText, price_;
    Ref<UIButton> m_Button;
    Ref<engine::Image> m_Illustraction;

    FIELDS(MOBARuneRectView, GameBase, m_NameText, m_LevelText, price_, m_Button, m_Illustraction)
};

class MOBARuneView final : public BaseSubPage {
public:
    // These give out references without a check, so the page's parts must be set before they are
    // called.
    MOBARuneRectView& Operation() const { return *m_Operation; }
    MOBARuneRectView& Support() const { return *m_Support; }
    MOBARuneRectView& Consciousness() const { return *m_Consciousness; }
    MOBARuneRectView& Coordination() const { return *m_Coordination; }
    engine::Text& OwnRuneCount() const { return *m_OwnRuneCount; }

private:
    Ref<MOBARuneRectView> m_Operation, m_Support, m_Consciousness, m_Coordination;
    Ref<engine::Text> m_OwnRuneCount;

    FIELDS(MOBARuneView, BaseSubPage, m_Operation, m_Support, m_Consciousness, m_Coordination, m_OwnRuneCount)
};

} // namespace cafe
