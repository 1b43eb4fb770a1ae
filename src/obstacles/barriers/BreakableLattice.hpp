#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "ui/haptics/TapticBehaviour.hpp"

class AnimatedEdges;
class Collider;
class ExpeditionTreasureType;
class SmartActionObject;
class UIConditionModule;

/// The bars of a cage. Once the panel is paid, a spot appears where the player can cut the bars out. The events of the
/// spot's `SmartActionObject` call the functions below.
class BreakableLattice final : public Component, public ISaveable {
public:
    DESCRIBED(BreakableLattice);
    /// Has no members: the bars are broken if the save contains this record.
    struct SaveData {
        DESCRIBED(SaveData);
    };
    Event<> OnLatticeStartBreaking, OnLatticeBreak; ///< not raised when the save says that the bars are broken

    // Called in this order
    void PlayAnimation(); ///< to be called when the panel has been paid
    void StartTaptic();
    void StopTaptic() { StopRoutine(_taptic); }
    void PushLattice();
    void CompleteBreak();

    void OnChanged();
    bool IsDone() const { return _isDone; }
    /// Makes the bars start as broken, whatever the save says. Call it before this component wakes.
    void RestoreAsBroken() { _isDone = true; }
    Ref<SceneObject> upgradePanel() const { return _upgradePanel; } ///< holds the panel that sells the cutting
    /// Where the prisoner steps back to; may be none.
    Ref<SceneObject> npcPoint() const { return _npcPoint; }

    std::string Save() override;

protected:
    void OnWake() override;

private:
    Routine Vibrate();

    float _pushForce = 10; ///< speed at which the bars fly off, metres a second
    Ref<SceneObject> _upgradePanel;
    Ref<AnimatedEdges> _edges;
    Ref<SmartActionObject> _so;
    Ref<SceneObject> _latice;   ///< the bars; the object needs a `Body`
    Ref<SceneObject> _dirPoint; ///< the bars fly off in the direction in which this point looks
    Ref<Collider> _collider;
    Ref<SceneObject> _gasCanPosition;
    Ref<SceneObject> _npcPoint;
    Ref<UIConditionModule> _uiCondition; ///< may be none
    /// Once this has been found, the prisoner lives at home, and the bars start as broken. May be none.
    Ref<ExpeditionTreasureType> _emptyOnceFound;

    bool _isDone = false;
    RoutineId _taptic = 0;
    std::optional<TapticBehaviour> _tapticBehaviour;
};
