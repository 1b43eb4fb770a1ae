#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class BuffVariable;

/// Burns the vines that the flame reaches. While enabled, it hits the vines inside the trigger on this object at
/// regular intervals. Vines that are locked or too strong for the flamethrower stay whole.
class VineGroupDamageTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(VineGroupDamageTrigger);
    Event<> onPreHit;
    Event<int> onHit; ///< passes how much health the vines have lost

    void SetDamage(int damage, float time);
    void SetMaxDamage(int damage) { _maxDamage = damage; }
    void SetLevel(int level) { _level = level; }
    void SetEnable(bool enable);
    void ResetTime() { _timer = _time; }
    int CountVines() const { return _countVines; } ///< how many vines the last hit has touched

protected:
    void OnWake() override;
    void OnEnabled() override { ResetTime(); }
    void OnTriggerStay(Collider& other) override;

private:
    bool _enable = false;
    LayerMask _layerMask;
    float _time = 1;    ///< seconds between two hits
    int _damage = 10;   ///< health that a hit takes from each vine; the attribute `FlamethrowerDamage` is added
    int _maxDamage = 0; ///< a hit ends once all vines together have lost this much health; 0 = it burns nothing

    int _level = 0;   ///< of the flamethrower, from 1
    float _timer = 0; ///< seconds until the next hit
    int _countVines = 0;
    Ref<Collider> _collider;
    Ref<BuffVariable> _bonus;
};
