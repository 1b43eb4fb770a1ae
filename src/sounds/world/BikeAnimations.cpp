/*
 * Plays the sounds of a bike's animation. Each numbered operation hands its own clip to `Play`,
 * which sends it to one shared audio source.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"

namespace Sounds {

/// The seven sounds that the moments of the bike's clips call.
class BikeAnimations final : public Component {
public:
    DESCRIBED(BikeAnimations);

    void PlayStep1() { Play(step1Source); }
    void PlayStep2() { Play(step2Source); }
    void PlayStep3() { Play(step3Source); }
    void PlayStep4() { Play(step4Source); }
    void PlayStep5() { Play(step5Source); }
    void PlayStep6() { Play(step6Source); }
    void PlayStep7() { Play(step7Source); }

private:
    void Play(const Ref<AudioClip>& clip)
    {
        // The source is looked up at the first sound and then kept. While none is found, the next
        // call looks again.
        if (!audioSource) audioSource = GetComponent<AudioSource>();
        // A step without a clip stays silent, so a bike may leave some of the seven empty.
        if (audioSource && clip) audioSource->PlayOneShot(&*clip);
    }

    Ref<AudioClip> step1Source, step2Source, step3Source, step4Source, step5Source, step6Source, step7Source;
    Ref<AudioSource> audioSource; ///< none = the source on this object
};

} // namespace Sounds

DESCRIBE(Sounds::BikeAnimations)
{
    FIELDS(step1Source, step2Source, step3Source, step4Source, step5Source, step6Source, step7Source, audioSource);
    OPERATIONS(PlayStep1, PlayStep2, PlayStep3, PlayStep4, PlayStep5, PlayStep6, PlayStep7);
}
