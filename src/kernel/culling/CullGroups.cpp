/*
 * Computes the bounds of the groups and registers the groups with the scene's culling when they
 * wake.
 */
#include "kernel/culling/CullGroups.hpp"
#include "engine/render/Visual.hpp"
#include "kernel/culling/ObjectCulling.hpp"

DESCRIBE(CullGroup) { FIELDS(_center, _size); }
DESCRIBE(RendererCullGroup) {}
DESCRIBE(CullActionGroup) { FIELDS(_center, _size, OnCullEngineEvent, OnCullInverseEngineEvent); }

void CullGroupBase::OnWake()
{
    // Without a culling instance the group stays unregistered; nothing here tries again.
    if (ObjectCulling* const culling = ObjectCulling::Instance()) culling->AddObject(*this);
}

// The center is added along the world's axes, so the object's rotation and scale don't affect it,
// unlike in CullActionGroup.
Bounds CullGroup::GetBounds() const { return {Owner().GetPosition() + _center, _size / 2}; }

void RendererCullGroup::OnWake()
{
    // Comes before the registration, so that the bounds are ready when the culling asks for them.
    CalculateBounds();
    CullGroupBase::OnWake();
}

void RendererCullGroup::CalculateBounds()
{
    const auto visuals = Owner().GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly);
    // Starts from a real visual, so that default bounds don't widen the result.
    _bounds = visuals.empty() ? Bounds{} : visuals.front()->GetBounds();
    for (const Visual* visual : visuals) _bounds.Encapsulate(visual->GetBounds());
}

Bounds CullActionGroup::GetBounds() const { return {Owner().ToWorld(_center), _size / 2}; }

void CullActionGroup::Cull(bool state)
{
    OnCullEngineEvent(state);
    OnCullInverseEngineEvent(!state);
    OnCull(state);
}
