#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "obstacles/vines/VineGroup.hpp"

/// Living vines shed spores and rustle; one that is hit flares up, and one that burns out bursts into embers.
class VineGroupFx final : public Component {
public:
    DESCRIBED(VineGroupFx);

protected:
    void OnWake() override
    {
        _vineGroup->onUpdate.Add(this, &VineGroupFx::SetPoints);
        _vineGroup->onTakeDamage.Add(this, [this](Vector3 point, float health) {
            if (IsLive()) health > 0 ? EmitDamageFx(point) : EmitDestroyFx(point);
        });
        _vineGroup->EndWhenCleared(Owner());
    }

    void OnEnabled() override
    {
        for (const Systems* systems : {&_fxs, &_destroyFxs, &_damageFxs})
            for (const auto& system : *systems)
                if (system) system->Stop();
        _isPlayingDestroyClip = false;
        StartRoutine(Beat());
    }

    void OnDisabled() override { StopAllRoutines(); }

private:
    using Systems = std::vector<Ref<ParticleSystem>>;

    void SetPoints(const std::vector<Vector3>& points) { _points = points; }

    Routine Beat()
    {
        for (;;) {
            co_await Seconds{_delay};
            bool hasStirred = false;
            for (const Vector3 point : _points) hasStirred |= Emit(_fxs, point + Vector3::up, _scaleLoopFx, 1, 1);
            if (hasStirred) PlayLoopSound();
        }
    }

    void EmitDamageFx(Vector3 point)
    {
        constexpr float height = 0.25f;
        Emit(_damageFxs, point + Vector3::up * height, _scaleDamageFx, _durationDamageFx, _countDamageFx);
    }

    void EmitDestroyFx(Vector3 point)
    {
        if (!Emit(_destroyFxs, point, _scaleDestroyFx, _durationDestroyFx, _countDestroyFx)) return;
        PlayRandomDestroyClip();
        if (HasAudioSource()) AudioSource->Stop();
    }

    /// Returns false when there is no particle system.
    static bool Emit(const Systems& systems, Vector3 point, float scale, float duration, int count)
    {
        bool hasEmitted = false;
        for (const auto& system : systems) {
            if (!system) continue;
            hasEmitted = true;
            for (int i = 0; i < count; ++i) {
                Particle particle = system->MakeParticle();
                particle.position += point - system->Owner().GetPosition();
                particle.size *= scale;
                particle.lifetime *= duration;
                system->Emit(particle);
            }
        }
        return hasEmitted;
    }

    // ---- Sounds

    bool HasAudioSource() const
    {
        if (!AudioSource) Log::Warning("AudioSource is not assigned in the inspector.", this);
        return bool(AudioSource);
    }

    void PlayLoopSound()
    {
        if (!HasAudioSource()) return;
        if (!WeedNoise) return Log::Warning("WeedNoice clip is not assigned.", this);
        if (AudioSource->IsPlaying()) return;
        AudioSource->clip = WeedNoise;
        AudioSource->isLooping = true;
        AudioSource->SetTime(Random::Range(0.f, WeedNoise->length));
        AudioSource->Play();
    }

    /// Plays it from an object of its own, since the last clip outlasts the group.
    void PlayRandomDestroyClip()
    {
        if (_isPlayingDestroyClip) return;
        if (DistroyClips.empty()) return Log::Warning("No destroy clips assigned.", this);
        _isPlayingDestroyClip = true;
        DelayCall(_cooldownDuration, [this] { _isPlayingDestroyClip = false; });

        const int count = int(DistroyClips.size());
        const int skipped = Random::Range(0, _lastPlayedClipIndex < 0 ? count : count - 1);
        _lastPlayedClipIndex = (_lastPlayedClipIndex + 1 + skipped) % count;

        auto& source = SceneObject::Create("DestroySound").AddComponent<::AudioSource>();
        source.group = AudioMixerGroup;
        source.clip = DistroyClips[_lastPlayedClipIndex];
        source.PlayAndEnd();
    }

    // Factors for the size and the lifetime of the systems' particles, and how many each gives for a vine
    float _scaleLoopFx = 5, _scaleDestroyFx = 5, _scaleDamageFx = 5;
    float _durationDestroyFx = 1, _durationDamageFx = 1;
    int _countDestroyFx = 1, _countDamageFx = 1;
    float _delay = 0.5f; ///< seconds between two spores of a vine
    Ref<VineGroup> _vineGroup;
    Systems _fxs, _destroyFxs, _damageFxs; ///< their particles don't move with their objects
    std::vector<Ref<AudioClip>> DistroyClips;
    Ref<AudioClip> WeedNoise;
    Ref<AudioGroup> AudioMixerGroup;
    Ref<::AudioSource> AudioSource; ///< plays the rustling
    float _cooldownDuration = 0.5f; ///< seconds between two sounds of burning out

    std::vector<Vector3> _points; ///< the places of the living vines
    bool _isPlayingDestroyClip = false;
    int _lastPlayedClipIndex = -1;
};
DESCRIBE(VineGroupFx)
{
    FIELDS(_scaleLoopFx, _scaleDestroyFx, _scaleDamageFx, _durationDestroyFx, _durationDamageFx, _countDestroyFx,
           _countDamageFx, _delay, _vineGroup, _fxs, _destroyFxs, _damageFxs, DistroyClips, WeedNoise, AudioMixerGroup,
           AudioSource, _cooldownDuration);
}
