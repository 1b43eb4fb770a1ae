#include "kernel/services/BehaviourContainer.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(BehaviourContainer::BehaviourData) { FIELDS(Enabled, Update, Behaviour); }
DESCRIBE(BehaviourContainer) { FIELDS(_addToNode, _behaviours); }

void BehaviourContainer::OnWake()
{
    if (_addToNode) {
        auto* node = Owner().GetComponentInParent<IDiNodeExtender>();
        for (const BehaviourData& entry : _behaviours) node->AddDependency(*entry.Behaviour);
    }
    for (const BehaviourData& entry : _behaviours) {
        entry.Behaviour->Awake(Owner().GetComponentInParent<IDiNode>());
        entry.Behaviour->SetEnabled(entry.Enabled);
    }
}

void BehaviourContainer::OnFrame()
{
    for (const BehaviourData& entry : _behaviours)
        if (entry.Update) entry.Behaviour->Run();
}
