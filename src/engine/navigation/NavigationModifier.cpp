/*
 * Keeps the modifiers that are switched on in a shared list, and climbs from an object through its
 * parents to find the one that governs it. Switching a modifier on or off marks the ground under
 * its live colliders, so that surfaces build those tiles again.
 */
#include "engine/navigation/NavigationModifier.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/object/Live.hpp"
#include "engine/physics/Collider.hpp"

DESCRIBE(NavigationModifier) { FIELDS(ignoreFromBuild, overrideArea, area, agentTypes); }

void NavigationModifier::OnEnabled()
{
    AllLive<NavigationModifier>().push_back(this);
    MarkChanged();
}

void NavigationModifier::OnDisabled()
{
    std::erase(AllLive<NavigationModifier>(), this);
    MarkChanged();
}

void NavigationModifier::MarkChanged() const
{
    for (const Collider* collider : Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly))
        if (collider->IsLive()) NavigationSurface::MarkChangedInAll(collider->GetBounds());
}

const NavigationModifier* NavigationModifier::Find(const SceneObject& object, int agentType, LayerMask layers)
{
    const auto& all = AllLive<NavigationModifier>();
    for (const SceneObject* holder = &object; holder && !all.empty(); holder = holder->GetParent())
        for (const Ref<NavigationModifier>& modifier : all) {
            // A holder on another layer is passed over, but the climb goes on to its parent.
            if (&modifier->Owner() != holder || !layers.Contains(holder->layer)) continue;
            if (modifier->agentTypes.empty() || std::ranges::count(modifier->agentTypes, agentType))
                return modifier.Get();
        }
    return nullptr;
}
