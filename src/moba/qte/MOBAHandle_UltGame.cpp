/*
 * Draws the ult game: an arrow nears the scout, is stopped by him or flies on behind him. The
 * controller feeds the flight in two stretches, first up to the scout and then past him, and both
 * use the same x axis, so that the arrow doesn't jump where they meet.
 */
#include "moba/qte/MOBAHandle_UltGame.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBAHandle_UltGame);

namespace {

constexpr float kArrowStart = 700, kArrowAtScout = 144, kArrowBehind = 456; // from the scout

} // namespace

void MOBAHandle_UltGame::Init(const MOBAQTEInitArgs& args, float arrowSpeedPercent, float arrowAngle,
                              Callback<> onClick) {
    m_Background->InitBackground(args);
    m_SkillText->SetText(ExtendMethods::ToLanguage("UI_MOBAQTE_UltGame_Skill_Format1", std::lround(arrowSpeedPercent)));
    m_Button->onClick.Add(std::move(onClick));
    m_ArrowRand->SetRotation(arrowAngle);
}

void MOBAHandle_UltGame::PlayTip(bool isOn) {
    m_Tips->SetActive(isOn);
}

void MOBAHandle_UltGame::SetArrowPos(float toEnter01) {
    m_Arrow->SetActive(toEnter01 > 0);
    // Halfway, at 0.5, the arrow stands at 422, between 700 and 144. Values above 1 are held at
    // the scout.
    m_Arrow->SetAnchored({engine::Lerp(kArrowStart, kArrowAtScout, std::min(toEnter01, 1.0F)), 0});
}

void MOBAHandle_UltGame::SetArrowThoughtPos(float amount01, float maximum) {
    m_Arrow->SetActive(amount01 < 1);
    // Starts where the approach ended. With a maximum of 1, an amount of 0.5 gives 144 - 228 =
    // -84; a smaller maximum shortens the way.
    m_Arrow->SetAnchored({kArrowAtScout - kArrowBehind * maximum * std::min(amount01, 1.0F), 0});
}

void MOBAHandle_UltGame::SetScoutGold(float seconds) {
    m_ButtonInCD->SetActive(true);
    MAudioManager::Instance().PlaySound("SoundEffect_BulletProof");
    m_Graphic->Play("ScoutGoldLoop");
    // Queued behind the loop, so the gold ends by itself after the given seconds.
    m_Graphic->Queue("ScoutIdle", 0, seconds);
}

void MOBAHandle_UltGame::SetScoutHitUpdate(bool isHit) {
    // A hit swallows the arrow; otherwise it stays visible for the stretch behind him.
    m_Arrow->SetActive(!isHit);
    MAudioManager::Instance().PlaySound("SoundEffect_ArrowAttack");
    m_Graphic->Play(isHit ? "ScoutFrozen" : "ScoutGoldHit");
}

} // namespace cafe
