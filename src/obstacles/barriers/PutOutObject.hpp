#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

class AudioTrigger;
class Collider;
class ParticleSystem;
class SmartActionObject;

/// A fire in the way. Once its panel is paid a spot appears, at which the player pours; until he has, he cannot mine.
/// For its record it is out as soon as it is paid.
class PutOutObject final : public Component, public ISaveable {
public:
    DESCRIBED(PutOutObject);
    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    // These come in this order
    void OnUpgrade(); ///< it has been paid
    void Rotate();    ///< he begins to pour
    void AddCycle();  ///< he has emptied a bucket

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void SetCollidersEnabled(bool isEnabled) const;
    void SetMiningBlocked(bool isBlocked) const;
    void Stop(bool instant);
    Routine Vibrate();
    void StopVibrating() { StopRoutine(_taptic); }

    int _countCycle = 1; ///< buckets
    Ref<SmartActionObject> _so;
    Ref<SceneObject> _upgradePanel;    ///< with its module; off at a start when it is out
    Ref<SceneObject> _parentColliders; ///< those below it come with the payment
    Ref<SceneObject> _disableGo;       ///< goes with the payment, like the next one
    Ref<Collider> _collider;
    Ref<ParticleSystem> _fireFx;
    Ref<ParticleSystem> _cloudStopFx, _cloudFx; ///< the steam from the first bucket on, and the cloud at the last
    Ref<AudioTrigger> _audioTrigger;            ///< its object is on as long as it burns

    bool _isDone = false;
    int _currentCountCycle = 0;
    Ref<SceneObject> _player;
    RoutineId _taptic = 0;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
