#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "sounds/LocationSound.hpp"

/// What a place sounds like, from its first moment: wind, water, leaves.
class LocationAmbient final : public LocationSound {
public:
    DESCRIBED(LocationAmbient);

protected:
    void OnFirstFrame() override
    {
        _source->clip = ambientClip;
        StartRoutine(PlayWithFadeIn());
    }

private:
    Ref<AudioClip> ambientClip;
};
DESCRIBE(LocationAmbient) { FIELDS(ambientClip); }
