#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;
class Visual;

/// What the player sees and hears of a resource node, such as a tree: how it twitches, flashes and sounds, appears and
/// disappears. Nothing here changes its health, its drops or its record.
class NodeFeedback : public Component {
public:
    DESCRIBED(NodeFeedback);
    /// How the model twitches at a hit.
    struct BounceSettings {
        float strenght = -0.175f; ///< how much the first swing changes the model's scale; below 0 = the model shrinks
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
    /// Shows that a hit was refused: the node twitches and flashes red.
    void StopExtractAnimation();
    void PlayRedBlinkAnimation();
    /// Call it before each swing. `state`: true = hits sound like those of the super pickaxe, false = like those of
    /// other tools.
    void SetRvSounds(bool state);

    // Hints
    /// Flashes white once; `time`: seconds until the flash is at its brightest.
    void PlayTutorialAnimation(float time);
    /// Blinks until `KillTweens` is called.
    void SetBlinkTutorial();
    void KillTweens();
    SceneEvent<bool> onBlink; ///< passes true when `SetBlinkTutorial` is called, false when the blinking ends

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
    Ref<SceneObject> _meshParent; ///< the models below it flash and blink
    /// The steps: the parts of the node, in the order in which they break. Empty = the children of `_stepsParent`.
    std::vector<Ref<SceneObject>> _childs;
    BounceSettings _bounceSettings;
    Color _blinkColor{1, 1, 1, 1};
    bool _dontPunchStepsParent = false;
    Clips impactSounds;
    /// Hit sounds while two steps are left (`step2Sounds`), and while one is left (`step3Sounds`). Empty =
    /// `impactSounds`.
    Clips step2Sounds, step3Sounds;
    Clips rvImpactSounds; ///< play when the super pickaxe hits; empty = the same as for other tools
    /// Plays the hit sounds. Empty = the `AudioSource` on this object. If that is missing, the first hit adds one in
    /// `mixerGroup`, heard near by.
    Ref<AudioSource> audioSource;
    Ref<AudioGroup> mixerGroup;

private:
    void Punch(SceneObject& parent, Vector3 scale) const;
    void PlayImpactSound();
    AudioSource& GetSource();

    std::vector<Ref<Visual>> _renderers;
    std::vector<Vector3> _childScale;            ///< the authored scale of each step
    Vector3 _stepsParentScale, _meshParentScale; ///< the authored scales of both parents
    std::vector<Tween> _tweens;                  ///< the blinking that `SetBlinkTutorial` has started
    double _redBlinkEnd = 0;
    const Clips* _hitSound = &impactSounds; ///< hit sounds for the number of steps that are left
    const Clips* _selectedImpactSounds = &impactSounds;
};
