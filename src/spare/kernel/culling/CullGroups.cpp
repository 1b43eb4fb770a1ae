/*
 * Gives each kind of group its box and registers the group with the scene's `ObjectCulling` when
 * it wakes. From then on, `Cull` is called from there when the visibility changes.
 */
#include "spare/kernel/culling/CullGroups.hpp"
#include "engine/render/Visual.hpp"
#include "spare/kernel/culling/ObjectCulling.hpp"

DESCRIBE(CullGroup) { FIELDS(_center, _size); }
DESCRIBE(RendererCullGroup) {}
DESCRIBE(CullActionGroup) { FIELDS(_center, _size, OnCullEngineEvent, OnCullInverseEngineEvent); }

void CullGroupBase::OnWake()
{
    if (const Ref culling = ObjectCulling::Instance()) culling->AddObject(*this);
}

Bounds CullGroup::GetBounds() const { return {Owner().GetPosition() + _center, _size / 2}; }

void RendererCullGroup::OnWake()
{
    // Measured before registration, while the group is still on: a switched-off group would have
    // no active visuals to measure.
    CalculateBounds();
    CullGroupBase::OnWake();
}

void RendererCullGroup::CalculateBounds()
{
    CaclulateBounds(Owner().GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly));
}

void RendererCullGroup::CaclulateBounds(const std::vector<Visual*>& renderers)
{
    // Starts with a real box, because growing a default one would also enclose the default box.
    _bounds = renderers.empty() ? Bounds{} : renderers.front()->GetBounds();
    for (const Visual* visual : renderers) _bounds.Encapsulate(visual->GetBounds());
}

Bounds CullActionGroup::GetBounds() const { return {Owner().ToWorld(_center), _size / 2}; }

void CullActionGroup::Cull(bool state)
{
    OnCullEngineEvent(state);
    OnCullInverseEngineEvent(!state);
    OnCull(state);
}
