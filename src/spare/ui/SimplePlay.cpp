#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"

/// Shows a clip with its sound and effect soon after the start, for a developer who wants to capture it.
class SimplePlay final : public Component {
public:
    DESCRIBED(SimplePlay);
    void Play()
    {
        if (clip) Ref(GetComponent<Animator>())->PlayClip(*clip);
        if (sound) AudioSource::PlayAt(Owner().GetPosition(), sound.Get());
        if (effect) effect->SetActive(true);
    }

protected:
    void OnFirstFrame() override
    {
        constexpr float delay = 0.3f; // seconds
        DelayCall(delay, [this] { Play(); });
    }

private:
    Ref<AnimationClip> clip;
    Ref<AudioClip> sound;
    Ref<SceneObject> effect;
};
DESCRIBE(SimplePlay)
{
    FIELDS(clip, sound, effect);
    OPERATIONS(Play);
}
