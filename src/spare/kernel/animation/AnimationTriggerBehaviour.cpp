#include "engine/animation/StateBehaviour.hpp"

/// Calls operations of the animated object at set points of its state, each once in a visit.
class AnimationTriggerBehaviour final : public StateBehaviour {
public:
    DESCRIBED(AnimationTriggerBehaviour);
    struct TriggerPreset {
        float triggerPercentage = 0.5f; ///< share of the state's length
        std::string functionName;
        bool hasTriggered = false;
        DESCRIBED(TriggerPreset);
    };

    void OnStateUpdate(Animator& animator, const Animator::StateInfo& state) override
    {
        for (TriggerPreset& preset : presets)
            if (preset.triggerPercentage <= state.time && !std::exchange(preset.hasTriggered, true))
                animator.Call(preset.functionName);
    }

    void OnStateExit(Animator&, const Animator::StateInfo&) override
    {
        for (TriggerPreset& preset : presets) preset.hasTriggered = false;
    }

private:
    std::vector<TriggerPreset> presets;
};
DESCRIBE(AnimationTriggerBehaviour) { FIELDS(presets); }
DESCRIBE(AnimationTriggerBehaviour::TriggerPreset) { FIELDS(triggerPercentage, functionName); }
