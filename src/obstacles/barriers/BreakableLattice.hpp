#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class AnimatedEdges;
class Collider;
class SmartActionObject;
class UIConditionModule;

/// The bars of a cage. Once its panel is paid a spot appears, at which the player cuts them out. The moments of that
/// action call the operations below.
class BreakableLattice final : public Component, public ISaveable {
public:
    DESCRIBED(BreakableLattice);
    /// The bars are broken if there is a record.
    struct SaveData {
        DESCRIBED(SaveData);
    };
    Event<> OnLatticeStartBreaking, OnLatticeBreak; ///< neither for one that is loaded as broken

    // These come in this order
    void PlayAnimation(); ///< it has been paid
    void StartTaptic();
    void StopTaptic() { StopRoutine(_taptic); }
    void PushLattice();
    void CompleteBreak();

    void OnChanged();
    bool IsDone() const { return _isDone; }
    /// To be called before it wakes: the bars are broken, whatever its record says.
    void RestoreAsBroken() { _isDone = true; }
    /// Where the prisoner steps back to; may be none.
    SceneObject* npcPoint() const { return _npcPoint.Get(); }

    std::string Save() override;

protected:
    void OnWake() override;

private:
    Routine Vibrate();

    float _pushForce = 10; ///< metres a second
    Ref<SceneObject> _upgradePanel;
    Ref<AnimatedEdges> _edges;
    Ref<SmartActionObject> _so;
    Ref<SceneObject> _latice;   ///< has a `Body`
    Ref<SceneObject> _dirPoint; ///< it flies where this one looks
    Ref<Collider> _collider;
    Ref<SceneObject> _gasCanPosition;
    Ref<SceneObject> _npcPoint;
    Ref<UIConditionModule> _uiCondition; ///< may be none

    bool _isDone = false;
    RoutineId _taptic = 0;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
