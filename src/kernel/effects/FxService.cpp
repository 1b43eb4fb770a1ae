/*
 * Finds effects by name in two places, the template list and the direct children, and plays them.
 * PlayInstantiate tries the templates first and leaves those to PlayPooled; otherwise it copies a
 * child. Play uses the child itself, so a second call moves and restarts the same object.
 */
#include "kernel/effects/FxService.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/pools/VisualEffectPoolObject.hpp"

DESCRIBE(FxService) { FIELDS(_fxTemplates); }

SceneObject* FxService::FindTemplate(const std::string& name) const
{
    for (const Ref<SceneObject>& effect : _fxTemplates)
        if (effect->name == name) return effect.Get();
    return nullptr;
}

SceneObject* FxService::FindChildEffect(const std::string& name) const
{
    // A child of that name without a ParticleSystem is passed over, since PlayEffectAt requires
    // one.
    for (const auto& child : Owner().GetChildren())
        if (child->name == name && child->GetComponent<ParticleSystem>()) return child.get();
    return nullptr;
}

static void PlayEffectAt(SceneObject& effect, Vector3 position)
{
    effect.SetPosition(position); // first, since it may begin as it is switched on
    effect.SetActive(true);
    effect.Require<ParticleSystem>().Play();
}

void FxService::Play(Vector3 position, const std::string& name, const Quaternion&) const
{
    // An unknown name does nothing here, while PlayInstantiate logs an error.
    if (SceneObject* effect = FindChildEffect(name)) PlayEffectAt(*effect, position);
}

SceneObject* FxService::PlayInstantiate(Vector3 position, const std::string& name, float delayDestroy,
                                        SceneObject* parent, float multiplyScale) const
{
    // An empty name counts as "no effect" and isn't logged.
    if (name.empty()) return nullptr;
    // Neither `parent` nor `delayDestroy` is passed on for a template, whose copy belongs to the
    // pool.
    if (FindTemplate(name)) return PlayPooled(position, name, nullptr, multiplyScale);
    const SceneObject* const original = FindChildEffect(name);
    if (!original) {
        Log::Error("FxService.PlayInstantiate; not found fx " + name, this);
        return nullptr;
    }
    SceneObject& effect = original->Copy();
    effect.SetActive(false); // or it has begun already, where the original stands
    PlayEffectAt(effect, position);
    // Multiplies the scale copied from the original: 2 with a multiplier of 1.5 gives 3.
    effect.SetLocalScale(effect.GetLocalScale() * multiplyScale);
    if (delayDestroy != -1) effect.DestroyAfter(delayDestroy);
    if (parent) effect.SetParent(parent);
    return &effect;
}

SceneObject* FxService::PlayPooled(Vector3 position, const std::string& name, SceneObject* parent,
                                   float multiplyScale) const
{
    // Only templates are searched; for another name the caller gets none, without a log entry.
    SceneObject* const original = name.empty() ? nullptr : FindTemplate(name);
    if (!original) return nullptr;
    auto& pooled =
        PoolService::Instantiate<VisualEffectPoolObject>(*original, position, original->GetRotation(), parent);
    SceneObject& effect = pooled.Owner();
    // Based on the template's scale, or multipliers would pile up: with 2, a pooled copy would
    // grow to 2, 4 and 8 over three uses.
    effect.SetLocalScale(original->GetLocalScale() * multiplyScale); // it still has the scale of its last use
    effect.SetActive(true);
    pooled.PlayImpact();
    return &effect;
}
