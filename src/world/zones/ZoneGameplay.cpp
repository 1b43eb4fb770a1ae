/*
 * Keeps whether a zone is open and makes its area renderers match. `OnWake` collects the renderers
 * and reads the record; `OnFirstFrame` then runs `Open` for an open zone, so those who subscribed
 * on waking hear of it. `Open` and `Close` set the flag first, change each renderer through `Lift`
 * or `Lower`, and raise their event last.
 */
#include "world/zones/ZoneGameplay.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "save/SaveableExtension.hpp"
#include "world/zones/ZoneGameplayConfig.hpp"

DESCRIBE(ZoneGameplay::SaveData) {}
DESCRIBE(ZoneGameplay)
{
    FIELDS(_disableObj, _smoothFade, _smoothFadeTime, _defaultMaterial);
    OPERATIONS(Open, Close);
}

ZoneGameplay* ZoneGameplay::FindZone(Vector3 position)
{
    // The ray reaches from 10 above the point to 8 below it.
    constexpr float above = 10, length = 18; // metres
    std::array<RayHit, 32> hits;
    const int count = Physics::RaycastAll({position + Vector3::up * above, -Vector3::up}, hits, length);
    // Asks just the direct parent of each collider, so the trigger must be an immediate child of
    // the zone's object.
    for (const RayHit& hit : std::span(hits).first(count))
        if (const SceneObject* const parent = hit.collider->Owner().GetParent())
            if (auto* const zone = parent->GetComponent<ZoneGameplay>()) return zone;
    return nullptr;
}

void ZoneGameplay::Init()
{
    // A second run would list each renderer twice.
    if (std::exchange(_isInit, true)) return;
    const Color tint = ZoneGameplayConfig::InForce().lockmode.polyShapeZoneColor;
    for (ModelRenderer* const area : Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly)) {
        area->material.Set("_Color", tint);
        _mainMaterial = area->material;
        _meshRenderers.push_back(area);
    }
    _startAlpha = tint.a;
}

void ZoneGameplay::OnWake()
{
    Init();
    SaveData saved;
    // The record has no content, so just the success of loading counts. `|=` keeps a zone open
    // that was opened before it woke.
    _isOpen |= SaveableExtension::LoadData(*this, saved);
}

std::string ZoneGameplay::Save() { return _isOpen ? WriteRecord(SaveData{}) : ""; }

void ZoneGameplay::OnFirstFrame()
{
    if (_isOpen) Open();
}

// ---- Opening and closing

void ZoneGameplay::Open()
{
    _isOpen = true;
    // While the object is off, the search for active renderers could miss them, and `_isInit`
    // would bar another one. `OnWake` does it later, and `OnFirstFrame` opens the zone again.
    if (Owner().IsActiveInHierarchy()) Init();
    for (const Ref<ModelRenderer>& area : _meshRenderers)
        if (area) Lift(*area);
    OnOpen();
}

void ZoneGameplay::Close()
{
    _isOpen = false;
    // `Save` writes nothing for a closed zone, so an older record has to go, or the zone would be
    // open at the next load.
    if (const std::string key = SaveableExtension::GetKey(*this, ""); !key.empty())
        SaveableExtension::ServiceInstance()->RemoveKey(key);
    for (const Ref<ModelRenderer>& area : _meshRenderers)
        if (area) Lower(*area);
    OnClose();
}

void ZoneGameplay::Lift(ModelRenderer& area) const
{
    const auto hide = [&area, isHidden = _disableObj] {
        if (isHidden) area.Owner().SetActive(false);
    };
    if (_smoothFade) {
        // Hiding waits for the end of the fade, which could not be seen otherwise.
        Fade(area, 0).OnComplete(hide);
    } else {
        hide();
        if (_defaultMaterial)
            area.material = _defaultMaterial->Get();
        else
            area.material.Set("_Color", _mainMaterial.GetColor("_Color").WithAlpha(0));
    }
}

void ZoneGameplay::Lower(ModelRenderer& area) const
{
    if (_disableObj) area.Owner().SetActive(true);
    if (_smoothFade)
        Fade(area, _startAlpha);
    else
        area.material = _mainMaterial;
}

Tween ZoneGameplay::Fade(ModelRenderer& area, float alpha) const
{
    // Two fades would set the same colour in turn. The new one starts from the present colour, so
    // reversing halfway does not jump.
    Tween::KillAllOf(area);
    const Color from = area.material.GetColor("_Color");
    const auto tint = [&area](const Color& color) { area.material.Set("_Color", color); };
    return Tween::Value(area, from, from.WithAlpha(alpha), _smoothFadeTime, tint).Ease(OutSine);
}
