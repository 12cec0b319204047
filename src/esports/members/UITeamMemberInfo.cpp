/*
 * Fills in the picture, texts, stars, price and wait bar of one team member. SetID keeps the ID
 * and has UpdateInfo draw everything, reading his data and table rows afresh through a
 * TeamMemberDataGroup. From then on CountDown redraws just the bar, twice a second, with the same
 * ShowWait that UpdateInfo uses. A new level or rank therefore appears in the texts when
 * UpdateInfo is called again, not by waiting.
 */
#include "esports/members/UITeamMemberInfo.h"

#include "config/LanguageManager.h"
#include "config/tables/TeamMemberCfgs.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(UITeamMemberInfo);

using ExtendMethods::ToLanguage;

namespace {

void Write(const Ref<engine::Text>& text, const std::string& words) {
    if (text) {
        text->SetText(words);
    }
}

} // namespace

void UITeamMemberInfo::SetID(std::string_view memberID) {
    _ReadID = memberID;
    UpdateInfo();
}

void UITeamMemberInfo::Shown() {
    GameBase::Shown();
    // ShowWait uses _Progress unchecked, so the routine starts only where there is a bar.
    if (_Progress) {
        StartRoutine(CountDown());
    }
}

engine::Routine UITeamMemberInfo::CountDown() {
    while (true) {
        co_await engine::Seconds(0.5F);
        if (const TeamMemberDataGroup member(_ReadID); member.IsEnable()) {
            ShowWait(member);
        }
    }
}

void UITeamMemberInfo::UpdateInfo() {
    const TeamMemberDataGroup member(_ReadID);
    // Without an enabled member and a row for his level nothing is written, and what was shown
    // before stays.
    if (!member.IsEnable() || member.configCurLv == nullptr) {
        return;
    }
    Write(_Name, ToLanguage(member.config->nameid()));
    Write(_Introduce, ToLanguage(member.config->descriptionid()));
    Write(_Level, ToLanguage("UI_Level_Format", member.userData->Level));
    Write(_RankCustomImageText, member.Stars());
    // A missing next row means the top level. Otherwise the price stands in the row of the current
    // level, not the next.
    Write(_PriceCustomImageText,
          member.configNextLv == nullptr
              ? ToLanguage("UI_MemberInfo_LevelUpButton_Max")
              : GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_EXP) + " " + member.configCurLv->levelneedexp());
    if (plate_) {
        plate_->Show(ESportsMemberLevelUpPurchaseOperation(_ReadID));
    }
    if (_Icon) {
        _Icon->SetPicture(GameFactoryManager::LoadIcon(member.config->itemicon()));
    }
    if (_RankImage) {
        _RankImage->SetPicture(GameFactoryManager::LoadMemberRankIcon_Small(member.userData->GetRank()));
    }
    if (_Progress) {
        ShowWait(member);
    }
}

void UITeamMemberInfo::ShowWait(const TeamMemberDataGroup& member) {
    TeamMemberLevelUpInfo& wait = member.userData->LevelUpInfo;
    std::int64_t now = 0;
    const int left = UserDataCDExtendMethod::GetCDTimeRemain(&wait);
    if (member.configNextLv == nullptr) {
        _Progress->SetProgress(1, "");
    } else if (left == 0) {
        _Progress->SetProgress(1, ToLanguage("UI_MemberInfo_NoCDText"));
    } else if (GameDataManager::GetServerTimeStamp(now)) {
        // The value of now isn't read, only whether the call succeeds; if not, the bar stays as it
        // was. With a CDRecoverCycle of 3600 and 900 left, the bar stands at 2700 of 3600.
        const auto length = static_cast<float>(wait.CDRecoverCycle);
        _Progress->SetProgress(length - static_cast<float>(left), length,
                               ToLanguage("UI_MemberInfo_CDText_Format1", ExtendMethods::ToDayHourMin(left)));
    }
}

} // namespace cafe
