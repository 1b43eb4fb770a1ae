/*
 * Stands in for a resource node while the node itself is not in the scene, and answers for its
 * health either way. `OnWake` makes the node at once, registers the spawn with
 * `ExDistanceLoadSystem`, or does both; `Load` copies the template and `Unload` takes the copy
 * away again. The save key moves to the node in `Load` and back to the spawn in `Unload`, so the
 * spawn has to read the record before it gives the key away. `_cachedHealth` bridges both states,
 * because the node's events keep it up to date.
 */
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include "engine/platform/Log.hpp"
#include "resources/nodes/ExDistanceLoadSystem.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/OptionalParamsCache.hpp"
#include "save/SaveableExtension.hpp"

DESCRIBE(ExtractableResourceSpawn::OptionalSpawnParam) { FIELDS(ParamName, Value); }
DESCRIBE(ExtractableResourceSpawn)
{
    FIELDS(_template, _health, _level, _isCantBreak, _loadDistance, _customSaveKey, _optionalParams);
    OPERATIONS(ExtractResourceFully, SetBlinkTutorial, PlayTutorialAnimation);
}

void ExtractableResourceSpawn::SetParams(SceneObject* templateAsset, float health, bool isCantBreak, int level,
                                         std::string customSaveKey)
{
    _template = templateAsset;
    _health = health;
    _isCantBreak = isCantBreak;
    _level = level;
    SetCustomSaveKey(std::move(customSaveKey));
}

// ---- Life

void ExtractableResourceSpawn::OnWake()
{
    const ExtractableResource* const original = CachedTemplateEXComponent();
    // A node that was felled for good leaves nothing to wait for, so the spawn goes before it
    // registers or makes anything. The same holds without a template, as nothing could grow back.
    if (IsDestroyed() && (!original || original->IsGonnaBeFullyDestroyed())) return Owner().Destroy();
    if (_loadDistance > 0) ExDistanceLoadSystem::AddSpawnPoint(*this);
    if (_loadDistance <= 0 || IsDestroyed()) Load(); // a felled node must be there to grow back, however far away
}

void ExtractableResourceSpawn::LoadHealth()
{
    if (_cachedHealth) return;
    if (!_customSaveKey.empty()) SaveableExtension::SetKey(*this, _customSaveKey);
    ExtractableResource::SaveData saved;
    // The record is capped by `_health`: with `_health` 10, a saved 15 gives 10 and a saved 4
    // stays 4. Without a record the node counts as whole.
    _cachedHealth = SaveableExtension::LoadData(*this, saved) ? std::min(saved.health, _health) : _health;
}

void ExtractableResourceSpawn::OnFelled(ExtractableResource* resource)
{
    // Listeners get both pointers, so they are told before the spawn is destroyed.
    OnDestroyEvent(resource, this);
    if (resource->IsGonnaBeFullyDestroyed()) Owner().Destroy();
}

void ExtractableResourceSpawn::OnDestroyed()
{
    if (_loadDistance > 0) ExDistanceLoadSystem::RemoveSpawnPoint(*this);
}

// ---- Making the node, and taking it away

bool ExtractableResourceSpawn::Load()
{
    if (IsLoaded()) return false;
    if (!CachedTemplateEXComponent()) {
        Log::Error("Spawn template is null", this);
        return false;
    }
    LoadHealth(); // before `SetInstanceParams` gives the key to the node
    ExtractableResource& resource = _template->Copy(&Owner()).Require<ExtractableResource>();
    // Has to be set before `SetInstanceParams`, whose call of `SetBlinkTutorial` reaches the node
    // only through this reference.
    _spawnedResource = &resource;
    _isLoaded = true;
    SetInstanceParams(resource);
    resource.onDamaged.Add(this, [this](ExtractableResource* damaged) {
        _cachedHealth = damaged->CurrentHealth();
        OnDamagedEvent(damaged);
    });
    resource.onFelled.Add(this, &ExtractableResourceSpawn::OnFelled);
    resource.OnReset.Add(this, [this] { _cachedHealth = _health; });
    HandOverKey(*this, resource);
    return true;
}

void ExtractableResourceSpawn::SetInstanceParams(ExtractableResource& resource)
{
    constexpr float secondsOfLateFlash = 0.5f;
    resource.Owner().SetLocalPosition({});
    resource.Owner().SetLocalRotation({});
    resource.Owner().SetLocalScale(Vector3::one);
    resource.SetTotalHealth(_health);
    resource.SetHP(_health);
    resource.SetReqLevel(_level);
    resource.SetCantBreak(_isCantBreak);
    SetBlinkTutorial(_useBlinkTutorial);
    // A request made before the node existed is used up here, so that the next copy does not flash
    // again.
    if (std::exchange(_needTutorialAnimation, false)) resource.PlayTutorialAnimation(secondsOfLateFlash);

    // Parameters whose name the node does not offer are skipped.
    if (const auto* offered = resource.GetComponent<OptionalParamsCache>())
        for (const auto& [name, value] : _optionalParams)
            if (IOptionalSpawnParam* param = offered->Find(name)) param->SetValue(value);
}

bool ExtractableResourceSpawn::Unload()
{
    constexpr int ticksUntilUnload = 100;
    // With 99 ticks the node stays, with 100 it may go. A felled node is kept, because it has to
    // be there to grow back.
    if (!_spawnedResource || _unloadTick < ticksUntilUnload || _spawnedResource->IsFelled()) return false;
    // Saving comes before `HandOverKey`, which removes the node's registration as a saveable.
    SaveableExtension::ForceSave(*_spawnedResource);
    _cachedHealth = _spawnedResource->CurrentHealth();
    HandOverKey(*_spawnedResource, *this);
    _spawnedResource->Owner().DestroyNow();
    _isLoaded = false;
    UntickUnload();
    return true;
}

void ExtractableResourceSpawn::HandOverKey(ISaveable& from, ISaveable& to)
{
    const std::string key = SaveableExtension::GetKey(from, "");
    if (key.empty()) return; // or all spawns without a key would share one record
    SaveableExtension::SetKey(to, key);
    SaveableExtension::RemoveSaveable(from);
}

// ---- In place of the node

bool ExtractableResourceSpawn::IsDestroyed() { return _spawnedResource ? _spawnedResource->IsFelled() : Health() <= 0; }

float ExtractableResourceSpawn::Health()
{
    LoadHealth();
    return *_cachedHealth;
}

// With `_health` 10, a health of 4 gives 0.4. A `_health` of 0 gives 0 instead of a division by
// zero.
float ExtractableResourceSpawn::NormalizedHealth() { return _health > 0 ? Clamp01(Health() / _health) : 0; }

void ExtractableResourceSpawn::ExtractResourceFully()
{
    if (IsDestroyed()) return;
    // Changes nothing if the node is there already. If it fails for want of a template, the
    // reference stays empty and nothing is extracted.
    Load();
    if (_spawnedResource) _spawnedResource->ExtractFully();
}

void ExtractableResourceSpawn::SetBlinkTutorial(bool state)
{
    // Kept even when the node is there, because `Load` applies it to each new copy.
    _useBlinkTutorial = state;
    if (_spawnedResource) state ? _spawnedResource->SetBlinkTutorial() : _spawnedResource->KillTweens();
}

void ExtractableResourceSpawn::PlayTutorialAnimation(float time)
{
    // Only the request is kept, not `time`: a node made later flashes with the duration set in
    // `SetInstanceParams`.
    _needTutorialAnimation = !IsLoaded();
    if (_spawnedResource) _spawnedResource->PlayTutorialAnimation(time);
}

ExtractableResource* ExtractableResourceSpawn::CachedTemplateEXComponent() const
{
    return _template ? _template->GetComponent<ExtractableResource>() : nullptr;
}

Vector3 ExtractableResourceSpawn::CachedPosition()
{
    if (!_cachedPosition) _cachedPosition = Owner().GetPosition();
    return *_cachedPosition;
}
