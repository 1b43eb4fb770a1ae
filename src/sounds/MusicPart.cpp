#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/ShareOfDuration.hpp"

/// A further voice of a tune. The source beside it joins in wherever the tune has come to, and fades in; its clip is as
/// long as one or more verses of the tune. Whoever is seen playing it keeps in time with it.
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
        if (_musician) KeepInTime(*_musician, float(own.GetTime()));
    }

private:
    /// Only now and then: a sound card takes many samples at once, so the clock of the sound goes on by leaps.
    static void KeepInTime(Animator& musician, float seconds)
    {
        constexpr float noticeable = 0.06f; // seconds; more than one leap
        const auto [state, tag, length, time] = musician.GetCurrentState();
        const float late = std::remainder(seconds - time * length, length);
        if (std::abs(late) > noticeable) musician.Play(state, 0, seconds / length);
    }

    Ref<AudioSource> _tune;
    float _fadeTime = 6;     ///< seconds
    Ref<Animator> _musician; ///< is seen playing it; the clip is as long as some rounds of his loop. May be missing

    float _share = 0; ///< share of the tune's volume
};
DESCRIBE(MusicPart) { FIELDS(_tune, _fadeTime, _musician); }
