#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;
class Visual;

/// What is seen and heard of a node: how it twitches, flashes and sounds, comes and goes. Nothing here changes its
/// health, its drops or its record.
class NodeFeedback : public Component {
public:
    DESCRIBED(NodeFeedback);
    /// How the model twitches at a hit.
    struct BounceSettings {
        float strenght = -0.175f; ///< first change of its scale
        float elasticty = 1.5f;   ///< how far it swings to the other side, as a share of that
        int vibrato = 10;         ///< swings
        float duration = 0.45f;   ///< seconds
        Ease curve = InOutBounce;
        DESCRIBED(BounceSettings);
    };
    using Clips = std::vector<Ref<AudioClip>>;

    const std::vector<Ref<Visual>>& renderers() const { return _renderers; }

    // Hits
    void PlayTweenAnim(bool flash);
    /// The answer to a hit that is refused.
    void StopExtractAnimation();
    void PlayRedBlinkAnimation();
    /// To be called before each swing: whether the rewarded tool strikes.
    void SetRvSounds(bool state);

    // Hints
    /// One white flash, which takes so many seconds to rise.
    void PlayTutorialAnimation(float time);
    /// Blinks until `KillTweens`.
    void SetBlinkTutorial();
    void KillTweens();
    SceneEvent<bool> onBlink; ///< the endless blink begins or ends

    void ShowViewTween();
    void HideViewTween();

protected:
    void OnDestroyed() override;

    /// To be called before anything moves.
    void RememberLook();
    /// Chooses the hit sounds that fit the steps that are left.
    void CheckStep();
    void ShowSteps();

    // Authored
    Ref<SceneObject> _stepsParent;
    Ref<SceneObject> _meshParent;          ///< what is below it flashes and blinks
    std::vector<Ref<SceneObject>> _childs; ///< the steps, first to break first; empty = the children of `_stepsParent`
    BounceSettings _bounceSettings;
    Color _blinkColor{1, 1, 1, 1};
    bool _dontPunchStepsParent = false;
    Clips impactSounds;
    Clips step2Sounds, step3Sounds; ///< with two steps left, and with fewer; empty = the usual ones
    Clips rvImpactSounds;           ///< of the rewarded tool; empty = the usual ones
    Ref<AudioSource> audioSource;   ///< none = its own, or a new one in `mixerGroup`
    Ref<AudioGroup> mixerGroup;

private:
    void Punch(SceneObject& parent, Vector3 scale) const;
    void PlayImpactSound();

    std::vector<Ref<Visual>> _renderers;
    std::vector<Vector3> _childScale; ///< as authored, like the next two
    Vector3 _stepsParentScale, _meshParentScale;
    std::vector<Tween> _tweens; ///< of the endless blink
    double _redBlinkEnd = 0;
    const Clips* _hitSound = &impactSounds; ///< those that fit the steps that are left
    const Clips* _selectedImpactSounds = &impactSounds;
};
