/*
 * Drives a member through the states of an animator, each of which starts its work on entry and
 * drops it on exit. The base finds the agent and holds one routine at a time. Born leads to Move,
 * Move to Battle and Battle back to Born, each by playing the next state's name. End has no name
 * in the enum, so the others cannot reach it through SetState.
 */
#include "engine/anim/StateBehaviour.h"
#include "engine/base/Random.h"
#include "moba/map/MOBATeamMemberAgent.h"
#include "moba/match/MOBAController.h"

// What a member does on a match's map, state by state: he is born, walks along his lane, fights at its end and is born
// again, until the game is over. Only his controller names these.
namespace cafe {

// The states that lead to each other, by their names in the controller.
enum class ESportsMOBAMemberBehaviorStateEnum { Battle = 0, Born = 1, Move = 2 };
// SetState plays the text of these names, so renaming one here without the controller breaks the
// step to that state.
BOOST_DESCRIBE_ENUM(ESportsMOBAMemberBehaviorStateEnum, Battle, Born, Move)

class ESportsMOBAMemberBehaviorBase : public engine::StateBehaviour {
public:
    // Final, so that the states hook in through OnAnimStart. That runs only with an initialised
    // agent, which is why they use m_Agent without asking.
    void OnEnter(engine::Animator& animator) final {
        m_Animator = &animator;
        m_Agent = animator.GetNode().Get<MOBATeamMemberAgent>();
        // Without such an agent the state stays idle: no speed is set, no routine starts, and
        // nothing leads on to another state.
        if (!m_Agent || !m_Agent->Inited()) {
            return;
        }
        if (speed > 0) {
            m_Agent->GetNavAgent()->SetMoveSpeed(speed);
        }
        OnAnimStart();
    }
    void OnExit(engine::Animator&) final {
        // Without this stop, a walk that is cut short would go on in the background and later play
        // Battle over the new state. The run is null for Born, which starts none.
        if (const Ref<engine::RoutineRun> work = std::exchange(work_, nullptr)) {
            work->Stop();
        }
    }

protected:
    using State = ESportsMOBAMemberBehaviorStateEnum;

    virtual void OnAnimStart() = 0;

    void SetState(State state) const {
        if (m_Animator) {
            m_Animator->Play(engine::EnumName(state));
        }
    }
    // Ends with this state, and with the member.
    void Work(engine::Routine routine) { work_ = m_Agent->StartRoutine(std::move(routine)); }
    NavAgentForCharacter& Nav() const { return *m_Agent->GetNavAgent(); }

    Ref<MOBATeamMemberAgent> m_Agent;
    Ref<engine::Animator> m_Animator;

private:
    Ref<engine::RoutineRun> work_;
    float speed = 0; // of his legs; 0 leaves it as it is

    FIELDS(ESportsMOBAMemberBehaviorBase, StateBehaviour, speed)
};

// Works without a routine: it is done within the entry and hands over to Move at once.
class ESportsMOBAMemberBehavior_Born final : public ESportsMOBAMemberBehaviorBase {
    void OnAnimStart() override {
        const MOBAGameMap* const map = MOBAGameMap::GetMap();
        const MOBATower* const base =
            map != nullptr ? map->Find(m_Agent->GetTeamColor(), ESportsMobaMapPos::MainCity) : nullptr;
        // With no map or no base he sets out from where he stands.
        if (base != nullptr) {
            Nav().SetPosition(base->GetNode().WorldPosition());
        }
        Nav().Play("Arrive");
        SetState(State::Move);
    }

    FIELDS(ESportsMOBAMemberBehavior_Born, ESportsMOBAMemberBehaviorBase)
};
STATE_BEHAVIOUR(ESportsMOBAMemberBehavior_Born);

class ESportsMOBAMemberBehavior_Move final : public ESportsMOBAMemberBehaviorBase {
    void OnAnimStart() override { Work(IMove()); }

    engine::Routine IMove() {
        std::vector<Ref<MOBATower>> line;
        if (const MOBAGameMap* const map = MOBAGameMap::GetMap()) {
            line = GetLineOfAttack(*map, m_Agent->GetMemberType(), m_Agent->GetTeamColor());
        }
        // The next tower is at the end, so taking from the back walks the line in its right order.
        // The line belongs to this run, and each new life starts with a full one.
        while (!line.empty()) {
            // A frame passes before each entry, skipped ones too, so even a line of missing towers
            // does not rush through in a single frame.
            co_await engine::NextFrame{};
            const Ref<MOBATower> next = line.back();
            line.pop_back();
            if (next) {
                Nav().AddDestination(next->GetNode().WorldPosition(), {}, true);
                co_await Nav().Arrival();
            }
        }
        // Also reached with an empty line; he then fights on the spot.
        SetState(State::Battle);
    }

    FIELDS(ESportsMOBAMemberBehavior_Move, ESportsMOBAMemberBehaviorBase)
};
STATE_BEHAVIOUR(ESportsMOBAMemberBehavior_Move);

class ESportsMOBAMemberBehavior_Battle final : public ESportsMOBAMemberBehaviorBase {
    void OnAnimStart() override { Work(IBattle()); }

    engine::Routine IBattle() {
        constexpr int kSkirmishes = 10;
        constexpr float kAround = 0.2F, kLeaving = 2;
        // Taken once, before the first step. Measured anew each round, the random steps would add
        // up and carry him away from his tower; so each goal stays within 0.2 of this point on
        // both axes.
        const Vec2 centre = m_Agent->GetNode().WorldPosition();
        for (int i = 0; i < kSkirmishes; ++i) {
            engine::Random& chance = engine::Random::Get();
            const float x = chance.Float(-kAround, kAround), y = chance.Float(-kAround, kAround);
            co_await Nav().GoTo(centre + Vec2(x, y));
            // Struck only after the walk has ended, so ten rounds give ten strikes, each from
            // another spot.
            m_Agent->Strike();
        }
        // He leaves the fight first and stays in this state for two more seconds, then is born
        // again.
        m_Agent->LeaveBattle();
        co_await engine::Seconds(kLeaving);
        SetState(State::Born);
    }

    FIELDS(ESportsMOBAMemberBehavior_Battle, ESportsMOBAMemberBehaviorBase)
};
STATE_BEHAVIOUR(ESportsMOBAMemberBehavior_Battle);

// Those who lead storm the others' base; the others run home. Ten around one crystal.
class ESportsMOBAMemberBehavior_End final : public ESportsMOBAMemberBehaviorBase {
    void OnAnimStart() override {
        const MOBATeamColorEnum team = m_Agent->GetTeamColor();
        // Asked once on entry and handed to IShow, so the goal and the final gesture agree even if
        // the lead were to change during the walk.
        const bool isAhead = MOBAController::Instance().GetCurrentFrontTeam() == team;
        const MOBAGameMap* const map = MOBAGameMap::GetMap();
        const MOBATower* const goal = map == nullptr ? nullptr
                                      : isAhead      ? map->FindTarget(team, ESportsMobaMapPos::MainCity)
                                                     : map->Find(team, ESportsMobaMapPos::MainCity);
        Nav().Play("Walk");
        if (goal != nullptr) {
            Nav().AddDestination(Vec2(goal->GetNode().WorldPosition()) + PlaceInRing(), {}, true);
        }
        // Started after the destination is set, because the routine waits for that arrival.
        Work(IShow(isAhead));
    }

    // Spreads the members over an ellipse by their place among the sibling nodes, a tenth of a
    // turn each. Index 0 stands at (0.62, 0), index 5 opposite at about (-0.62, 0), and index 10
    // would fall on the place of 0 again.
    Vec2 PlaceInRing() const {
        constexpr float kWide = 0.62F, kDeep = 0.36F, kFull = 6.2832F;
        const float angle = kFull * static_cast<float>(m_Agent->GetNode().SiblingIndex()) / 10;
        return {kWide * std::cos(angle), kDeep * std::sin(angle)};
    }

    engine::Routine IShow(bool isAhead) {
        co_await Nav().Arrival();
        Nav().Play(isAhead ? "Cheer" : "Cry");
    }

    FIELDS(ESportsMOBAMemberBehavior_End, ESportsMOBAMemberBehaviorBase)
};
STATE_BEHAVIOUR(ESportsMOBAMemberBehavior_End);

} // namespace cafe
