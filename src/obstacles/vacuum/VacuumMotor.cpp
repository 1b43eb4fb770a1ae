#include "engine/audio/AudioSource.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/ShareOfDuration.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"

/// The sound of the gun above it: it spins up, whines with the load, and runs down.
class VacuumMotor final : public Component {
public:
    DESCRIBED(VacuumMotor);

protected:
    void OnWake() override { _gun = Owner().GetComponentInParent<Player_DiggingSand>(); }

    void OnFrame() override
    {
        const bool isOn = _gun->IsDigging();
        if (!isOn && _spin == 0) return;
        if (_spin == 0) _hum->Play();
        _spin = MoveTowards(_spin, isOn ? 1 : 0, ShareOfDuration(Time::Delta(), isOn ? _spinUp : _runDown));
        _load = MoveTowards(_load, _gun->Load(), ShareOfDuration(Time::Delta(), _runDown));
        _hum->volume = _spin;
        _hum->pitch = Lerp(_pitches.x, Lerp(_pitches.y, _pitches.z, _load), _spin);
        if (_spin == 0) _hum->Stop();
    }

private:
    Ref<AudioSource> _hum;
    Vector3 _pitches = Vector3::one;       ///< pitches as it starts, running free, and under full load
    float _spinUp = 0.2f, _runDown = 0.5f; ///< seconds

    float _spin = 0, _load = 0; ///< 0 to 1
    Ref<Player_DiggingSand> _gun;
};
DESCRIBE(VacuumMotor) { FIELDS(_hum, _pitches, _spinUp, _runDown); }
