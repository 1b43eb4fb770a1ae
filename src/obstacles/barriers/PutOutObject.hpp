#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

class AudioTrigger;
class Collider;
class ParticleSystem;
class SmartActionObject;

/// A fire that blocks the way. Once the panel is paid, a spot appears where the player puts the fire out with buckets
/// of water. While he pours, he cannot mine. If he closes the game before the fire is out, it is out when he comes
/// back.
class PutOutObject final : public Component, public ISaveable {
public:
    DESCRIBED(PutOutObject);
    struct SaveData {
        bool isDone = false;
        DESCRIBED(SaveData);
    };

    // Called in this order
    void OnUpgrade(); ///< to be called when the panel has been paid
    void Rotate();    ///< to be called when the player begins to pour
    void AddCycle();  ///< to be called when he has emptied a bucket

    std::string Save() override;

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void SetCollidersEnabled(bool isEnabled) const;
    void SetMiningBlocked(bool isBlocked) const;
    void StopPouring();
    void Stop(bool instant);
    Routine Vibrate();

    int _countCycle = 1; ///< how many buckets put the fire out
    Ref<SmartActionObject> _so;
    /// The object with the panel. Switched off when the game starts and the fire is already out.
    Ref<SceneObject> _upgradePanel;
    Ref<SceneObject> _parentColliders; ///< the payment switches on the colliders below this object
    Ref<SceneObject> _disableGo;       ///< the payment switches this object off, and `_collider`
    Ref<Collider> _collider;
    Ref<ParticleSystem> _fireFx;
    /// `_cloudStopFx` is steam, from the first bucket on. `_cloudFx` is a cloud, at the last bucket.
    Ref<ParticleSystem> _cloudStopFx, _cloudFx;
    Ref<AudioTrigger> _audioTrigger; ///< ends when the fire is out; may be missing

    bool _isDone = false;
    int _currentCountCycle = 0;
    Ref<SceneObject> _player;
    RoutineId _taptic = 0;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
