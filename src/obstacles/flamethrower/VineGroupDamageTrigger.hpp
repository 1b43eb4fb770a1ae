#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

class BuffVariable;

/// The flame's cone. While it is enabled it hits, every so often, the groups of vines that stand in the trigger on its
/// object. They share its one timer.
class VineGroupDamageTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(VineGroupDamageTrigger);
    Event<> onPreHit;
    Event<int> onHit; ///< with the health that it has taken

    void SetDamage(int damage, float time);
    void SetMaxDamage(int damage) { _maxDamage = damage; }
    void SetEnable(bool enable);
    void ResetTime() { _timer = _time; }
    int CountVines() const { return _countVines; } ///< that the last hit has touched

protected:
    void OnWake() override;
    void OnEnabled() override { ResetTime(); }
    void OnTriggerStay(Collider& other) override;

private:
    bool _enable = false;
    LayerMask _layerMask;
    float _time = 1;    ///< seconds between two hits
    int _damage = 10;   ///< to each vine, besides the attribute `FlamethrowerDamage`
    int _maxDamage = 0; ///< of a whole hit

    float _timer = 0; ///< seconds until the next hit
    int _countVines = 0;
    Ref<Collider> _collider;
    Ref<BuffVariable> _bonus;
};
