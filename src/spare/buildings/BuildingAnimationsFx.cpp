/*
 * Starts effects and shows objects when an animation reaches set points. The name of the current
 * clip selects a level, and each of its states gets a routine that waits for its own moment. The
 * first frame starts this by itself, and disabling the component ends the routines that still
 * wait.
 */
#include "engine/animation/Animator.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include <algorithm>

/// Switches effects and objects on at moments of the clip that a building plays when it appears.
class BuildingAnimationsFx final : public Component {
public:
    DESCRIBED(BuildingAnimationsFx);
    enum class TypeTrigger : int { Percent, Frame };
    enum class TypeObject : int { Fx, GO };
    struct FxState {
        TypeObject _typeObject = TypeObject::Fx;
        TypeTrigger _typeTrigger = TypeTrigger::Frame;
        Ref<ParticleSystem> _fx;
        Ref<SceneObject> _go;
        float _valueTriggerPlay = 0; ///< a frame of the clip, or a share of it from 0 to 1
        DESCRIBED(FxState);
    };
    struct Level {
        std::string AnimationKey; ///< name of the clip
        std::vector<FxState> FxStates;
        DESCRIBED(Level);
    };

    // Each call starts a new set of routines, and doesn't stop those of an earlier call.
    void PlayFxState()
    {
        // The first level with the clip's name is used. A clip without a level has no effects,
        // which is no error.
        const auto level =
            std::ranges::find(_levels, AnimatorExtensions::GetAnimationName(_animator.Get()), &Level::AnimationKey);
        if (level == _levels.end()) return;
        // The routines keep pointers into `_levels`, so that list must not change while they wait.
        for (const FxState& state : level->FxStates) StartRoutine(AsyncPlayFx(&state));
    }

protected:
    void OnFirstFrame() override { PlayFxState(); }
    void OnDisabled() override { StopAllRoutines(); }

private:
    // Waits until progress reaches or passes the value, so a skipped frame does no harm: a trigger
    // at 12 still fires if the animation goes from frame 11 to 14. A value of 0 fires without
    // waiting.
    Routine AsyncPlayFx(const FxState* state)
    {
        const bool isFx = state->_typeObject == TypeObject::Fx;
        if (isFx ? !state->_fx : !state->_go) {
            Log::Error(isFx ? "BuildingAnimationsFx: FX не задан" : "BuildingAnimationsFx: GO не задан", this);
            co_return;
        }
        while (GetProgress(state->_typeTrigger) < state->_valueTriggerPlay) co_await NextFrame{};
        (isFx ? state->_fx->Owner() : *state->_go).SetActive(true);
        // The effect's object has been switched on just before, so the effect starts on an active
        // object.
        if (isFx) state->_fx->Play();
    }

    // Gives progress in the unit of the trigger, so that it can be compared with
    // `_valueTriggerPlay` directly.
    float GetProgress(TypeTrigger trigger) const
    {
        return trigger == TypeTrigger::Frame ? float(AnimatorExtensions::GetAnimationFrame(_animator.Get()))
                                             : AnimatorExtensions::GetAnimationPercent(_animator.Get());
    }

    Ref<Animator> _animator;
    std::vector<Level> _levels;
};
ENUM_NAMES(BuildingAnimationsFx::TypeTrigger, Percent, Frame)
ENUM_NAMES(BuildingAnimationsFx::TypeObject, Fx, GO)

DESCRIBE(BuildingAnimationsFx::FxState) { FIELDS(_typeObject, _typeTrigger, _fx, _go, _valueTriggerPlay); }
DESCRIBE(BuildingAnimationsFx::Level) { FIELDS(AnimationKey, FxStates); }
DESCRIBE(BuildingAnimationsFx)
{
    FIELDS(_animator, _levels);
    OPERATIONS(PlayFxState);
}
