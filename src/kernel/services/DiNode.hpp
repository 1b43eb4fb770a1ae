#pragma once
#include "kernel/services/DiContainer.hpp"

/// The `IDiNode` of a composite object such as the player. It stands on the topmost object, where all parts below find
/// it.
class DiNode final : public Component, public IDiNode, public IDiNodeExtender {
public:
    DESCRIBED(DiNode);
    static constexpr int order = -1000;

    void AddDependency(Object& dependency, std::string_view key = "") override;

protected:
    void OnWake() override;
    const std::vector<DependencyRuntime>& GetDependencies() const override { return _container.GetDependencies(); }
    void ReportMissing(const std::type_info& type) const override;

private:
    /// An entry with the default key is found by the name of its object instead.
    std::vector<DependencySerialized> _references;

    DiContainer _container;
};
