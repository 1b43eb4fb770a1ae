/*
 * Starts the behaviours listed on an object, runs them each frame and switches them by class name.
 * On waking it can first register them in the object's node, then it wakes each one and gives it
 * its initial state.
 */
#include "kernel/services/BehaviourContainer.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(BehaviourContainer::BehaviourData) { FIELDS(Enabled, Update, Behaviour); }
DESCRIBE(BehaviourContainer)
{
    FIELDS(_addToNode, _behaviours);
    OPERATIONS(EnableBehaviour, DisableBehaviour);
}

void BehaviourContainer::OnWake()
{
    // All are registered before the first Awake, so that a behaviour can find those further down
    // the list.
    if (_addToNode)
        for (const BehaviourData& entry : _behaviours)
            dynamic_cast<IDiNodeExtender&>(IDiNode::Of(Owner())).AddDependency(*entry.Behaviour);
    auto* const node = Owner().GetComponentInParent<IDiNode>();
    for (const BehaviourData& entry : _behaviours) {
        entry.Behaviour->Awake(node);
        // Enter of this behaviour runs before Awake of the next one, so it must not rely on later
        // entries being awake.
        entry.Behaviour->SetEnabled(entry.Enabled);
    }
}

void BehaviourContainer::OnFrame()
{
    for (const BehaviourData& entry : _behaviours)
        if (entry.Update) entry.Behaviour->Run();
}

void BehaviourContainer::SetBehaviourEnabled(const std::string& name, bool value)
{
    // The first entry with this class name is switched; further ones of the same class are left
    // alone.
    for (const BehaviourData& entry : _behaviours)
        if (entry.Behaviour->GetType().name == name) return entry.Behaviour->SetEnabled(value);
    Log::Error("Behaviour not found: " + name, this);
}
