#pragma once
#include "kernel/services/DiContainer.hpp"

/// The node of a composite object: its parts find it on themselves or their parents.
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
    std::vector<DependencySerialized> _references; ///< with the default key: under the name of their object

    DiContainer _container;
};
