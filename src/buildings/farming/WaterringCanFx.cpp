#include "engine/audio/AudioSource.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"

/// The jet of the watering can: it swells a moment after the can has come out, is heard while drops fall, and dries up
/// by itself.
class WaterringCanFx final : public Component {
public:
    DESCRIBED(WaterringCanFx);

protected:
    void OnWake() override { _localScale = Owner().GetLocalScale(); }

    void OnEnabled() override
    {
        _tween.Kill();
        Owner().SetLocalScale({});
        _tween = Tween::Call(*this, _delayStart, [this] { Start(); }).Unscaled();
    }

private:
    static constexpr float swellTime = 0.2f;

    void Start()
    {
        Tween::KillAllOf(Owner());
        Tween::Scale(Owner(), _localScale, swellTime).From(0).EndWith(*this).OnComplete([this] {
            Drops().Play();
            Sound().Play();
        });
        _tween = Tween::Call(*this, _delayEnd, [this] { End(); }).Unscaled();
    }

    void End()
    {
        Tween::Scale(Owner(), 0, swellTime).From(_localScale);
        Drops().Stop();
        Sound().Stop();
    }

    ParticleSystem& Drops() const { return Owner().RequireInChildren<ParticleSystem>(SceneObject::Search::All); }
    AudioSource& Sound() const { return Owner().RequireInChildren<AudioSource>(SceneObject::Search::All); }

    float _delayStart = 0.1f; ///< unscaled seconds
    float _delayEnd = 3.3f;   ///< unscaled seconds from the start to the end

    Vector3 _localScale;
    Tween _tween; ///< waits for the start or for the end
};
DESCRIBE(WaterringCanFx) { FIELDS(_delayStart, _delayEnd); }
