#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"

/// A further voice of a tune. The source beside it joins in wherever the tune has come to, and fades in; its clip is as
/// long as the tune.
class MusicPart final : public Component {
public:
    DESCRIBED(MusicPart);

protected:
    void OnEnabled() override { _share = 0; }

    void OnFrame() override
    {
        AudioSource& own = *GetComponent<AudioSource>();
        if (!_tune->IsPlaying()) return own.Stop();
        if (!own.IsPlaying()) {
            own.SetTime(_tune->GetTime());
            own.Play();
        }
        _share = std::min(_share + Time::Delta() / _fadeTime, 1.0f);
        own.volume = _tune->volume * _share;
    }

private:
    Ref<AudioSource> _tune;
    float _fadeTime = 6; ///< seconds

    float _share = 0; ///< of the tune's volume
};
DESCRIBE(MusicPart) { FIELDS(_tune, _fadeTime); }
