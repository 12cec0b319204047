/*
 * Draws one model into whichever widgets its template has, and opens the screens that lead on from
 * it. SelfUpdate finds the installed model of Type() and passes its id to SetID, which notes it
 * and has UpdateItem read the table and write the widgets. While shown, the rect listens for
 * level-ups and runs that path again. With type Nil it has no model until SetID is called from
 * outside.
 */
#include "hall/computers/PCComponentRect.h"

#include "config/LanguageManager.h"
#include "config/tables/PcComponentCfgs.h"
#include "core/ExtendScene.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/StackPop_GetNewPcComponent.h"
#include "hall/computers/StackPop_PcComponentInfo.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(PCComponentRect);

namespace {

void WriteIfThere(const Ref<engine::Text>& text, const std::string& words) {
    if (text) {
        text->SetText(words);
    }
}

// Kinds not listed get an empty prefix, and GetName then adds nothing.
std::string_view PrefixOf(PCComponentTypeEnum type) {
    switch (type) {
    case PCComponentTypeEnum::CPU:
        return "UI_CPU_Prefix";
    case PCComponentTypeEnum::GPU:
        return "UI_GPU_Prefix";
    case PCComponentTypeEnum::Memory:
        return "UI_RAM_Prefix";
    case PCComponentTypeEnum::Disk:
        return "UI_Drive_Prefix";
    default:
        return "";
    }
}

// What the PC score gains by it, on a line of its own; nothing for what is no better than the installed one.
std::string GainOf(const PcComponentCfg& model) {
    const PCComponentTypeEnum type = PcComponents::ItemType(model);
    const PcComponentCfg* const installed = PcComponents::Find(type, PCComponentController::GetLevel(type));
    // The lower end of the range stands for the model, so the figure stays the same at each
    // drawing, unlike a test score. A missing part counts 0.
    const auto score = [](const PcComponentCfg* part) {
        return part != nullptr && part->scorerange_size() > 0 ? ExtendMethods::ToLong(part->scorerange(0)) : 0;
    };
    // Lower ends of 120 for this model and 100 for the installed one give 20; the installed model
    // itself gives 0 and so no line.
    const std::int64_t gain = score(&model) - score(installed);
    return gain > 0 ? "\n" + ToLanguage("UI_PCComp_Gain_Format1", gain) : "";
}

} // namespace

void PCComponentRect::Created() {
    GameBase::Created();
    for (const auto& [button, open] : {std::pair(_OpenNewPcComponent, &PCComponentRect::OpenModels),
                                       std::pair(_OpenComponentInfo, &PCComponentRect::OpenInfo),
                                       std::pair(_OpenRankList, &PCComponentRect::OpenRanking)}) {
        if (button) {
            button->onClick.Add(this, open);
        }
    }
}

void PCComponentRect::Shown() {
    GameBase::Shown();
    // While hidden it heard of no level-up, so it catches up here.
    SelfUpdate();
    MEventCentre::AddListener<OnPCComponentLevelUpArgs>(MEventType::OnPCComponentLevelUp,
                                                        {this, &PCComponentRect::OnLevelUp});
}

void PCComponentRect::Hidden() {
    GameBase::Hidden();
    // Has to name the same object and method as in Shown, or the listener would stay on after
    // hiding.
    MEventCentre::RemoveListener<OnPCComponentLevelUpArgs>(MEventType::OnPCComponentLevelUp,
                                                           {this, &PCComponentRect::OnLevelUp});
}

// ---- what it shows

void PCComponentRect::SelfUpdate() {
    // A model chosen through SetID stays. On a rect with a type it lasts only until the next Shown
    // or level-up, when the installed one replaces it.
    if (Type() == PCComponentTypeEnum::Nil) {
        return;
    }
    if (const PcComponentCfg* const model = PcComponents::Find(Type(), PCComponentController::GetLevel(Type()))) {
        SetID(model->id());
    } else {
        LLog::e("", Format("未能找到{} 的配置", engine::EnumName(Type())));
    }
}

void PCComponentRect::SetID(std::string_view rowID) {
    readID_ = rowID;
    UpdateItem();
}

void PCComponentRect::UpdateItem() {
    const PcComponentCfg* const model = GameDataManager::PcComponentCfgs().FindConfig(readID_);
    // An unknown id is logged, and the widgets keep their former content.
    if (model == nullptr) {
        LLog::e("", Format("Null pc component cfg {}", readID_));
        return;
    }
    if (_Icon) {
        ExtendClass::SetSprite(_Icon.Get(), model->iconresname());
    }
    WriteIfThere(_Name, GetName(*model, m_NameShowPrefix));
    WriteIfThere(_Description, ToLanguage(model->descriptionid()) + GainOf(*model));
    WriteIfThere(_Year, ToLanguage("{0} 年", model->year()));
    state_ = PCComponentController::GetState(readID_);
    if (_PurchaseState) {
        _PurchaseState->Display(state_);
    }
    ShowLevel();
}

void PCComponentRect::ShowLevel() {
    // This is the level of the installed part, which may differ from that of the model in readID_.
    const int level = PCComponentController::GetLevel(Type());
    WriteIfThere(m_Level, ToLanguage("UI_PCComponent_Level_Format1", level));
    if (!m_LevelUpIcon) {
        return;
    }
    const std::string& place = GetNode().Parent()->Name();
    const bool isOnlyShown = place == "Rectangle" || place == "Circle";
    // Counts the models instead of looking for the next: with five of them numbered 1 to 5, level
    // 4 has more and level 5 has none. This holds as long as the levels of a kind start at 1 and
    // have no gaps.
    const bool hasMore = !isOnlyShown && level < std::ssize(PcComponents::Find(Type()));
    m_LevelUpIcon->GetNode().SetActive(hasMore);
    if (uiShiny) {
        hasMore ? uiShiny->Play(static_cast<float>(engine::Random::Get().Int(0, 2))) : uiShiny->Stop();
    }
}

std::string PCComponentRect::GetName(const PcComponentCfg& model, bool nameShowPrefix) {
    const std::string_view prefix = nameShowPrefix ? PrefixOf(PcComponents::ItemType(model)) : "";
    return (prefix.empty() ? "" : ToLanguage(prefix)) + ToLanguage(model.nameid());
}

// ---- where it leads

void PCComponentRect::OpenModels() {
    if (auto* const pop =
            StackPopManager::Instance().Open<StackPop_GetNewPcComponent>(StackPopEnum::StackPop_GetNewPcComponent)) {
        pop->SetData(Type());
    }
}

void PCComponentRect::OpenInfo() {
    if (auto* const pop =
            StackPopManager::Instance().Open<StackPop_PcComponentInfo>(StackPopEnum::StackPop_PcComponentInfo)) {
        // Hands on the model on display, which need not be the installed one.
        pop->SetID(readID_);
    }
}

void PCComponentRect::OpenRanking() {
    StackPopManager::Instance().Open(StackPopEnum::StackPop_RankingList);
}

} // namespace cafe
