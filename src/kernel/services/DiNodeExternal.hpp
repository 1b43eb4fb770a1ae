#pragma once
#include "engine/object/Component.hpp"
#include "kernel/services/DependencySerialized.hpp"

/// The locator of the whole game: through it the subsystems find each other, by class, interface or key. As a component
/// of a scene, it registers the objects on its list. Looking up an interface is slow: keep the result.
class DiNodeExternal final : public Component {
public:
    DESCRIBED(DiNodeExternal);
    static constexpr int order = -1100;
    /// The key of objects that are found by their class. Each class can have one such object. Any other key belongs to
    /// a single object, whatever its class.
    static constexpr std::string_view DefaultDependencyName = "default-name";

    /// Registers an object until the scene ends or, with `persistant`, for good. Without `replace`, an object that
    /// already has the key keeps it, and the new object gets the default key.
    static void Add(Object& dependency, std::string_view key = DefaultDependencyName, bool persistant = false,
                    bool replace = false);

    /// With the default key: the object of exactly this class, or else the first registered object that is a T. With
    /// another key: the object that has the key, if it is a T. T: class or interface.
    template <class T> static T* TryGet(std::string_view key = DefaultDependencyName)
    {
        return dynamic_cast<T*>(Find(typeid(T), &Fits<T>, key));
    }
    /// Like `TryGet`, but returns a `Ref`, which throws when it is used while empty. Logs an error when nothing has the
    /// key.
    template <class T> static Ref<T> Get(std::string_view key = DefaultDependencyName)
    {
        T* const found = TryGet<T>(key);
        if (!found && !IsTaken(key)) LogMissing(typeid(T));
        return found;
    }
    /// Returns the registered object. When there is none, makes and registers one; a new component gets its own scene
    /// object.
    template <class T> static T& CreateOrGet(std::string_view key = DefaultDependencyName, bool persistant = false)
    {
        if (T* found = TryGet<T>(key)) return *found;
        T* made;
        if constexpr (std::is_base_of_v<Component, T>) {
            made = &CreateObject(key, persistant).template AddComponent<T>();
        } else {
            const std::shared_ptr<T> owned = MakeOwned<T>();
            made = owned.get();
            Own(owned, persistant);
        }
        Add(*made, key, persistant);
        return *made;
    }

    static void LogMissing(const std::type_info& type);

protected:
    void OnWake() override;

private:
    class Registry;
    template <class T> static bool Fits(Object* object) { return dynamic_cast<T*>(object); }
    static Object* Find(const std::type_info& type, bool (*fits)(Object*), std::string_view key);
    static bool IsTaken(std::string_view key);
    static SceneObject& CreateObject(std::string_view name, bool persistant);
    static void Own(std::shared_ptr<Object> made, bool persistant);

    std::vector<DependencySerialized> _references;
};
