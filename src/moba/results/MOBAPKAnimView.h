#pragma once

#include "core/GameBase.h"
#include "core/kinds/MOBARuneEnum.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "moba/match/MOBAModel.h"

namespace cafe {

// Player and rival face to face, compared by one of their four strengths.
class MOBAPKAnimView final : public GameBase {
public:
    void InitModel(MOBARuneEnum type, const MOBALadderPersonModel& player, const MOBALadderPersonModel& enemy);
    // `Nil` shows nothing, and never calls back.
    void PlayAnim(MOBAModel::GameTacticsResult result, Callback<> callback);

    struct Person {
        void SetData(const MOBALadderPersonModel& model, MOBARuneEnum type, int numberSize) const;

        Ref<engine::Image> headIcon;
        Ref<engine::Text> name, battlePoint, attirbute;

        RECORD(Person, headIcon, name, battlePoint, attirbute)
    };

private:
    engine::Routine IPlay(std::string_view state, std::string_view startSound, float length, std::string_view endSound,
                          Callback<> callback);

    Ref<engine::Animator> m_Animator;
    Person m_Player, m_Enemy;
    Ref<engine::Image> strength_; // what it is about
    int numberSize_ = 0;          // of how strong each of them is

    FIELDS(MOBAPKAnimView, GameBase, m_Animator, m_Player, m_Enemy, strength_, numberSize_)
};

} // namespace cafe
