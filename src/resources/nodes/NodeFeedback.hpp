#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;
class Visual;

/// What the player sees and hears of a node: how it twitches, flashes and sounds, appears and disappears. Nothing here
/// changes its health, its drops or its record.
class NodeFeedback : public Component {
public:
    DESCRIBED(NodeFeedback);
    /// How the model twitches at a hit.
    struct BounceSettings {
        float strenght = -0.175f; ///< first change of its scale
        float elasticty = 1.5f;   ///< how far it swings back to the other side, as a share of `strenght`
        int vibrato = 10;         ///< number of swings
        float duration = 0.45f;   ///< seconds
        Ease curve = InOutBounce;
        DESCRIBED(BounceSettings);
    };
    using Clips = std::vector<Ref<AudioClip>>;

    const std::vector<Ref<Visual>>& renderers() const { return _renderers; }

    // Hits
    void PlayTweenAnim(bool flash);
    /// Shows that a hit was refused.
    void StopExtractAnimation();
    void PlayRedBlinkAnimation();
    /// Chooses the hit sounds. Call it before each swing. `state`: whether the player swings the super pickaxe.
    void SetRvSounds(bool state);

    // Hints
    /// Flashes white once; `time`: seconds until the flash is at its brightest.
    void PlayTutorialAnimation(float time);
    /// Blinks until `KillTweens`.
    void SetBlinkTutorial();
    void KillTweens();
    SceneEvent<bool> onBlink; ///< the endless blink begins or ends

    void ShowViewTween();
    void HideViewTween();

protected:
    void OnDestroyed() override;

    /// Remembers the authored look. To be called before any animation.
    void RememberLook();
    /// Chooses the hit sounds for the number of steps that are left.
    void CheckStep();
    void ShowSteps();

    // Authored
    Ref<SceneObject> _stepsParent;
    Ref<SceneObject> _meshParent; ///< what is below it flashes and blinks
    /// The steps, in the order in which they break. Empty = the children of `_stepsParent`.
    std::vector<Ref<SceneObject>> _childs;
    BounceSettings _bounceSettings;
    Color _blinkColor{1, 1, 1, 1};
    bool _dontPunchStepsParent = false;
    Clips impactSounds;
    Clips step2Sounds, step3Sounds; ///< with two steps left, and with fewer; empty = the usual ones
    Clips rvImpactSounds;           ///< of the super pickaxe; empty = the usual ones
    Ref<AudioSource> audioSource;   ///< none = the one on its object or, if that has none, a new one in `mixerGroup`
    Ref<AudioGroup> mixerGroup;

private:
    void Punch(SceneObject& parent, Vector3 scale) const;
    void PlayImpactSound();

    std::vector<Ref<Visual>> _renderers;
    std::vector<Vector3> _childScale;            ///< as authored
    Vector3 _stepsParentScale, _meshParentScale; ///< as authored
    std::vector<Tween> _tweens;                  ///< of the endless blink
    double _redBlinkEnd = 0;
    const Clips* _hitSound = &impactSounds; ///< for the number of steps that are left
    const Clips* _selectedImpactSounds = &impactSounds;
};
