/*
 * Fills a composite object's node with its authored references when it wakes, and lets parts find
 * that node by searching upwards. Storage is left to the inner container, and reports of missing
 * dependencies go to `DiNodeExternal`.
 */
#include "kernel/services/DiNode.hpp"

DESCRIBE(DiNode) { FIELDS(_references); }

// Returns a reference, so a part without a node above it ends in an exception instead of null.
IDiNode& IDiNode::Of(const SceneObject& part)
{
    if (auto* const node = part.GetComponentInParent<IDiNode>()) return *node;
    throw std::runtime_error(part.GetPath() + " belongs to no object with a DiNode");
}

// A component goes by the name of the object that carries it, not by its class.
static std::string NameOfDependency(const Object& dependency)
{
    if (const auto* component = dynamic_cast<const Component*>(&dependency)) return component->Owner().name;
    if (const auto* object = dynamic_cast<const SceneObject*>(&dependency)) return object->name;
    return dependency.DebugName();
}

void DiNode::OnWake()
{
    for (const DependencySerialized& reference : _references) {
        // Empty references are skipped, as the call below needs an object.
        if (!reference.dependency) continue;
        const bool isNamed = reference.key != DiNodeExternal::DefaultDependencyName;
        AddDependency(*reference.dependency, isNamed ? reference.key : NameOfDependency(*reference.dependency));
    }
}

void DiNode::AddDependency(Object& dependency, std::string_view key) { _container.AddDependency(dependency, key); }

void DiNode::ReportMissing(const std::type_info& type) const { DiNodeExternal::LogMissing(type); }
