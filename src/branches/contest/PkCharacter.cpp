/*
 * Shows one side of a round: the figure in its slot, the plate with name, level and strengths, and
 * the animations that bring them in. ShowInfo and Reveal share Fill for a known person, while
 * ShowUnknown puts placeholders into the same widgets, so either way has to undo what the other
 * left. Clear hides the node and the plate, and Enter brings them back.
 */
#include "branches/contest/PkCharacter.h"

#include "branches/Subbranch.h"
#include "branches/SubbranchFactory.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"

namespace cafe {

COMPONENT(PkCharacter);

void PkCharacter::ShowInfo(const PKShopMemberInfo& model) {
    Fill(model);
    Enter();
}

void PkCharacter::ShowUnknown() {
    EngineExtensions::RemoveAllChild(*m_Character_Slot);
    m_EnemtyDefaultImg->SetActive(true);
    ExtendClass::SetSprite(portrait_.Get(), "pk_cloth", Subbranch::ab_pk);
    m_Rank_icon->GetNode().SetActive(false);
    m_UserName->SetText("???");
    m_Level->SetText(ExtendMethods::ToLanguage("UI_Level_Format", "???"));
    strengths_->ShowUnknown();
    Enter();
}

// Doesn't switch the node or the plate on, so it counts on ShowUnknown having done that earlier in
// the round.
void PkCharacter::Reveal(const PKShopMemberInfo& model) {
    Fill(model);
    m_Animtor->Play("ContestReveal");
}

void PkCharacter::Fill(const PKShopMemberInfo& model) {
    // Otherwise the figure of an earlier round would stay in the slot beside the new one.
    EngineExtensions::RemoveAllChild(*m_Character_Slot);
    engine::Node* const figure =
        AssetBundleManager::Instance().MakeNode(Subbranch::ab_global, model.prefabName, m_Character_Slot.Get());
    if (figure != nullptr) {
        figure->SetActive(true);
    }
    if (m_EnemtyDefaultImg) {
        m_EnemtyDefaultImg->SetActive(false);
    }
    ExtendClass::SetSprite(portrait_.Get(), model.iconResName);
    m_Rank_icon->GetNode().SetActive(true);
    m_Rank_icon->SetPicture(SubbranchFactory::LoadSpriteByRank(static_cast<int>(model.rank)));
    ExtendMethods::SetShopManagerName(*m_UserName, model.name, model.rank);
    m_Level->SetText(ExtendMethods::ToLanguage("UI_Level_Format", model.lv));
    strengths_->Show(model);
}

void PkCharacter::Enter() {
    GetNode().SetActive(true);
    plate_->SetActive(true);
    m_Animtor->Play("Subbranch_Manager_PK_Character_Enter");
}

void PkCharacter::Celebrate() {
    if (auto* const person = m_Character_Slot->GetBelow<engine::Animator>()) {
        person->PlayAnywhere("Cheer");
    }
}

void PkCharacter::Clear() {
    GetNode().SetActive(false);
    plate_->SetActive(false);
}

} // namespace cafe
