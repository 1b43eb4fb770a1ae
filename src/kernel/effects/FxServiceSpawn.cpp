/*
 * Spawn plays the effect named by _key, at once or after a delay, and hangs it below a parent.
 * PlayFX plays a set of pooled effects at their points. Both get the service through GetFxService,
 * which keeps what it has found.
 */
#include "kernel/effects/FxServiceSpawn.hpp"
#include "kernel/effects/FxService.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(FxServiceSpawn::FxSettings) { FIELDS(name, points, scale); }
DESCRIBE(FxServiceSpawn)
{
    FIELDS(_enable, _key, _destroyDelay, _multiplyScale, _delaySpawn, _parent, _localPosition, _localScale, _fxSettings,
           _fxService);
    OPERATIONS(Spawn, PlayFX, SetParent);
}

Ref<FxService> FxServiceSpawn::GetFxService()
{
    if (!_fxService) _fxService = DiNodeExternal::Get<FxService>();
    return _fxService;
}

void FxServiceSpawn::Spawn()
{
    if (!_enable || _key.empty()) return;
    const Ref parent = _parent ? _parent : Ref(&Owner()); // the next call may have another one
    if (_delaySpawn == -1) return SpawnNow(*parent);
    DelayCall(_delaySpawn, [this, parent] {
        // The parent may be gone when the delay ends; then nothing is played.
        if (parent) SpawnNow(*parent);
    });
}

void FxServiceSpawn::SpawnNow(SceneObject& parent)
{
    const Ref service = GetFxService();
    SceneObject* const effect =
        service ? service->PlayInstantiate(Owner().GetPosition(), _key, _destroyDelay, &parent, _multiplyScale)
                : nullptr;
    if (!effect) return;
    // Needed for templates, whose copies PlayInstantiate returns without this parent. The local
    // values below are relative to it, so they come after.
    effect->SetParent(&parent);
    effect->SetLocalPosition(_localPosition);
    // A length of 0.001 gives 1e-6 and still counts as a size.
    if (_localScale.SquaredLength() >= 1e-10f) effect->SetLocalScale(_localScale);
}

void FxServiceSpawn::PlayFX(int id)
{
    // An index outside the list throws before anything is played.
    const FxSettings& settings = _fxSettings.at(id);
    for (const Ref<SceneObject>& point : settings.points)
        GetFxService()->PlayPooled(point->GetPosition(), settings.name, nullptr, settings.scale);
}
