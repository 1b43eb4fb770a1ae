#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "items/attributes/Attribute.hpp"

class BuffVariable;
class GameplayAttributes;
class MovementEngine;

/// Keeps one number of a character's `MovementEngine`, such as the speed, equal to one of his attributes. While he uses
/// a tool that slows him down, the number can follow another attribute.
class SyncInstruction : public Component {
public:
    DESCRIBED(SyncInstruction);
    Attribute attribute() const { return _attribute; }

    /// Follows another attribute from now on. If the character does not have this attribute, the number stays as it is.
    void SetAttribute(Attribute attribute);
    void SetStartAttribute() { SetAttribute(_startAttribute); }
    void SmoothTransition(Attribute attribute, float duration);
    void SmoothTransitionToStartAttribute(float duration) { SmoothTransition(_startAttribute, duration); }

protected:
    void OnWake() override;
    void OnFirstFrame() override { SetStartAttribute(); }
    /// The number that follows the attribute.
    virtual float& GetValue(MovementEngine& mover) const = 0;

private:
    void Follow(Attribute attribute);
    void OnVariableChanged(float value);
    void UpdateValue(float value) { GetValue(*_movementEngine) = value; }

    Attribute _startAttribute = Attribute::MovementSpeed;

    Ref<GameplayAttributes> _attrs;
    Ref<MovementEngine> _movementEngine;
    Attribute _attribute = Attribute::None;
    Ref<BuffVariable> _buffVariable;
    Tween _glide;
};

class SyncSpeedInstruction final : public SyncInstruction {
public:
    DESCRIBED(SyncSpeedInstruction);

protected:
    float& GetValue(MovementEngine& mover) const override;
};

class SyncRotateInstruction final : public SyncInstruction {
public:
    DESCRIBED(SyncRotateInstruction);

protected:
    float& GetValue(MovementEngine& mover) const override;
};
