/*
 * Turns contact with vines into timed hits. Each physics step with a burnable group in the trigger
 * counts the timer down; when it runs out, the listeners are told, the group takes damage and the
 * health lost is passed on.
 */
#include "obstacles/flamethrower/VineGroupDamageTrigger.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/vines/VineGroup.hpp"

DESCRIBE(VineGroupDamageTrigger) { FIELDS(_enable, _layerMask, _time, _damage, _maxDamage); }

void VineGroupDamageTrigger::OnWake()
{
    _collider = GetComponent<Collider>();
    _bonus = IDiNode::Of(Owner()).Get<GameplayAttributes>()->Find(Attribute::FlamethrowerDamage);
    SetEnable(_enable);
}

void VineGroupDamageTrigger::SetDamage(int damage, float time)
{
    _damage = damage;
    _time = time;
}

void VineGroupDamageTrigger::SetEnable(bool enable)
{
    _enable = enable;
    _collider->SetEnabled(enable); // switched off, it is not tested against all that the player passes
}

void VineGroupDamageTrigger::OnTriggerStay(Collider& other)
{
    if (!_enable || !_layerMask.Contains(other.Owner().layer)) return;
    auto* const group = other.GetComponent<VineGroup>();
    // Refused groups return before the countdown, so they don't use up the wait for the next hit.
    if (!group || group->LockInteractable() || group->Level() > _level) return;
    _timer -= Time::Step();
    if (_timer > 0) return;

    onPreHit();
    ResetTime();
    _countVines = 0;
    // Subscribed for this one hit only; left in place, the handlers would pile up and count each
    // vine several times.
    const Subscription counting = group->onDamage.Add(this, [this] { ++_countVines; });
    // The bonus loses its fraction before it is added: 2.7 with a damage of 10 makes 12.
    const int dealt = group->TakeDamage(int(_bonus->value()) + _damage, *_collider, _maxDamage, true);
    group->onDamage.Remove(counting);
    onHit(dealt);
}
