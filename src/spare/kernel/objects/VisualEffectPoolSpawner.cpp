/*
 * Takes an effect from the pool, places it at this object and plays it. `_visualEffect` marks the
 * effect in use: while it is set, further play calls do nothing. `Forget` clears it, either
 * through `Stop` or when the effect raises `OnDestroy`.
 */
#include "spare/kernel/objects/VisualEffectPoolSpawner.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/pools/VisualEffectPoolObject.hpp"

DESCRIBE(VisualEffectPoolSpawner)
{
    FIELDS(_template, _setScale);
    OPERATIONS(Play, PlayImpact, Stop);
}

void VisualEffectPoolSpawner::Play()
{
    if (TakeEffect()) _visualEffect->Play();
}

void VisualEffectPoolSpawner::PlayImpact()
{
    if (TakeEffect()) _visualEffect->PlayImpact();
}

bool VisualEffectPoolSpawner::TakeEffect()
{
    if (_visualEffect) return false;
    SceneObject& self = Owner();
    _visualEffect =
        &PoolService::Instantiate<VisualEffectPoolObject>(*_template, self.GetPosition(), self.GetRotation(), &self);
    // Lets the next play call take a new effect after this one has ended by itself.
    _visualEffect->OnDestroy.Add(this, &VisualEffectPoolSpawner::Forget);
    _visualEffect->Owner().SetLocalScale(_setScale ? Vector3::one : _template->GetLocalScale());
    _visualEffect->Owner().SetActive(true);
    return true;
}

void VisualEffectPoolSpawner::Stop()
{
    if (!_visualEffect) return;
    // Kept locally because `Forget` clears the field. Forgetting first also means that
    // `StopAndDestroy` can no longer call back into this spawner.
    const Ref<VisualEffectPoolObject> effect = _visualEffect;
    Forget();
    effect->StopAndDestroy();
}

void VisualEffectPoolSpawner::OnDisabled()
{
    if (_visualEffect) _visualEffect->Recycle();
}

/// Once given back, the effect may serve somebody else.
void VisualEffectPoolSpawner::Forget()
{
    // Otherwise the end of the effect's next use would call this spawner again.
    _visualEffect->OnDestroy.Remove(this, &VisualEffectPoolSpawner::Forget);
    _visualEffect = nullptr;
}
