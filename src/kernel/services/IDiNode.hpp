#pragma once
#include "kernel/services/DiNodeExternal.hpp"
#include <optional>

/// An object and the name under which a node holds it.
struct DependencyRuntime {
    std::string key;
    Ref<Object> dependency;
};

/// Lets the parts of a composite object (the player, a villager) find each other: by class or interface, and by name if
/// one is given. If several fit, the one that was added first is found.
class IDiNode {
public:
    virtual ~IDiNode() = default;
    /// The node of the composite object to which `part` belongs. Throws when there is none.
    static IDiNode& Of(const SceneObject& part);

    template <class T> T* TryGet(std::optional<std::string_view> name = {}) const
    {
        for (const DependencyRuntime& entry : GetDependencies())
            if (T* fitting = dynamic_cast<T*>(entry.dependency.Get()); fitting && (!name || entry.key == *name))
                return fitting;
        return nullptr;
    }
    /// Like `TryGet`, but when there is none, returns an empty `Ref`, which throws when it is used. A `DiNode` also
    /// logs an error.
    template <class T> Ref<T> Get(std::optional<std::string_view> name = {}) const
    {
        T* const found = TryGet<T>(name);
        if (!found) ReportMissing(typeid(T));
        return found;
    }
    /// Looks in `DiNodeExternal`, the locator of the whole game.
    template <class T> Ref<T> GetExternal(std::string_view name = DiNodeExternal::DefaultDependencyName) const
    {
        return DiNodeExternal::Get<T>(name);
    }

protected:
    virtual const std::vector<DependencyRuntime>& GetDependencies() const = 0;
    virtual void ReportMissing(const std::type_info&) const {}
};

class IDiNodeExtender {
public:
    virtual ~IDiNodeExtender() = default;
    /// Does nothing when the object is already there under this key.
    virtual void AddDependency(Object& dependency, std::string_view key = "") = 0;
};
