#pragma once
#include "kernel/services/IDiNode.hpp"

/// An `IDiNode` for plain objects, which have no scene object.
class DiContainer final : public Object, public IDiNode, public IDiNodeExtender {
public:
    void AddDependency(Object& dependency, std::string_view key = "") override;
    const std::vector<DependencyRuntime>& GetDependencies() const override { return _dependencies; }

private:
    std::vector<DependencyRuntime> _dependencies;
};
