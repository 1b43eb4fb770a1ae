/*
 * Copies the value of an attribute into one number of the movement engine, and again whenever the
 * attribute reports a change. Follow moves the subscription from the old attribute to the new one,
 * at once for SetAttribute and at the end of a linear glide for SmoothTransition. The subclasses
 * only choose the number.
 */
#include "player/movement/SyncInstruction.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(SyncInstruction) { FIELDS(_startAttribute); }
DESCRIBE(SyncSpeedInstruction) {}
DESCRIBE(SyncRotateInstruction) {}

float& SyncSpeedInstruction::GetValue(MovementEngine& mover) const { return mover.CurrentSpeed; }
float& SyncRotateInstruction::GetValue(MovementEngine& mover) const { return mover.RotateSpeed; }

void SyncInstruction::OnWake()
{
    _attrs = Owner().GetComponentInParent<GameplayAttributes>();
    _movementEngine = IDiNode::Of(Owner()).Get<MovementEngine>();
    _buffVariable = _attrs->Find(_startAttribute);
}

void SyncInstruction::SetAttribute(Attribute attribute)
{
    if (attribute == _attribute) return;
    _glide.Kill();
    Follow(attribute);
}

void SyncInstruction::SmoothTransition(Attribute attribute, float duration)
{
    // A glide that cuts another short starts from the number reached so far, so there is no jump.
    const float start = _glide.IsRunning() || !_buffVariable ? GetValue(*_movementEngine) : _buffVariable->value();
    const auto glide = [this, start, goal = Ref(_attrs->Find(attribute))](float share) {
        if (goal) UpdateValue(Lerp(start, goal->value(), share));
    };
    _glide.Kill();
    _glide = Tween::Value(*this, 0, 1, duration, glide).Ease(Linear).OnComplete([=, this] { Follow(attribute); });
}

void SyncInstruction::Follow(Attribute attribute)
{
    if (_buffVariable) _buffVariable->onChanged.Remove(this, &SyncInstruction::OnVariableChanged);
    _attribute = attribute;
    _buffVariable = _attrs->Find(attribute);
    if (!_buffVariable) return;
    UpdateValue(_buffVariable->value());
    _buffVariable->onChanged.Add(this, &SyncInstruction::OnVariableChanged);
}

void SyncInstruction::OnVariableChanged(float value)
{
    // The old attribute stays subscribed until the glide ends in Follow; its changes must not
    // disturb the glide.
    if (!_glide.IsRunning()) UpdateValue(value);
}
