#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/ShareOfDuration.hpp"

/// A further voice of a tune. The source beside it joins in wherever the tune has come to, and fades in; its clip is as
/// long as one or more verses of the tune.
class MusicPart final : public Component {
public:
    DESCRIBED(MusicPart);

protected:
    void OnEnabled() override { _share = 0; }

    void OnFrame() override
    {
        AudioSource& own = Require<AudioSource>();
        if (!_tune || !_tune->IsPlaying()) return own.Stop();
        own.volume = _tune->volume * _share;
        if (!own.IsPlaying()) return own.PlayAlongWith(*_tune);
        _share = MoveTowards(_share, 1, ShareOfDuration(Time::Delta(), _fadeTime));
    }

private:
    Ref<AudioSource> _tune;
    float _fadeTime = 6; ///< seconds

    float _share = 0; ///< share of the tune's volume
};
DESCRIBE(MusicPart) { FIELDS(_tune, _fadeTime); }
